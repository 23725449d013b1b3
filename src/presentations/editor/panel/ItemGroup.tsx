import type { SlideItemGroup } from '../../editing/slideItems';
import { slideItemLimits } from '../../editing/textLimits';
import { SlideItemListEditor } from '../dialogs/SlideItemListEditor';
import { addItem, groupItems, moveItem, patchItem, removeItem } from '../slideGroups';
import type { ContentTabProps } from './ContentTab';
import { groupLabels } from './slideFieldLabels';

type ItemGroupProps = Pick<
  ContentTabProps,
  'slide' | 'copy' | 'uploads' | 'onUpdateContent' | 'onOpen'
> & { group: SlideItemGroup; embedded?: boolean };

/** The list knows its items by their places, the deck by their ids: they may move meanwhile. */
export function ItemGroup({
  slide,
  group,
  embedded = false,
  copy,
  uploads: { running, errors, clearError },
  onUpdateContent,
  onOpen,
}: ItemGroupProps) {
  const items = groupItems(slide, group).map(({ item }) => item);
  const idAt = (index: number): string => items[index]?.id ?? '';
  const placeOf = (target: { group: SlideItemGroup; itemId: string } | null): number | null => {
    const index = items.findIndex(({ id }) => target?.group === group && id === target.itemId);
    return index < 0 ? null : index;
  };
  const failedAt = placeOf(errors.item);
  return (
    <SlideItemListEditor
      label={groupLabels(copy)[group]}
      embedded={embedded}
      items={items}
      copy={copy}
      uploadingImageIndex={placeOf(running.item)}
      imageUploadError={
        errors.item && failedAt !== null ? { index: failedAt, message: errors.item.message } : null
      }
      maxLength={slideItemLimits[group].content}
      onAdd={() => onUpdateContent(slide.index, addItem(group))}
      onUpdate={(index, patch) =>
        onUpdateContent(slide.index, patchItem(group, idAt(index), patch))
      }
      onRemove={(index) => onUpdateContent(slide.index, removeItem(group, idAt(index)))}
      onMove={(index, step) => onUpdateContent(slide.index, moveItem(group, idAt(index), step))}
      onChooseImage={(index) => {
        clearError('item');
        onOpen({ kind: 'item_image', group, itemId: idAt(index) });
      }}
      onRemoveImage={(index) => {
        clearError('item');
        onUpdateContent(slide.index, patchItem(group, idAt(index), { image: null }));
      }}
      onOpenStyle={(index, scope) =>
        onOpen({ kind: 'item_style', group, itemId: idAt(index), scope })
      }
      onOpenHtml={(index, field) =>
        onOpen({ kind: 'item_html', group, itemId: idAt(index), field })
      }
    />
  );
}
