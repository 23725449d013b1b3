/** Text as a search compares it: without accents and case, so that "y te" finds "Y tế". */
export const foldSearchText = (text: string | null | undefined): string =>
  (text ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[đĐ]/g, 'd')
    .toLowerCase();
