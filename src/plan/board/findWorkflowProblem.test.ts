import { expect, it } from 'vitest';
import type { WorkflowColumn } from '../../foundation/records/plan';
import { findWorkflowProblem } from './findWorkflowProblem';

const step = (id: string, targets: string[], required = true): WorkflowColumn => ({
  id,
  title: id,
  required,
  required_for_status_ids: targets,
});

it.each<[string, WorkflowColumn[], string | null]>([
  ['steps in a row', [step('a', ['b', 'c']), step('b', ['c']), step('c', [])], null],
  ['a step that needs itself', [step('a', ['a'])], 'workflow_cycle'],
  ['steps in a ring', [step('a', ['b']), step('b', ['c']), step('c', ['a'])], 'workflow_cycle'],
  [
    'a ring with a step that is no longer needed',
    [step('a', ['b']), step('b', ['a'], false)],
    null,
  ],
  ['a column that is gone', [step('a', ['gone'], false)], 'workflow_reference'],
  ['two columns of one id', [step('a', []), step('a', [])], 'workflow_reference'],
])('%s', (_what, columns, problem) => expect(findWorkflowProblem(columns)).toBe(problem));
