/**
 * Draws simple SVG portraits from a table of colours and gives the path under which the service
 * offers them. Both functions go by the person's id, so a new entry in the table yields path and
 * picture together.
 */
type Portrait = { wall: string; skin: string; hair: string; shirt: string; isLongHaired: boolean };

const portraits: Record<string, Portrait> = {
  aiko: { wall: '#dbe7fb', skin: '#f2cdb0', hair: '#231f20', shirt: '#1d4ed8', isLongHaired: true },
  minh: {
    wall: '#d9f0e6',
    skin: '#e8bd98',
    hair: '#1b1b1f',
    shirt: '#0f766e',
    isLongHaired: false,
  },
  lena: { wall: '#fbe6d4', skin: '#f5d6c0', hair: '#b9783f', shirt: '#b45309', isLongHaired: true },
  sam: { wall: '#e6defa', skin: '#7a4b32', hair: '#191414', shirt: '#6d28d9', isLongHaired: false },
  yui: { wall: '#fbdfe8', skin: '#f4d2b8', hair: '#3a2620', shirt: '#be185d', isLongHaired: true },
  huy: { wall: '#e3e8ef', skin: '#e3b48c', hair: '#222226', shirt: '#334155', isLongHaired: false },
};

/**
 * Someone absent from the table, such as tom, gets null instead of a path that leads nowhere.
 */
export const portraitPath = (personId: string) =>
  personId in portraits ? `/uploads/avatars/${personId}.svg` : null;

export function drawPortrait(personId: string) {
  const portrait = portraits[personId];
  if (!portrait) return null;
  const { wall, skin, hair, shirt, isLongHaired } = portrait;
  // Long hair is a block behind everything but the wall; for short hair the string stays empty.
  const backHair = isLongHaired
    ? `<rect x="18" y="20" width="28" height="30" rx="12" fill="${hair}"/>`
    : '';
  // Later shapes cover earlier ones, so the order matters: shoulders over the back hair, then neck
  // and face, and the front hair on top.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
<rect width="64" height="64" fill="${wall}"/>
${backHair}
<path d="M10 64c0-13 9-19 22-19s22 6 22 19z" fill="${shirt}"/>
<path d="M27 38h10v8a5 5 0 0 1-10 0z" fill="${skin}"/>
<ellipse cx="32" cy="29" rx="10.5" ry="12.5" fill="${skin}"/>
<path d="M20.5 29C19 17 25 12.500 32 12.500S45 17 43.500 29C42 23 39 20.500 34 20.500c-5 0-10 1.500-13.500 8.500z" fill="${hair}"/>
</svg>`;
}
