/*
 * Turns a short list of seeds into stored notifications for a single recipient. The seeds hold
 * only what differs; the mapping adds the id, the recipient, the time and the read flag. Times are
 * worked out when `seedNotifications` is called, not when the module is loaded.
 */
import type { StoredNotification } from '../records.ts';
import { daysAgo } from '../serverTime.ts';

/**
 * Picked from the stored record, so that a change to those fields shows up here as a type error.
 */
type Seed = Pick<
  StoredNotification,
  'type' | 'project_id' | 'entity_type' | 'actor_id' | 'data'
> & {
  /**
   * May be left out when the notification is about the project itself; `project_id` then takes its
   * place.
   */
  entity_id?: string;
  /**
   * Age in days, with fractions: 0.05 is 72 minutes.
   */
  day: number;
  /**
   * Left out means already read.
   */
  isUnread?: boolean;
};

/**
 * Ids come from the position, so an entry inserted at the top renumbers those below it.
 */
const seeds: Seed[] = [
  {
    type: 'project_meeting_started',
    project_id: 'harbour-logistics',
    entity_type: 'recording',
    entity_id: 'harbour-logistics-meeting-1',
    actor_id: 'minh',
    data: { recording_name: 'Weekly review' },
    day: 0.05,
    isUnread: true,
  },
  {
    type: 'project_member_added_self',
    project_id: 'staff-training',
    entity_type: 'project',
    actor_id: 'vy',
    data: {},
    day: 0.2,
    isUnread: true,
  },
  {
    type: 'project_document_uploaded',
    project_id: 'clinic-intake',
    entity_type: 'document',
    entity_id: 'intake-form',
    actor_id: 'lena',
    data: { document_name: 'Intake form, second draft.docx' },
    day: 1,
    isUnread: true,
  },
  {
    type: 'project_issue_mention',
    project_id: 'online-shop',
    entity_type: 'project_issue',
    entity_id: 'online-shop-issue-14',
    actor_id: 'yuki',
    data: { issue_number: 14, issue_title: 'Drawing numbers with a slash are not found' },
    day: 1.2,
  },
  {
    type: 'project_summary_created',
    project_id: 'reception-improvement',
    entity_type: 'summary',
    entity_id: 'reception-summary',
    actor_id: 'hana',
    data: { summary_title: '窓口の待ち時間' },
    day: 6,
  },
  {
    type: 'project_contribution_commented',
    project_id: 'brand-voice',
    entity_type: 'contribution',
    entity_id: 'plain-words',
    actor_id: 'sam',
    data: {
      contribution_title: 'Plain words first',
      comment_body: 'Shall we test it on the invoices?',
    },
    day: 9,
  },
];

/** What Tom finds under the bell; everybody else starts with an empty list. */
export const seedNotifications = () =>
  seeds.map(({ day, isUnread, entity_id, ...seed }, index): StoredNotification => ({
    ...seed,
    id: `notification-${index + 1}`,
    recipientId: 'tom',
    entity_id: entity_id ?? seed.project_id,
    created_at: daysAgo(day),
    read: !isUnread,
  }));
