import { removeStored, writeStored } from '../browserStorage';
import { isRecord } from '../isRecord';
import type { UserAccount } from '../records/account';

/** A node of the docking kit's model, as far as it is read here. */
type DockNode = {
  type?: string;
  id?: string;
  /** Which panel a tab shows. */
  component?: string;
  children?: readonly DockNode[];
};

type DockModel = { layout: DockNode; borders?: readonly DockNode[] };

const overviewTabsetId = 'recording-dock-overview';

export const recordingDockLayoutKey = (userId: string): string =>
  `velmio.recordingDockLayout.v1.${userId}`;

/** Copies the account's own arrangement of the meeting dock, so that meetings open with it at once. */
export function storeRecordingDockLayout({
  id,
  recording_dock_layout: saved,
}: Pick<UserAccount, 'id' | 'recording_dock_layout'>): void {
  if (!id) return;
  const isUsable = isRecord(saved) && saved.version === 1 && isRecord(saved.layout);
  if (isUsable) writeStored(recordingDockLayoutKey(id), JSON.stringify(saved));
  else removeStored(recordingDockLayoutKey(id));
}

function* walk(nodes: readonly DockNode[]): Generator<DockNode> {
  for (const node of nodes) {
    yield node;
    yield* walk(node.children ?? []);
  }
}

/** The tab set that a missing panel is added to; null when the dock shows the panel already. */
export function findDockTabsetFor(model: DockModel, component: string): string | null {
  const nodes = [...walk([model.layout, ...(model.borders ?? [])])];
  if (nodes.some((node) => node.type === 'tab' && node.component === component)) return null;
  const tabsets = nodes.filter((node) => node.type === 'tabset' && node.id);
  const target = tabsets.find(({ id }) => id === overviewTabsetId) ?? tabsets[0];
  return target?.id ?? null;
}
