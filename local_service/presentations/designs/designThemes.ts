/** One is of a category that nobody has named yet, and one of none. */
export const designThemes = [
  ['quiet-ledger', 'Quiet Ledger', 'fintech', 'light', ['calm', 'tables', 'numbers']],
  ['night-desk', 'Night Desk', 'enterprise', 'dark', ['operations', 'dense', 'contrast']],
  ['harbour-signs', 'Harbour Signs', 'enterprise', 'light', ['large type', 'outdoor']],
  ['paper-shop', 'Paper Shop', 'ecommerce_retail', 'light', ['warm', 'photos']],
  ['tide', 'Tide', 'logistics', 'light', ['blue', 'maps']],
  ['plain-words', 'Plain Words', '', 'light', ['text', 'accessible']],
].map(([id, name, category, mode, tags]) => ({ id, name, category, mode, tags }));
