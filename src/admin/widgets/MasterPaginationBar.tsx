/*
 * Turns the server's page figures into a summary and the steps back and forth, and shows nothing
 * without them.
 */
import type { MasterPagination } from '../../foundation/records/master';
import { Pager } from '../../foundation/widgets/lists/Pager';
import { useMasterTexts } from '../texts/useMasterTexts';

type MasterPaginationBarProps = {
  meta: MasterPagination | null | undefined;
  onPageChange: (page: number) => void;
};

/** Says which part of a list is shown, in the server's own figures, and leads to the others. */
export function MasterPaginationBar({ meta, onPageChange }: MasterPaginationBarProps) {
  const { pagination: texts } = useMasterTexts().texts;
  if (!meta) return null;
  const { page, page_size: size, total, total_pages: pageCount } = meta;
  // Page 3 of 24 entries at 10 a page gives 21 to 24, the end being cut to the total. An empty
  // list gives 0 to 0, not 1 to 0.
  const from = total === 0 ? 0 : (page - 1) * size + 1;
  return (
    <Pager
      compact
      className="MasterPaginationBar"
      summary={texts.showing(from, Math.min(page * size, total), total)}
      position={`${page} / ${pageCount}`}
      previousLabel={texts.previous}
      nextLabel={texts.next}
      onPrevious={page > 1 && (() => onPageChange(page - 1))}
      onNext={page < pageCount && (() => onPageChange(page + 1))}
    />
  );
}
