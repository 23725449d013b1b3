import { useState } from 'react';

/**
 * What went wrong last with one of the rows, as a sentinel or in the server's words. The next answer
 * to the list takes it away.
 */
export function useActionError(answer: unknown) {
  const [text, set] = useState('');
  const [seen, see] = useState(answer);
  if (seen !== answer) {
    see(answer);
    set('');
  }
  return { text, set };
}
