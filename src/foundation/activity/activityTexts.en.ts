/*
 * Holds the English wording of activities: a title and a body for each kind, with names in braces
 * marking the places for values. Some bodies take whole phrases built from the other parts, such
 * as the role suffix or the sentence on a changed member. Words for absent names stand beside
 * them. The object is pure data, and its type is exported as the shape of such a set of texts.
 */
import type { ActivityKey } from '../records/activity';

/**
 * The names in braces are part of plain strings, so the compiler does not notice a misspelt one;
 * they have to stay as they are when the wording changes. The role suffix begins with its own
 * space because the body puts it straight after the project: with the role "editor" the sentence
 * ends in " as editor.", and with nothing there no gap is left before the full stop. The three
 * issue activities share one body and differ only in their titles.
 */
export const en = {
  /** What stands in place of a name that the server did not send. */
  words: {
    project: 'this project',
    item: 'item',
    document: 'document',
    recording: 'meeting',
    summary: 'summary',
    design: 'design',
    schedule: 'schedule',
    contribution: 'contribution',
    empty: 'empty',
    unknown: 'unknown',
    newTask: 'a new task',
    task: 'this task',
    issue: '',
  },
  roleSuffix: ' as {role}',
  memberChange: {
    generic: 'Project member information changed in {project}.',
    role: '{member} role changed from {old_role} to {new_role}.',
    tags: '{member} skill tags changed from {old_tags} to {new_tags}.',
    separator: ' ',
  },
  /** Title and body of each activity. */
  activities: {
    project_created: ['New project', 'Project {project} was created.'],
    project_deleted: ['Project deleted', 'Project {project} was deleted.'],
    project_member_added_self: [
      'You were added to a project',
      'You were added to project {project}.',
    ],
    project_member_added_team: ['New project member', '{members} was added to project {project}.'],
    project_member_added: [
      'Member added',
      '{members} was added to project {project}{role_suffix}.',
    ],
    project_member_removed: ['Member removed', '{members} was removed from project {project}.'],
    project_member_updated: ['Member updated', '{member_change}'],
    project_settings_updated: [
      'Project settings changed',
      'Project settings for {project} were updated.',
    ],
    project_notification_settings_updated: [
      'Notification settings changed',
      'Notification settings for {project} were updated.',
    ],
    project_document_uploaded: [
      'New document',
      'Document {document} was uploaded to project {project}.',
    ],
    project_document_description_updated: [
      'Document description changed',
      'Document {document} description changed from "{old_description}" to "{new_description}".',
    ],
    project_document_deleted: [
      'Document deleted',
      'Document {document} was deleted from project {project}.',
    ],
    project_meeting_started: ['Meeting started', 'Meeting {meeting} started in project {project}.'],
    recording_deleted: ['Meeting deleted', 'Meeting {meeting} was deleted from project {project}.'],
    recording_restored: [
      'Meeting restored',
      'Meeting {meeting} was restored in project {project}.',
    ],
    project_summary_created: ['New summary', 'Summary {summary} was created in project {project}.'],
    project_design_created: [
      'New design',
      'Design {design} was created in Studio for project {project}.',
    ],
    project_schedule_created: [
      'New schedule',
      'Schedule {schedule} was created in project {project}.',
    ],
    project_issue_assigned: [
      'Issue assignment',
      'Issue #{issue_number} {issue_title} in project {project}.',
    ],
    project_issue_mention: [
      'You were mentioned in an issue',
      'Issue #{issue_number} {issue_title} in project {project}.',
    ],
    project_issue_commented: [
      'New issue reply',
      'Issue #{issue_number} {issue_title} in project {project}.',
    ],
    project_schedule_assigned: [
      'New task assignment',
      'You were assigned to work on or manage task {task} in project {project}.',
    ],
    project_schedule_handoff: [
      'Task handoff',
      'The status or current receivers of task {task} changed in project {project}.',
    ],
    project_schedule_mention: [
      'You were mentioned in a task',
      'You were mentioned in a comment on task {task} in project {project}.',
    ],
    project_contribution_created: [
      'New contribution',
      'Contribution {contribution} was created in project {project}.',
    ],
    project_contribution_commented: [
      'New comment',
      'Contribution {contribution} has a new comment{comment_suffix}.',
    ],
    project_contribution_approved: [
      'Contribution approved',
      'Contribution {contribution} was approved.',
    ],
    project_contribution_rejected: [
      'Contribution rejected',
      'Contribution {contribution} was rejected.',
    ],
    project_contribution_closed: ['Contribution closed', 'Contribution {contribution} was closed.'],
    project_contribution_open: [
      'Contribution reopened',
      'Contribution {contribution} was reopened.',
    ],
  },
} satisfies {
  /**
   * Every activity key needs an entry, and a key that isn't one is refused. The pair type also
   * makes a missing body or a third string an error; without it, each entry would be inferred as a
   * list of any length.
   */
  activities: Record<ActivityKey, readonly [title: string, body: string]>;
  /**
   * Lets the parts beside the activities through, which would otherwise be refused as unknown
   * properties. Their content is not checked here.
   */
  [part: string]: unknown;
};

/**
 * Taken from the object itself, so a part added above belongs to the type at once. The texts count
 * as plain strings in it, which leaves the wording free and fixes only the structure.
 */
export type ActivityTexts = typeof en;
