/** Pages with a rail or tab bar, whose room stands before the page says what is in it. */
export const hasNavigation = (path: string): boolean =>
  /^\/(dashboard|categories|projects(\/detail)?|profile(\/detail)?|history|faq|master(\/\w+)?)?$/.test(
    path,
  );

/** Those whose header lies on the page itself on phones. */
export const isPhoneStyled = (path: string): boolean =>
  /^\/(dashboard|categories|profile|history|faq)?$/.test(path);
