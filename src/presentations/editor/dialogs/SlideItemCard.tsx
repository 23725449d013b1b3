/*
 * Draws one item of a slide as a card: a row of tools, its picture if there is one, and fields for
 * title and content. The card keeps no draft. What it shows comes from `item`, and a change goes
 * out through a callback, so typed text stays in a field only if the owner passes the changed item
 * back in. Styles, HTML and new pictures are merely asked for here; the owner opens whatever edits
 * them.
 */
import { useId, useRef } from 'react';
import { resolveAssetUrl } from '../../../foundation/api/assetUrl';
import { twoDigits } from '../../../foundation/format/twoDigits';
import type { SlideItem } from '../../../foundation/records/presentation';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { ArrowDown, ArrowUp, ImagePlus, Trash2, X } from '../../../foundation/widgets/icons';
import { hasAnyValue } from '../../editing/hasAnyValue';
import { oneLine } from '../../editing/oneLine';
import { slideItemLimits } from '../../editing/textLimits';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { FieldHead } from './FieldHead';
import { StyleToggleButton } from './fieldToggles';
import type { SlideItemScope } from '../../editing/slideItems';

type SlideItemCardProps = {
  copy: PresentationPropertiesCopy;
  item: SlideItem;
  /**
   * Counted from zero. At 0 moving up is disabled, and the heading and the picture's last fallback
   * text add 1 before they show it.
   */
  index: number;
  groupLabel: string;
  /**
   * The card does not know how long the list is, so it has to be told when moving down must be
   * disabled.
   */
  isLast: boolean;
  /**
   * Bounds the content alone; the title takes its limit from `slideItemLimits`. The browser
   * applies it to typing and does not shorten a longer text that is already there.
   */
  maxLength: number;
  /**
   * Marks this card's own button as busy, whereas `canUpload` can be false because of another
   * card's picture.
   */
  isUploading: boolean;
  /** Pictures of a group are uploaded one after the other. */
  canUpload: boolean;
  error: string | null;
  /**
   * A patch holds just the fields that change. Typing "Plan" as the title sends `{ title: 'Plan',
   * title_html: null }`; both must be applied together, or the formatted version would still hold
   * the old words.
   */
  onUpdate: (patch: Partial<SlideItem>) => void;
  onRemove: () => void;
  /**
   * -1 goes towards the start of the group, 1 towards its end. The buttons are disabled at the two
   * ends, so no step out of the list is asked for from here.
   */
  onMove: (step: -1 | 1) => void;
  onChooseImage: () => void;
  onOpenStyle: (scope: SlideItemScope) => void;
  onOpenHtml: (field: 'title' | 'content') => void;
  onRemoveImage: () => void;
};

export function SlideItemCard({
  copy,
  item,
  index,
  groupLabel,
  isLast,
  maxLength,
  isUploading,
  canUpload,
  error,
  onUpdate,
  onRemove,
  onMove,
  onChooseImage,
  onOpenStyle,
  onOpenHtml,
  onRemoveImage,
}: SlideItemCardProps) {
  // Several cards stand on one page, so fixed ids would clash and a field's head could point into
  // another card.
  const titleId = useId();
  const contentId = useId();
  // An image may be a record without an address, for instance one that only has a style. The
  // picture and its tools are drawn only when there is a `url`.
  const { image } = item;
  const uploadButton = useRef<HTMLButtonElement>(null);

  function removeImage() {
    // The pressed button disappears together with the picture, and the focus would be lost with
    // it. The upload button stays in the card's head, so it takes the focus before the owner is
    // told.
    uploadButton.current?.focus();
    onRemoveImage();
  }

  // Its place would not tell the item: it changes as the item moves, and is the next one's when this is gone.
  const words = item.title || item.content;
  // The picture is described by the title, else the content, else its place: the third item of a
  // group labelled "Main" without any words gets "Main 3". The title is passed through `oneLine`
  // for display only; what is typed is sent as the input gives it.
  return (
    <article className="ItemCard">
      <div className="ItemCard-head">
        <span>{`Item ${twoDigits(index + 1)}`}</span>
        <IconButton
          ref={uploadButton}
          size="small"
          icon={ImagePlus}
          label={copy.uploadItemImage}
          aria-description={words}
          busy={isUploading}
          disabled={!canUpload}
          onClick={onChooseImage}
        />
        <StyleToggleButton
          label={`${copy.editStyle}: ${copy.wholeItem}`}
          active={hasAnyValue(item.style)}
          onClick={() => onOpenStyle('item')}
        />
        <IconButton
          size="small"
          icon={ArrowUp}
          label={copy.moveUp}
          aria-description={words}
          disabled={index === 0}
          onClick={() => onMove(-1)}
        />
        <IconButton
          size="small"
          icon={ArrowDown}
          label={copy.moveDown}
          aria-description={words}
          disabled={isLast}
          onClick={() => onMove(1)}
        />
        <IconButton
          size="small"
          icon={Trash2}
          label={copy.removeItem}
          aria-description={words}
          onClick={onRemove}
        />
      </div>
      <div className="ItemCard-fields">
        {image?.url && (
          <div className="ItemCard-picture">
            <img
              src={resolveAssetUrl(image.url)}
              alt={item.title || item.content || `${groupLabel} ${index + 1}`}
            />
            <span className="ItemCard-pictureTools">
              <StyleToggleButton
                label={`${copy.editStyle}: ${copy.itemImageStyle}`}
                active={hasAnyValue(image.style)}
                onClick={() => onOpenStyle('image')}
              />
              <IconButton
                size="small"
                icon={X}
                label={copy.removeItemImage}
                onClick={removeImage}
              />
            </span>
          </div>
        )}
        {/* Typing gives up the formats of the text: the slide shows what is written here. */}
        <div className="Field">
          <FieldHead
            copy={copy}
            id={titleId}
            label={copy.itemTitle}
            name={copy.itemTitleStyle}
            html={item.title_html}
            style={item.title_style}
            onOpenHtml={() => onOpenHtml('title')}
            onOpenStyle={() => onOpenStyle('title')}
          />
          <input
            className="TextInput"
            id={titleId}
            maxLength={slideItemLimits.bullets.title}
            value={oneLine(item.title)}
            onChange={({ target }) => onUpdate({ title: target.value, title_html: null })}
          />
        </div>
        <div className="Field">
          <FieldHead
            copy={copy}
            id={contentId}
            label={copy.itemContent}
            name={copy.itemContentStyle}
            html={item.content_html}
            style={item.content_style}
            onOpenHtml={() => onOpenHtml('content')}
            onOpenStyle={() => onOpenStyle('content')}
          />
          <textarea
            className="TextInput"
            id={contentId}
            rows={2}
            maxLength={maxLength}
            placeholder={copy.itemPlaceholder}
            value={item.content}
            onChange={({ target }) => onUpdate({ content: target.value, content_html: null })}
          />
        </div>
      </div>
      {error && (
        <p className="Field-error ItemCard-error" role="alert">
          {error}
        </p>
      )}
    </article>
  );
}
