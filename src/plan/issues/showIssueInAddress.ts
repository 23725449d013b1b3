/** Names the open issue in the page's address, so that a reload or a copied link leads to it. */
export function showIssueInAddress(issueId: string): void {
  const address = new URL(window.location.href);
  if ((address.searchParams.get('issue') ?? '') === issueId) return;
  if (issueId) address.searchParams.set('issue', issueId);
  else address.searchParams.delete('issue');
  // With its state as it is, the entry stays the same visit: nothing is opened by it anew.
  window.history.replaceState(window.history.state, '', address);
}
