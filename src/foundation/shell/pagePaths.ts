/** Pages with a rail or tab bar, whose room stands before the page says what is in it. */
export const hasNavigation = (path: string): boolean =>
  /^\/(dashboard|categories|projects(\/detail)?|profile(\/detail)?|history|faq)?$/.test(path) ||
  /^\/master(\/(users|companies|projects|requests))?$/.test(path);

/** Whose header lies on the page itself on phones, and the account button with it on all but "home". */
export function phoneStyle(path: string): 'home' | 'account' | undefined {
  if (/^\/(dashboard|categories)?$/.test(path)) return 'home';
  return /^\/(profile|history|faq)$/.test(path) ? 'account' : undefined;
}
