/** Names the open issue in the page's address, so that a reload or a copied link leads to it. */
export function showIssueInAddress(issueId: string): void {
  const address = new URL(window.location.href);
  const { searchParams: query } = address;
  if ((query.get('issue') ?? '') === issueId) return;
  if (issueId) query.set('issue', issueId);
  else query.delete('issue');
  // The task that brought the user here would cover the issue.
  query.delete('task');
  // With its state as it is, the entry stays the same visit: nothing is opened by it anew.
  window.history.replaceState(window.history.state, '', address);
}
