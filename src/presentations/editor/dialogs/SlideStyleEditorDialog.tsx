/*
 * Edits a draft of one style, either a scope of an item or a bare `style`. The draft starts from
 * the props at the first render; the fields send patches into it, and the preview draws it. Saving
 * merges the draft with what the props hold by then, hands the result to the matching callback and
 * closes. As the draft is not started again when props change, another element needs a newly
 * mounted dialog.
 */
import './deckDialogs.css';
import { type CSSProperties, useState } from 'react';
import type { SlideItem, SlideTextStyle } from '../../../foundation/records/presentation';
import { Button } from '../../../foundation/widgets/Button';
import { DraftCard } from '../../../foundation/widgets/dialogs/DraftCard';
import { RotateCcw, Save } from '../../../foundation/widgets/icons';
import { keepEqual } from '../../../foundation/stores/keepEqual';
import { mergeChanges } from '../../../foundation/stores/mergeChanges';
import { Notice } from '../../../foundation/widgets/Notice';
import type { ImageSource } from '../../editing/imageSource';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { ImageSourceDialog } from './ImageSourceDialog';
import { ImageStyleFields } from './ImageStyleFields';
import type { SlideItemScope } from '../../editing/slideItems';
import {
  type ElementDefaults,
  type ElementStyle,
  patchStyle,
  styleOf,
  withStyle,
} from './elementStyle';
import { StylePreview } from './StylePreview';
import { TextStyleFields } from './TextStyleFields';

type SlideStyleEditorDialogProps = ElementDefaults & {
  title: string;
  /** With an item one of its scopes is edited, without one `style`. */
  item?: SlideItem;
  style?: SlideTextStyle;
  /**
   * Must stay the same while the dialog is open: the draft was read for the first scope, but
   * saving writes to the current one.
   */
  initialScope: SlideItemScope;
  previewBackgroundStyle: CSSProperties;
  copy: PresentationPropertiesCopy;
  /**
   * Blocks saving and the choice of a picture, while the other fields can still be changed.
   */
  disabled: boolean;
  error: string | null;
  onClose: () => void;
  onSaveItem?: (item: SlideItem) => void;
  onSaveStyle?: (style: SlideTextStyle) => void;
  /** Gives the address of the stored picture, or nothing when that failed; `error` then says why. */
  onUploadBackground: (scope: SlideItemScope, source: ImageSource) => Promise<string | undefined>;
};

/** The look of one element of a slide. Nothing of it reaches the slide before it is saved. */
export function SlideStyleEditorDialog({
  title,
  item,
  style,
  initialScope: scope,
  previewBackgroundStyle,
  copy,
  disabled,
  error,
  onClose,
  onSaveItem,
  onSaveStyle,
  onUploadBackground,
  defaultTextColor,
  ...elementDefaults
}: SlideStyleEditorDialogProps) {
  // State without a setter, so that it stays as it was on opening. Saving needs it as the common
  // base, and the draft is compared with it to tell whether anything was written.
  const [openedStyle] = useState<ElementStyle>(item ? styleOf(item, scope) : (style ?? {}));
  const [ownStyle, setOwnStyle] = useState(openedStyle);
  const [isChoosingImage, setIsChoosingImage] = useState(false);
  // For the preview only. Without an item the draft is put into an empty one, so the preview can
  // treat both cases alike.
  const edited = withStyle(item ?? {}, scope, ownStyle);
  // A title or content without a colour of its own is shown in that of the whole item. With
  // `#ff0000` there and a default of `#000000`, the fields start from `#ff0000`.
  const inheritedColor = scope === 'title' || scope === 'content' ? item?.style?.text_color : '';
  const defaults = { ...elementDefaults, defaultTextColor: inheritedColor || defaultTextColor };

  // Works on the latest draft, so patches that follow each other within one render all count.
  const change = (patch: ElementStyle) => setOwnStyle((before) => patchStyle(before, patch));

  function save() {
    // Read at the time of saving: the slide may have changed since the dialog opened.
    const theirs = item ? styleOf(item, scope) : (style ?? {});
    // With the opened style as base, a change made here can be told from one made elsewhere in the
    // meantime.
    const merged = mergeChanges({ bases: [openedStyle], mine: ownStyle, theirs });
    // Built on the current item rather than on `edited`, which holds the draft before merging.
    if (item) onSaveItem?.(withStyle(item, scope, merged));
    else onSaveStyle?.(merged);
    onClose();
  }

  // Resetting empties the draft and still has to be saved. An error shows in one place at a time:
  // in the picture dialog while that is open, otherwise below the fields.
  return (
    <DraftCard
      className="SlideDialog SlideStyleDialog"
      level="nested"
      full="768"
      closeOn={{ backdrop: true }}
      aboveKeyboard
      title={title}
      subtitle={copy.editStyle}
      closeLabel={copy.closeStyle}
      isWritten={keepEqual(openedStyle, ownStyle) !== openedStyle}
      onClose={onClose}
      footer={
        <>
          <Button variant="ghost" icon={RotateCcw} onClick={() => setOwnStyle({})}>
            {copy.resetStyle}
          </Button>
          <Button variant="primary" icon={Save} disabled={disabled} onClick={save}>
            {copy.saveStyle}
          </Button>
        </>
      }
    >
      <StylePreview
        {...defaults}
        copy={copy}
        title={title}
        item={edited}
        scope={scope}
        background={previewBackgroundStyle}
      />
      <div className="SlideStyleDialog-fields">
        {scope === 'image' ? (
          <ImageStyleFields copy={copy} style={ownStyle} onChange={change} />
        ) : (
          <TextStyleFields
            {...defaults}
            copy={copy}
            style={ownStyle}
            disabled={disabled}
            onChange={change}
            onChooseImage={() => setIsChoosingImage(true)}
          />
        )}
        {error && !isChoosingImage && <Notice tone="error">{error}</Notice>}
      </div>
      {isChoosingImage && (
        <ImageSourceDialog
          copy={copy}
          error={error}
          disabled={disabled}
          onClose={() => setIsChoosingImage(false)}
          onUpload={(source) => onUploadBackground(scope, source)}
          onApply={(background_image_url) => change({ background_image_url })}
        />
      )}
    </DraftCard>
  );
}
