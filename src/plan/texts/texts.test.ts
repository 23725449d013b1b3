/*
 * Checks the wording a user sees for failed schedule requests and for changed task fields. The
 * tables hold input beside expected text, and one small reader with two members, one column and
 * one task serves all the value cases.
 */
import { expect, it } from 'vitest';
import { ApiFailure } from '../../foundation/api/failures';
import { scheduleErrorMessage } from './scheduleErrorMessage';
import { formatTaskChangeValue, taskChangeFieldLabel } from './taskChanges';
import { taskPlanText } from './taskPlan.texts';

const en = taskPlanText('en');

// The columns are a description, the HTTP status, the detail of the answer and the expected
// sentence. A null status stands for a request that got no response at all.
it.each<[string, number | null, unknown, string]>([
  ['a known code, whatever the status', 409, { code: 'invalid_status' }, en.workflow_reference],
  ['a stale revision', 409, { code: 'revision_conflict' }, en.conflict],
  ['a sentence of the server’s own', 422, 'status_id: bad', en.error],
  ['no answer', null, null, en.error],
])('explains %s', (_what, status, detail, expected) => {
  const response = status === null ? undefined : { status, data: { detail } };
  // The language "la" has to end in the English texts, so each row tests that fallback as well.
  expect(scheduleErrorMessage(new ApiFailure('failed', response), 'la')).toBe(expected);
});

const reader = {
  language: 'en',
  members: [
    { user_id: 'u1', name: 'Mai' },
    { user_id: 'u2', name: 'Ken' },
  ],
  schedule: {
    workflow_columns: [{ id: 'todo', title: 'Backlog' }],
    tasks: [{ id: 't1', schedule_id: 's', title: 'Write report', status_id: 'todo' }],
  },
};

// The id "gone" matches nobody and must survive as it is. The start date lies one second before
// midnight UTC, so reading it as a local moment would show 6 March in zones ahead of UTC.
it.each<[string, unknown, string]>([
  ['assignee_user_ids', [], '—'],
  ['assignee_user_ids', ['u1', 'gone'], 'Mai, gone'],
  ['dependency_task_ids', ['t1', 'gone'], 'Write report, gone'],
  ['status_id', 'todo', 'Backlog'],
  ['parent_id', 't1', 'Write report'],
  ['priority', 'high', 'High'],
  ['priority', 'later', 'later'],
  ['start_at', '2025-03-05T23:59:59.000Z', 'Mar 5, 2025'],
  ['end_at', 'soon', 'soon'],
  ['estimated_hours', 0, '0'],
  ['progress', null, '—'],
  [
    'checklist',
    [
      { id: 'a', text: 'Draft', done: true },
      { id: 'b', text: 'Send', done: false },
    ],
    '☑ Draft\n☐ Send',
  ],
])('shows %s %o as "%s"', (field, value, expected) =>
  expect(formatTaskChangeValue(field, value, reader)).toBe(expected),
);

it('labels what it doesn’t know as a change', () => {
  const labels = ['status_title', 'wbs_code', 'color'].map((field) =>
    taskChangeFieldLabel(field, 'en'),
  );
  expect(labels).toEqual(['Destination status', 'WBS', 'Change']);
});
