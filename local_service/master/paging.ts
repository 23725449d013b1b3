import { z } from 'zod';
import type { MasterListPage } from '../../src/foundation/records/master.ts';
import { foldSearchText } from '../../src/foundation/text/foldSearchText.ts';

/** How a list is asked for. The search comes as it was typed, and never empty. */
export const listQuery = (...pageSizes: number[]) =>
  z.strictObject({
    page: z.coerce.number().int().min(1),
    page_size: z.coerce
      .number()
      .refine((size) => pageSizes.includes(size), `Expected ${pageSizes.join(' or ')}`),
    q: z.string().min(1).optional(),
  });

export function pageOf<Item>(
  items: readonly Item[],
  { page, page_size: size }: { page: number; page_size: number },
): MasterListPage<Item> {
  return {
    items: items.slice((page - 1) * size, page * size),
    pagination: {
      page,
      page_size: size,
      total: items.length,
      total_pages: Math.ceil(items.length / size),
    },
  };
}

/** Whether one of the texts holds what is searched for. */
export const matches = (search: string | undefined, ...texts: (string | null | undefined)[]) =>
  foldSearchText(texts.join(' ')).includes(foldSearchText(search).trim());
