import type { Issue } from '../../../foundation/records/issue';
export const IssueEditor = (_props: {
  issue?: Issue;
  onSaved: (issue: Issue) => void;
  onClose: () => void;
}) => null;
