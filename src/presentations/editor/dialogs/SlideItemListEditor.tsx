/*
 * Shows one group of items as cards, with a count and a button to add another. The items belong to
 * the owner: a card's callbacks get its current index put in front and are passed on, and the new
 * list comes back as `items`. What is done here itself is moving the focus, and that depends on
 * order: adding has to be rendered before the new card can be found, while removing moves the
 * focus before the card goes.
 */
import './deckDialogs.css';
import { useId, useRef } from 'react';
import { flushSync } from 'react-dom';
import type { SlideItem } from '../../../foundation/records/presentation';
import { Button } from '../../../foundation/widgets/Button';
import { Plus } from '../../../foundation/widgets/icons';
import { itemsPerGroup, type SlideItemScope } from '../../editing/slideItems';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import { SlideItemCard } from './SlideItemCard';

type SlideItemListEditorProps = {
  label: string;
  description?: string;
  /** Without a frame of its own. */
  embedded?: boolean;
  /** Always records with an id, whatever the deck holds. */
  items: readonly SlideItem[];
  copy: PresentationPropertiesCopy;
  /** Place of the item whose picture is on its way, if it is one of these. */
  uploadingImageIndex: number | null;
  /**
   * Matched by place, not by id: the message stands on whichever card has this index at the
   * moment.
   */
  imageUploadError: { index: number; message: string } | null;
  /** Of an item's content, in UTF-16 units. */
  maxLength: number;
  /**
   * Has to set its state before it returns. An item added later would miss the forced render in
   * `add`, and the focus would go to the card that was last before.
   */
  onAdd: () => void;
  onUpdate: (index: number, patch: Partial<SlideItem>) => void;
  onRemove: (index: number) => void;
  onMove: (index: number, step: -1 | 1) => void;
  onChooseImage: (index: number) => void;
  onOpenStyle: (index: number, scope: SlideItemScope) => void;
  onOpenHtml: (index: number, field: 'title' | 'content') => void;
  onRemoveImage: (index: number) => void;
};

/** One group of a slide's items. Whatever is done here its owner does to the slide. */
export function SlideItemListEditor({
  label,
  description,
  embedded = false,
  items,
  copy,
  uploadingImageIndex,
  imageUploadError,
  maxLength,
  onAdd,
  onUpdate,
  onRemove,
  onMove,
  onChooseImage,
  onOpenStyle,
  onOpenHtml,
  onRemoveImage,
}: SlideItemListEditorProps) {
  const titleId = useId();
  const group = useRef<HTMLElement>(null);

  function add() {
    // React would otherwise render after this handler, and the search below would still see the
    // old cards.
    flushSync(onAdd);
    // Content is edited in a textarea, so of a card's two text fields this finds the title. With
    // two cards before, the new one's title is `titles[2]`.
    const titles = group.current?.querySelectorAll<HTMLInputElement>('.ItemCard input');
    titles?.[titles.length - 1]?.focus();
  }

  // The section can take focus from code because of its `tabIndex` of -1, though Tab itself skips
  // it. `preventScroll` keeps a long list from jumping to its top.
  function remove(index: number) {
    // The pressed button goes with the item; from here Tab leads on.
    group.current?.focus({ preventScroll: true });
    onRemove(index);
  }

  // Keys are ids, so a card keeps its elements when its item moves. While `uploadingImageIndex` is
  // 1, the second card is busy and no card can start an upload. A group already above
  // `itemsPerGroup` cannot grow either.
  return (
    <section
      ref={group}
      className="ItemList"
      aria-labelledby={titleId}
      tabIndex={-1}
      data-embedded={embedded || undefined}
    >
      <div className="ItemList-head">
        <h3 className="ItemList-title" id={titleId}>
          {label}
        </h3>
        <span className="ItemList-count">{`${items.length}/${itemsPerGroup}`}</span>
      </div>
      {description && <p className="Field-hint">{description}</p>}
      {items.length === 0 && <p className="ItemList-empty">{copy.emptyItems}</p>}
      {items.map((item, index) => (
        <SlideItemCard
          key={item.id}
          copy={copy}
          item={item}
          index={index}
          groupLabel={label}
          isLast={index === items.length - 1}
          maxLength={maxLength}
          isUploading={uploadingImageIndex === index}
          canUpload={uploadingImageIndex === null}
          error={imageUploadError?.index === index ? imageUploadError.message : null}
          onUpdate={(patch) => onUpdate(index, patch)}
          onRemove={() => remove(index)}
          onMove={(step) => onMove(index, step)}
          onChooseImage={() => onChooseImage(index)}
          onOpenStyle={(scope) => onOpenStyle(index, scope)}
          onOpenHtml={(field) => onOpenHtml(index, field)}
          onRemoveImage={() => onRemoveImage(index)}
        />
      ))}
      <div className="ItemList-end">
        <p className="Field-hint">{copy.itemLimit}</p>
        <Button icon={Plus} disabled={items.length >= itemsPerGroup} onClick={add}>
          {copy.addItem}
        </Button>
      </div>
    </section>
  );
}
