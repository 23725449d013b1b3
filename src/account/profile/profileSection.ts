const sections = ['info', 'password', 'delete', 'my-qr'] as const;

/** The views of the profile; each is the page's own address with another `tab`. */
export type ProfileSection = 'menu' | (typeof sections)[number];

export const profileSection = (tab: string | null): ProfileSection =>
  sections.find((section) => section === tab) ?? 'menu';
