import { useRef, useState } from 'react';
import { MasterSearchBox } from '../widgets/MasterSearchBox';

type ListSearchProps = {
  placeholder: string;
  /** Gets the text as typed, once the typing pauses. */
  onSearch: (text: string) => void;
};

const pauseMs = 220;

/** The search of a paged list. It keeps what is typed to itself: no key draws the rows again. */
export function ListSearch({ placeholder, onSearch }: ListSearchProps) {
  const [text, setText] = useState('');
  const timer = useRef(0);

  function type(next: string) {
    setText(next);
    clearTimeout(timer.current);
    timer.current = window.setTimeout(() => onSearch(next), pauseMs);
  }

  return <MasterSearchBox value={text} onChange={type} placeholder={placeholder} />;
}
