export const IssueDetail = ({ issueId, onBack }: { issueId: string; onBack: () => void }) => (
  <button type="button" onClick={onBack}>
    {issueId}
  </button>
);
