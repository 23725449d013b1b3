import { useState } from 'react';
import type { GenerationSort } from './sortGenerations';

/** Which decks or designs of a long list are shown. Another order begins at its first page. */
export function useGenerationOrder() {
  const [sort, setSort] = useState<GenerationSort>('latest');
  const [page, setPage] = useState(1);
  return {
    sort,
    page,
    setPage,
    changeSort: (chosen: GenerationSort) => {
      setSort(chosen);
      setPage(1);
    },
  };
}
