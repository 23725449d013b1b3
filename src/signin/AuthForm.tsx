import type { FormEvent, ReactNode } from 'react';
import { Button } from '../foundation/widgets/Button';
import { ArrowRight } from '../foundation/widgets/icons';

type AuthFormProps = {
  onSubmit: (event: FormEvent<HTMLFormElement>) => void;
  isBusy: boolean;
  submitIdle: string;
  submitLoading: string;
  isDeletion?: boolean;
  children: ReactNode;
};

/** Notices and fields of a signed-out screen over its one button. */
export function AuthForm({
  onSubmit,
  isBusy,
  submitIdle,
  submitLoading,
  isDeletion = false,
  children,
}: AuthFormProps) {
  return (
    <form className="AuthForm" onSubmit={onSubmit}>
      {children}
      <Button
        type="submit"
        className="AuthForm-submit"
        variant={isDeletion ? 'stop' : 'primary'}
        busy={isBusy}
      >
        <span>{isBusy ? submitLoading : submitIdle}</span>
        {!isBusy && <ArrowRight size={18} aria-hidden />}
      </Button>
    </form>
  );
}
