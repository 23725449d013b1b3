import { useEffect, useState } from 'react';
import { MasterSearchBox } from '../widgets/MasterSearchBox';

type ListSearchProps = {
  placeholder: string;
  /** Gets the text as typed, once the typing pauses. Must stay the same function. */
  onSearch: (text: string) => void;
};

const pauseMs = 220;

/** The search of a paged list. It keeps what is typed to itself: no key draws the rows again. */
export function ListSearch({ placeholder, onSearch }: ListSearchProps) {
  const [text, setText] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => onSearch(text), pauseMs);
    return () => clearTimeout(timer);
  }, [text, onSearch]);
  return <MasterSearchBox value={text} onChange={setText} placeholder={placeholder} />;
}
