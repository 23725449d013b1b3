/*
 * Draws the menu of actions for one deck. It keeps no state: the deck's status, the rights, a
 * running download and the share address decide which entries can be chosen, and each choice calls
 * back with the deck. The same set of actions can therefore serve a whole grid of cards.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { PresentationItem } from '../../foundation/records/presentation';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check, Copy, Download, Ellipsis, Eye, Play, Share2 } from '../../foundation/widgets/icons';
import { Menu } from '../../foundation/widgets/pickers/Menu';
import { presentationShareUrl } from './presentationShareUrl';
import { presentationTexts } from './presentations.texts';

export type PresentationActions = {
  /**
   * Affects sharing only; the other entries don't ask for it.
   */
  canManage: boolean;
  /**
   * Swaps the icon and text of the copy entry for a check mark and "copied".
   */
  isLinkCopied: boolean;
  /** The deck that is being saved as a file; the others wait for it. */
  downloadingId: string | null;
  onPreview: (item: PresentationItem) => void;
  onSlideshow: (item: PresentationItem) => void;
  onShare: (item: PresentationItem) => void;
  onDownload: (item: PresentationItem) => void;
  /**
   * Depends on whether the deck has a share address, not on its status.
   */
  onCopyLink: (item: PresentationItem) => void;
};

type PresentationActionsMenuProps = PresentationActions & {
  item: PresentationItem;
  language: UiLanguage;
};

export function PresentationActionsMenu({
  item,
  language,
  canManage,
  isLinkCopied,
  downloadingId,
  onPreview,
  onSlideshow,
  onShare,
  onDownload,
  onCopyLink,
}: PresentationActionsMenuProps) {
  const texts = presentationTexts[language];
  // Contains the title, so that the menus of several decks can be told apart by a screen reader.
  const label = `${texts.moreActions}: ${item.title}`;
  // With any other status, viewing, slideshow, sharing and download are all disabled.
  const isDone = item.status === 'done';
  return (
    <Menu
      label={label}
      button={(props) => (
        <IconButton {...props} icon={Ellipsis} label={label} busy={downloadingId === item.id} />
      )}
      items={[
        {
          icon: Eye,
          label: texts.view,
          disabled: !isDone,
          onSelect: () => onPreview(item),
        },
        {
          icon: Play,
          label: texts.slideshow,
          disabled: !isDone,
          onSelect: () => onSlideshow(item),
        },
        {
          icon: Share2,
          label: texts.share,
          disabled: !isDone || !canManage,
          // Takes both a finished deck and the right to manage it.
          onSelect: () => onShare(item),
        },
        {
          icon: Download,
          label: texts.download,
          disabled: !isDone || downloadingId !== null,
          // While deck a is being saved, `downloadingId` is a's id: only a's button shows as busy,
          // but the download entry is disabled for every deck.
          onSelect: () => onDownload(item),
        },
        {
          icon: isLinkCopied ? Check : Copy,
          label: isLinkCopied ? texts.copied : texts.copyLink,
          disabled: !presentationShareUrl(item),
          staysOpen: true,
          // The menu stays open after this choice, because the change to "copied" shows inside it.
          onSelect: () => onCopyLink(item),
        },
      ]}
    />
  );
}
