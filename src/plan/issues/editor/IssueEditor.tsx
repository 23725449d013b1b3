import type { Issue } from '../../../foundation/records/issue';
export const IssueEditor = (_: {
  issue?: Issue;
  onSaved: (issue: Issue) => void;
  onClose: () => void;
}) => null;
