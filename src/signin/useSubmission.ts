import { useState } from 'react';
import type { FormEvent } from 'react';

type Submission =
  | { status: 'idle' }
  | { status: 'running' }
  | { status: 'done' }
  | { status: 'failed'; failure: unknown };

/**
 * Sends a form, once at a time, and keeps how that ended until the next try. After a failure the
 * input that `failedField` names gets the focus.
 */
export function useSubmission(
  send: () => Promise<unknown>,
  failedField: (failure: unknown) => string | null,
) {
  const [submission, setSubmission] = useState<Submission>({ status: 'idle' });

  async function submit(form: HTMLFormElement) {
    setSubmission({ status: 'running' });
    try {
      await send();
      setSubmission({ status: 'done' });
    } catch (failure) {
      setSubmission({ status: 'failed', failure });
      const field = form.elements.namedItem(failedField(failure) ?? '');
      if (field instanceof HTMLInputElement) field.focus();
    }
  }

  function onSubmit(event: FormEvent<HTMLFormElement>) {
    event.preventDefault();
    if (submission.status !== 'running') void submit(event.currentTarget);
  }

  return { ...submission, onSubmit };
}
