import type { ComponentProps } from 'react';
import { classNames } from '../classNames';
import { Spinner } from '../Spinner';

type ChatBubbleProps = ComponentProps<'div'> & {
  /** Said by the user; such a bubble is dark, so give markdown its inverse form. */
  own?: boolean;
  /** The answer is still on its way. */
  busy?: boolean;
};

export function ChatBubble({ own, busy, className, children, ...rest }: ChatBubbleProps) {
  return (
    <div
      {...rest}
      className={classNames('ChatBubble', className)}
      data-own={own || undefined}
      data-busy={busy || undefined}
    >
      {busy && <Spinner />}
      {children}
    </div>
  );
}
