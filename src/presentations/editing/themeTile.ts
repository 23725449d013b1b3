import type { ThemePreset } from '../slides/themes';

/** How a theme is offered: by its name, and by its ground without the lights that lie on it. */
export const themeTile = ({ id, background }: ThemePreset) => ({
  name: id.charAt(0).toUpperCase() + id.slice(1).replace('_', ' '),
  preview: background.slice(background.lastIndexOf('linear-gradient')),
});
