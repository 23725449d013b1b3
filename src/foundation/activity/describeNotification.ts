/*
 * Turns an activity record into a title and body in the reader's language. A key found in the
 * English table selects a template pair of the chosen language, and the body is filled from the
 * record's data; other keys take the path of the server's texts. Names that are missing or blank
 * are replaced by words of the same language before the template is filled.
 */
import type { Texts, UiLanguage } from '../ui_language/uiLanguage';
import type { ActivityDetails, ActivityEvent, ActivityKey } from '../records/activity';
import { fillTemplate } from '../text/fillTemplate';
import { type ActivityTexts, en } from './activityTexts.en';
import { ja } from './activityTexts.ja';
import { vi } from './activityTexts.vi';
import { clean, memberChangeSentence, roleLabel } from './memberChange';

const activityTexts: Texts<ActivityTexts> = { en, ja, vi };

/**
 * Object.hasOwn leaves inherited names such as toString out. The English table answers for all
 * three languages, so they need the same keys.
 */
const isKnown = (key: string): key is ActivityKey => Object.hasOwn(en.activities, key);

/** What happened, as title and body; keys that the client does not know show the server's own texts. */
export function describeNotification(
  record: ActivityEvent,
  language: UiLanguage,
): { title: string; body: string } {
  const texts = activityTexts[language];
  // An empty key counts as missing, so the type is used then.
  const key = record.key || record.type || '';
  if (!isKnown(key)) {
    return { title: clean(record.title) || key || texts.words.item, body: clean(record.body) };
  }
  const [title, body] = texts.activities[key];
  return { title, body: fillTemplate(body, readValues(record, key, texts)) };
}

/** The values of all placeholders, with a general word for each missing name. */
function readValues(record: ActivityEvent, key: ActivityKey, texts: ActivityTexts) {
  const { words } = texts;
  const data: ActivityDetails = record.data ?? {};
  const project = clean(data.project_name || record.project_name) || words.project;
  // Null entries are dropped first, because the lines below read fields of each member.
  const members = Array.isArray(data.members) ? data.members.filter(Boolean) : [];
  const [firstMember] = members;
  const names = members.map((member) => clean(member.name)).filter(Boolean);
  // Role suffix and change sentence describe the first member only, even when several names are
  // joined.
  return {
    project,
    members: names.join(', ') || words.unknown,
    role_suffix: firstMember?.role
      ? fillTemplate(texts.roleSuffix, { role: roleLabel(firstMember.role, texts) })
      : '',
    member_change: memberChangeSentence(firstMember, project, texts),
    document: clean(data.document_name) || words.document,
    old_description: clean(data.old_description) || words.empty,
    new_description: clean(data.new_description) || words.empty,
    meeting: clean(data.recording_name) || words.recording,
    summary: clean(data.summary_title) || words.summary,
    design: clean(data.design_title) || words.design,
    schedule: clean(data.schedule_title) || words.schedule,
    issue_number: String(data.issue_number ?? ''),
    issue_title: clean(data.issue_title) || words.issue,
    task:
      clean(data.task_title) || (key === 'project_schedule_assigned' ? words.newTask : words.task),
    contribution: clean(data.contribution_title) || words.contribution,
    comment_suffix: data.comment_body ? `: "${data.comment_body}"` : '',
  };
}
