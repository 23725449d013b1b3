import { isRecord } from '../isRecord';
import { projectDetailHref } from './routes';

const tabsByEntity = new Map([
  ['document', 'documents'],
  ['contribution', 'contributions'],
  ['summary', 'summary'],
  ['schedule', 'schedule'],
  ['design', 'studio'],
]);

const tabsByType = new Map([
  ['project_member_added_self', 'members'],
  ['project_member_added_team', 'members'],
  ['project_settings_updated', 'settings'],
  ['project_document_uploaded', 'documents'],
  ['project_summary_created', 'summary'],
  ['project_schedule_created', 'schedule'],
  ['project_design_created', 'studio'],
  ['project_contribution_created', 'contributions'],
  ['project_contribution_approved', 'contributions'],
  ['project_contribution_rejected', 'contributions'],
  ['project_contribution_closed', 'contributions'],
  ['project_contribution_open', 'contributions'],
  ['project_contribution_commented', 'contributions'],
]);

function tabOf(entityType: unknown, type: unknown): string {
  const typeText = typeof type === 'string' ? type : '';
  if (entityType === 'project') return typeText.includes('member') ? 'members' : 'settings';
  const entityTab = typeof entityType === 'string' ? tabsByEntity.get(entityType) : undefined;
  return entityTab ?? tabsByType.get(typeText) ?? 'meetings';
}

/** What a push message or a notification says of its target; ids may stand in `data` too. */
type NotificationPayload = {
  readonly [field: string]: unknown;
};

/** The route to what a notification speaks of, or "#" when it leads nowhere. */
export function notificationHref(payload: NotificationPayload): string {
  const { type, entity_type: entityType } = payload;
  const details = isRecord(payload.data) ? payload.data : {};
  const readId = (field: string): string => {
    const candidates = [payload[field], details[field]];
    return candidates.find((value) => typeof value === 'string') ?? '';
  };

  const projectId = readId('project_id');
  if (!projectId || type === 'project_deleted') return '#';

  const entityId = readId('entity_id');
  const issue = readId('issue_id') || (entityType === 'project_issue' ? entityId : '');
  if (issue) return projectDetailHref(projectId, { tab: 'schedule', issue });

  const task = readId('task_id');
  if (task || entityType === 'schedule_task') {
    return projectDetailHref(projectId, { tab: 'schedule', task: task || entityId });
  }

  const recording = readId('recording_id');
  if (recording || entityType === 'recording' || type === 'project_meeting_started') {
    return projectDetailHref(projectId, { tab: 'meetings', recording: recording || entityId });
  }
  return projectDetailHref(projectId, { tab: tabOf(entityType, type) });
}
