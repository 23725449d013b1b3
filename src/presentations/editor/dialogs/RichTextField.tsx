import { type RefObject, useEffect, useRef, useState } from 'react';
import { useLanguage } from '../../../foundation/ui_language/LanguageProvider';
import { IconButton } from '../../../foundation/widgets/IconButton';
import {
  Bold,
  type Icon,
  Italic,
  Redo2,
  RemoveFormatting,
  Strikethrough,
  Underline,
  Undo2,
} from '../../../foundation/widgets/icons';
import { RichTextColorButton } from './RichTextColorButton';
import { type RichTextCommand, RichTextEditor, type RichTextFormat } from './RichTextEditor';
import { richTextFieldTexts } from './RichTextField.texts';

const historyTools = [
  ['undo', Undo2],
  ['redo', Redo2],
] as const;
const formatTools = [
  ['bold', Bold],
  ['italic', Italic],
  ['underline', Underline],
  ['strikeThrough', Strikethrough],
] as const;

type RichTextFieldProps = {
  label: string;
  colorLabel: string;
  /** Cleaned. */
  initialHtml: string;
  /** Holds what has been written. */
  area: RefObject<HTMLDivElement | null>;
  onInput: () => void;
};

export function RichTextField({
  label,
  colorLabel,
  initialHtml,
  area,
  onInput,
}: RichTextFieldProps) {
  const texts = richTextFieldTexts[useLanguage().language];
  const [active, setActive] = useState<readonly RichTextFormat[]>([]);
  const editor = useRef<RichTextEditor | null>(null);
  useEffect(() => {
    if (!area.current) return;
    const created = new RichTextEditor(area.current, setActive);
    editor.current = created;
    return () => created.dispose();
  }, [area]);

  const commandButton = (command: RichTextCommand, icon: Icon, pressed?: boolean) => (
    <IconButton
      key={command}
      icon={icon}
      label={texts[command]}
      aria-pressed={pressed}
      // Else the press would take the focus, and the phone's keyboard, away from the text.
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => editor.current?.run(command)}
    />
  );

  return (
    <div className="RichTextField">
      <div className="RichTextField-tools" role="toolbar" aria-label={label}>
        {historyTools.map(([command, icon]) => commandButton(command, icon))}
        <span className="RichTextField-gap" />
        {formatTools.map(([format, icon]) => commandButton(format, icon, active.includes(format)))}
        <span className="RichTextField-gap" />
        <RichTextColorButton
          label={colorLabel}
          onPick={(color) => editor.current?.setColor(color)}
        />
        {commandButton('removeFormat', RemoveFormatting)}
      </div>
      <div
        ref={area}
        className="RichTextField-area"
        contentEditable
        translate="no"
        suppressContentEditableWarning
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- a textarea knows no formats.
        role="textbox"
        aria-multiline
        aria-label={label}
        onInput={onInput}
        dangerouslySetInnerHTML={{ __html: initialHtml }}
      />
    </div>
  );
}
