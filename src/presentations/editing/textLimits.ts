/** Counted as the fields count them by their `maxlength`: in UTF-16 units. */
export const slideTextLimits = {
  type: 80,
  title: 120,
  subtitle: 260,
  visual_title: 120,
  notes: 900,
} as const;

export const slideItemLimits = {
  bullets: { title: 100, content: 260 },
  visual_items: { title: 100, content: 240 },
} as const;
