import type { IssueType } from '../../../foundation/records/issue';

export const issueTypes: readonly IssueType[] = ['bug', 'testing', 'question', 'support'];
