import type { WorkflowColumn } from '../../foundation/records/plan';

/** What makes a list of columns impossible to follow; null when tasks can go their way. */
export function findWorkflowProblem(
  columns: readonly WorkflowColumn[],
): 'workflow_reference' | 'workflow_cycle' | null {
  const byId = new Map(columns.map((column) => [column.id, column]));
  const targetsOf = ({ required_for_status_ids: ids }: WorkflowColumn) => ids ?? [];
  const isSound =
    byId.size === columns.length && columns.flatMap(targetsOf).every((id) => byId.has(id));
  if (!isSound) return 'workflow_reference';

  const onPath = new Set<string>();
  const finished = new Set<string>();
  /** Whether a column that must be passed leads back to itself. */
  const comesBack = (id: string): boolean => {
    if (onPath.has(id)) return true;
    const column = byId.get(id);
    if (finished.has(id) || !column?.required) return false;
    onPath.add(id);
    const hasCycle = targetsOf(column).some(comesBack);
    onPath.delete(id);
    finished.add(id);
    return hasCycle;
  };
  return columns.some(({ id }) => comesBack(id)) ? 'workflow_cycle' : null;
}
