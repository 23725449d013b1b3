import {
  normalizeProjectStatus,
  type ProjectStatus,
} from '../../foundation/projects/projectStatuses';
import type { MasterProject, MasterRecording } from '../../foundation/records/master';
import type { MasterTone } from '../widgets/MasterBadge';

const projectTones: Record<ProjectStatus, MasterTone> = {
  draft: 'blue',
  planning: 'blue',
  discovery: 'blue',
  in_progress: 'blue',
  internal_testing: 'blue',
  uat: 'blue',
  paused: 'amber',
  cancelled: 'amber',
  completed: 'green',
};

const meetingTones = new Map<MasterRecording['status'], MasterTone>([
  ['done', 'green'],
  ['error', 'amber'],
  ['uploading', 'blue'],
]);

export const projectTone = ({ deleted, status }: MasterProject): MasterTone =>
  deleted ? 'red' : projectTones[normalizeProjectStatus(status)];

export const meetingTone = ({ deleted, status }: MasterRecording): MasterTone =>
  deleted ? 'red' : (meetingTones.get(status) ?? 'slate');
