/*
 * Shows an opened design in an overlay, with its screens listed at the side and the chosen one
 * large beside them. The parent owns the state: preview says which design and screen are open and
 * what has been loaded for them. Pressing a ScreenButton only calls onScreen; the new choice
 * arrives through the next preview, from which ShownScreen picks what to display. The download
 * runs apart from this and is matched to the design before anything of it is shown.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Design, DesignScreen } from '../../foundation/records/presentation';
import { Button } from '../../foundation/widgets/Button';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Download, X } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { Overlay } from '../../foundation/widgets/dialogs/Overlay';
import { DesignFrame } from './DesignFrame';
import { previewableDesignScreens, resolveDesignAssetUrl } from './designImages';
import { DeckMessage } from '../decks/DeckMessage';
import { studioTexts } from './studio.texts';
import type { DesignDownload, DesignPreview } from './useDesignPreview';

type DesignPreviewDialogProps = {
  /**
   * Carries the design, the id of the chosen screen, and the loading state, error, html or image
   * for the main area.
   */
  preview: DesignPreview;
  /** Of whichever design it was last. */
  download: DesignDownload | null;
  language: UiLanguage;
  /**
   * Gets the design along with the id, so the parent needn't look up which one is open.
   */
  onScreen: (design: Design, screenId: string) => void;
  onDownload: (design: Design) => void;
  onClose: () => void;
};

/** Shows a design screen by screen, as it would work. */
export function DesignPreviewDialog({
  preview,
  download,
  language,
  onScreen,
  onDownload,
  onClose,
}: DesignPreviewDialogProps) {
  const texts = studioTexts[language];
  const { design } = preview;
  // A download may belong to another design than the open one. If A is still being fetched while B
  // is shown, B's button isn't busy, and an error of A's doesn't appear under B's title.
  const ownDownload = download?.design.id === design.id ? download : null;
  // Page numbers count the previewable screens only, so one that is left out makes no gap: the
  // second in the list is page 2 whatever its place in the design.
  return (
    <Overlay className="DesignPreview" shape="screen" aria-label={design.title} onClose={onClose}>
      <header className="DesignPreview-bar">
        <div className="DesignPreview-titles">
          <h2 className="DesignPreview-title Truncate">{design.title}</h2>
          <p className="DesignPreview-caption Truncate">{texts.designPreviewLabel}</p>
        </div>
        <Button icon={Download} busy={ownDownload?.isRunning} onClick={() => onDownload(design)}>
          {texts.designDownload}
        </Button>
        <IconButton icon={X} label={texts.designClosePreview} onClick={onClose} />
      </header>
      {ownDownload?.error && <Notice tone="error">{ownDownload.error}</Notice>}
      <div className="DesignPreview-body">
        <nav className="DesignPreview-side" aria-label={texts.designScreensLabel}>
          <h3 className="DesignPreview-sideTitle">{texts.designScreensLabel}</h3>
          <ol className="DesignPreview-screens">
            {previewableDesignScreens(design).map((screen, index) => (
              <li key={screen.screen_id}>
                <ScreenButton
                  screen={screen}
                  page={texts.designPage(index + 1)}
                  title={screen.title || screen.screen_id || design.title}
                  isShown={screen.screen_id === preview.screenId}
                  onPress={() => onScreen(design, screen.screen_id)}
                />
              </li>
            ))}
          </ol>
        </nav>
        <main className="DesignPreview-main">
          <ShownScreen preview={preview} language={language} />
        </main>
      </div>
    </Overlay>
  );
}

type ScreenButtonProps = {
  screen: DesignScreen;
  page: string;
  /**
   * Already resolved by the dialog: the screen's own title, else its id, else the design's title.
   */
  title: string;
  /**
   * Follows from comparing ids with the preview's screenId, so the mark moves only once the parent
   * has taken up the press.
   */
  isShown: boolean;
  onPress: () => void;
};

/**
 * The picture has an empty alt because page and title stand beside it as text and name the button.
 * The pressed state tells screen readers which screen is open.
 */
const ScreenButton = ({ screen, page, title, isShown, onPress }: ScreenButtonProps) => (
  <button type="button" className="DesignScreen" aria-pressed={isShown} onClick={onPress}>
    <img
      className="DesignScreen-picture"
      src={resolveDesignAssetUrl(screen.image_url)}
      alt=""
      loading="lazy"
    />
    <span className="DesignScreen-page">{page}</span>
    <span className="DesignScreen-title Truncate">{title}</span>
  </button>
);

/**
 * Chooses one of four views, and the order of the tests is the rule: loading, then the working
 * page, then the still picture, then a message.
 */
function ShownScreen({ preview, language }: { preview: DesignPreview; language: UiLanguage }) {
  const texts = studioTexts[language];
  const { design, html, imageUrl, loading, error } = preview;
  // Comes first, so that html or a picture still held in the preview isn't shown while loading.
  if (loading) return <DeckMessage isLoading>{texts.designLoading}</DeckMessage>;
  // Preferred to the picture because it can be operated. Empty html counts as none and falls
  // through.
  if (html) return <DesignFrame title={design.title} html={html} />;
  if (imageUrl) return <img className="DesignPreview-picture" src={imageUrl} alt={design.title} />;
  // Reached only with neither html nor picture, so an error that comes along with either of them
  // isn't shown here. Without an error text the general one is used, and the area is never blank.
  return <DeckMessage>{error || texts.designLoadError}</DeckMessage>;
}
