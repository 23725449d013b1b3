import type { MasterTone } from '../widgets/MasterBadge';

type Deletable = { deleted: boolean; status?: string | null };

const projectTones = new Map<string, MasterTone>([
  ['completed', 'green'],
  ['paused', 'amber'],
  ['cancelled', 'amber'],
]);

const meetingTones = new Map<string, MasterTone>([
  ['done', 'green'],
  ['error', 'amber'],
  ['uploading', 'blue'],
]);

export const projectTone = ({ deleted, status }: Deletable): MasterTone =>
  deleted ? 'red' : (projectTones.get(status ?? '') ?? 'blue');

export const meetingTone = ({ deleted, status }: Deletable): MasterTone =>
  deleted ? 'red' : (meetingTones.get(status ?? '') ?? 'slate');
