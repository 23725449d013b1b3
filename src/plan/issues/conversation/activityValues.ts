import { isRecord } from '../../../foundation/isRecord';
import { issueTypes } from '../fields/issueTypes';
import type { IssueText, IssueTextKey } from '../texts/issueText';

/** The fields of an issue whose changes are worth telling. */
const activityFieldLabels = new Map<string, IssueTextKey>([
  ['title', 'title'],
  ['body', 'body'],
  ['state', 'status'],
  ['assignee_user_ids', 'assignees'],
  ['milestone_id', 'milestone'],
  ['label_ids', 'labels'],
  ['issue_type', 'type'],
  ['task_id', 'task'],
  ['schedule_id', 'schedule'],
  ['status_title', 'status'],
  ['current_assignee_user_ids', 'assignees'],
  ['supporter_user_ids', 'supporters'],
  ['manager_user_ids', 'managers'],
]);

/** Null for a field that isn't shown. In the move of a task, the assignees are the task's. */
export function activityFieldLabel(field: string, type: string): IssueTextKey | null {
  const key = activityFieldLabels.get(field) ?? null;
  return key === 'assignees' && type === 'transition' ? 'taskAssignees' : key;
}

const words = new Set<string>(['open', 'resolved', ...issueTypes]);

type ActivityReader = {
  texts: IssueText;
  /** Of a record that the field names by its id. */
  nameOf: (field: string, id: string) => string | undefined;
};

/** One value of an issue's field, before or after a change. */
export function formatActivityValue(field: string, value: unknown, reader: ActivityReader): string {
  const { texts, nameOf } = reader;
  if (value === undefined || value === null || value === '') return texts.none;
  if (Array.isArray(value))
    return value.map((item) => formatActivityValue(field, item, reader)).join(', ') || texts.none;
  if (isRecord(value)) return 'title' in value ? String(value.title) : texts.changed;
  const text = typeof value === 'string' ? value : JSON.stringify(value);
  const name = nameOf(field, text);
  if (name !== undefined) return name;
  if (field.endsWith('_user_ids')) return texts.inactive;
  if (field === 'milestone_id' || field === 'label_ids') return texts.archived;
  const isWord = (field === 'state' || field === 'issue_type') && words.has(text);
  return isWord ? texts[text as IssueTextKey] : text; // Each of the words is a key
}
