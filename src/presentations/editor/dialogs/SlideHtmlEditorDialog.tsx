import './deckDialogs.css';
import { useRef, useState } from 'react';
import { Button } from '../../../foundation/widgets/Button';
import { DraftCard } from '../../../foundation/widgets/dialogs/DraftCard';
import { Notice } from '../../../foundation/widgets/Notice';
import { useLastingEffect } from '../../../foundation/widgets/useLastingEffect';
import { sanitizeSlideHtml } from '../../slides/sanitizeSlideHtml';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { RichTextField } from './RichTextField';
import { initialSlideHtml, slideHtmlToText } from './slideHtmlText';

type SlideHtmlEditorDialogProps = {
  title: string;
  initialText: string;
  initialHtml: string | null;
  /** Of the plain text, in UTF-16 units. */
  maxLength: number;
  required: boolean;
  copy: PresentationPropertiesCopy;
  /** Gets what was written when the dialog goes by itself: with its slide or item, or with the page. */
  onLoseText: (text: string) => void;
  onClose: () => void;
  onSave: (html: string | null, text: string) => void;
};

/** One text of a slide with its formats. Gives it back in both forms, which belong together. */
export function SlideHtmlEditorDialog({
  title,
  initialText,
  initialHtml,
  maxLength,
  required,
  copy,
  onLoseText,
  onClose,
  onSave,
}: SlideHtmlEditorDialogProps) {
  const area = useRef<HTMLDivElement>(null);
  const [openedHtml] = useState(() => initialSlideHtml(initialHtml, initialText));
  const [error, setError] = useState('');
  const [isWritten, setWritten] = useState(false);

  /** What is lost if the dialog goes by itself. */
  const unsaved = useRef('');
  function leave() {
    unsaved.current = '';
    onClose();
  }
  useLastingEffect(
    () => () => {
      const text = slideHtmlToText(sanitizeSlideHtml(unsaved.current));
      // Such an effect may change nothing on screen by itself.
      if (text) queueMicrotask(() => onLoseText(text));
    },
    [onLoseText],
  );

  function handleInput() {
    unsaved.current = area.current?.innerHTML ?? '';
    setWritten(true);
    setError('');
  }

  function save() {
    const html = sanitizeSlideHtml(area.current?.innerHTML ?? '');
    const text = slideHtmlToText(html);
    if (required && !text) return setError(copy.htmlRequired);
    if (text.length > maxLength) {
      return setError(`${copy.htmlTooLong} (${text.length}/${maxLength})`);
    }
    onSave(text ? html : null, text);
    leave();
  }

  return (
    <DraftCard
      className="SlideDialog SlideHtmlDialog"
      level="nested"
      closeOn={{ backdrop: true }}
      initialFocus={area}
      aboveKeyboard
      title={title}
      subtitle={copy.editHtml}
      closeLabel={copy.closeStyle}
      // Only "Cancel" can't be pressed by mistake.
      isWritten={isWritten}
      onClose={leave}
      footer={
        <>
          <Button onClick={leave}>{copy.imageSourceCancel}</Button>
          <Button variant="primary" onClick={save}>
            {copy.saveStyle}
          </Button>
        </>
      }
    >
      <p className="SlideHtmlDialog-hint">{copy.htmlDescription}</p>
      <RichTextField
        label={title}
        colorLabel={copy.htmlTextColor}
        initialHtml={openedHtml}
        area={area}
        onInput={handleInput}
      />
      {error && <Notice tone="error">{error}</Notice>}
    </DraftCard>
  );
}
