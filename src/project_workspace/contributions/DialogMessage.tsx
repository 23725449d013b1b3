import { Notice } from '../../foundation/widgets/Notice';

const reveal = (box: HTMLElement | null) => box?.scrollIntoView({ block: 'nearest' });

/** What went wrong, at the end of a form that may be longer than the screen. */
export function DialogMessage({ text }: { text: string }) {
  return (
    text && (
      <div key={text} ref={reveal}>
        <Notice tone="error">{text}</Notice>
      </div>
    )
  );
}
