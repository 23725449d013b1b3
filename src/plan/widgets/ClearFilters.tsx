import type { MouseEvent } from 'react';
import { Button } from '../../foundation/widgets/Button';

type ClearFiltersProps = {
  label: string;
  onClear: () => void;
};

/** Show it only while a filter is at work. It goes with them, and leaves the focus in its row. */
export function ClearFilters({ label, onClear }: ClearFiltersProps) {
  function clear({ currentTarget }: MouseEvent<HTMLElement>) {
    currentTarget.parentElement?.querySelector<HTMLElement>('button, select')?.focus();
    onClear();
  }
  return (
    <Button className="ClearFilters" variant="ghost" onClick={clear}>
      {label}
    </Button>
  );
}
