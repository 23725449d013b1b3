/**
 * Puts values in the place of `{names}`, in one pass: a value that itself looks like a placeholder
 * or like a replacement pattern ("$&") shows as it is.
 */
export const fillTemplate = (template: string, values: Readonly<Record<string, string>>): string =>
  template.replace(/\{(\w+)\}/g, (placeholder, name: string) => values[name] ?? placeholder);
