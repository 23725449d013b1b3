import './DeckMessage.css';
import type { ReactNode } from 'react';
import { CircleAlert } from '../../foundation/widgets/icons';
import { Spinner } from '../../foundation/widgets/Spinner';

type DeckMessageProps = { isLoading?: boolean; children: ReactNode };

/** In place of a deck that is on its way, or doesn't come. */
export const DeckMessage = ({ isLoading = false, children }: DeckMessageProps) => (
  <div className="DeckMessage" role={isLoading ? 'status' : 'alert'}>
    {isLoading ? <Spinner size={28} /> : <CircleAlert size={28} aria-hidden />}
    <span>{children}</span>
  </div>
);
