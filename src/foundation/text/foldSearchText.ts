/**
 * Text as a search compares it: without accents and case, so that "y te" finds "Y tế". Japanese
 * voicing marks stay: "コート" is another word than "コード".
 */
export const foldSearchText = (text: string | null | undefined): string =>
  (text ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .normalize()
    .replace(/[đĐ]/g, 'd')
    .toLowerCase();
