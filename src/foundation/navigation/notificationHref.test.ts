import { expect, it } from 'vitest';
import { notificationHref } from './notificationHref';

it.each([
  [{ entity_type: 'project_issue', entity_id: 'i9' }, 'tab=schedule&issue=i9'],
  [{ issue_id: 'i', task_id: 't', recording_id: 'r' }, 'tab=schedule&issue=i'],
  [{ task_id: 't', recording_id: 'r' }, 'tab=schedule&task=t'],
  [{ entity_type: 'schedule_task' }, 'tab=schedule'],
  [{ data: { recording_id: 'r' } }, 'tab=meetings&recording=r'],
  [{ type: 'project_meeting_started', entity_id: 'r5' }, 'tab=meetings&recording=r5'],
  [{ entity_type: 'project', type: 'project_member_removed' }, 'tab=members'],
  [{ entity_type: 'project', type: 'project_notification_settings_updated' }, 'tab=settings'],
  [{ entity_type: 'design', type: 'project_settings_updated' }, 'tab=studio'],
  [{ entity_type: 'other', type: 'project_document_uploaded' }, 'tab=documents'],
  [{ type: 'unheard_of' }, 'tab=meetings'],
])('leads %j to %s', (payload, query) => {
  expect(notificationHref({ project_id: 'p1', ...payload })).toBe(
    `/projects/detail?id=p1&${query}`,
  );
});

it.each([
  [{}, '#'],
  [{ project_id: 7 }, '#'],
  [{ project_id: 'p1', type: 'project_deleted', issue_id: 'i' }, '#'],
  [{ project_id: 7, data: { project_id: 'p2' } }, '/projects/detail?id=p2&tab=meetings'],
])('finds the project of %j', (payload, route) => {
  expect(notificationHref(payload)).toBe(route);
});
