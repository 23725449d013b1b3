import { slideTextLimits } from '../../editing/textLimits';
import { hasAnyValue } from '../../editing/hasAnyValue';
import { SlideField } from '../SlideField';
import type { ContentTabProps } from './ContentTab';
import type { SlideTextField } from './PanelDialog';
import { textFieldLabels } from './slideFieldLabels';

type SlideTextInputProps = Pick<
  ContentTabProps,
  'slide' | 'copy' | 'onUpdateContent' | 'onBeginWriting' | 'onEndWriting' | 'onOpen'
> & { field: SlideTextField };

/** One text of a slide. Typing gives up its formatting; that can be made in the dialog alone. */
export function SlideTextInput({
  slide,
  field,
  copy,
  onUpdateContent,
  onBeginWriting,
  onEndWriting,
  onOpen,
}: SlideTextInputProps) {
  const text = slide[field] ?? '';
  const isMissing = field === 'title' && text.trim() === '';
  const choosesTemplate = field === 'title' || field === 'type';

  function handleInput(value: string) {
    if (choosesTemplate) onBeginWriting(slide);
    onUpdateContent(slide.index, { [field]: value, [`${field}_html`]: null });
  }

  const input = {
    className: 'TextInput',
    value: text,
    maxLength: slideTextLimits[field],
    onBlur: choosesTemplate ? onEndWriting : undefined,
    onChange: ({ currentTarget }: { currentTarget: { value: string } }) =>
      handleInput(currentTarget.value),
  };
  return (
    <SlideField
      label={textFieldLabels(copy)[field]}
      copy={copy}
      isFormatted={Boolean(slide[`${field}_html`]?.trim())}
      isStyled={hasAnyValue(slide[`${field}_style`])}
      onOpenHtml={() => onOpen({ kind: 'html', field })}
      onOpenStyle={() => onOpen({ kind: 'style', field })}
      error={isMissing ? copy.titleRequired : null}
    >
      {(control) =>
        field === 'subtitle' ? (
          <textarea {...control} {...input} rows={3} />
        ) : (
          <input {...control} {...input} placeholder={field === 'type' ? 'Content' : undefined} />
        )
      }
    </SlideField>
  );
}
