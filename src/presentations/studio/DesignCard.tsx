/*
 * Shows one design as a card with picture, status, creator, time, a possible error and its
 * actions. DesignCard lays out the text and buttons and leaves picture and status mark to
 * DesignPicture, which derives both from the design's status through generationLook. The card
 * keeps no state: viewing and copying are passed up with the design, and whether it was copied
 * comes back down as a prop.
 */
import { formatShortDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Design } from '../../foundation/records/presentation';
import { Button } from '../../foundation/widgets/Button';
import { Check, Copy, Eye, Palette } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { Pill } from '../../foundation/widgets/Pill';
import { Spinner } from '../../foundation/widgets/Spinner';
import { generationLook } from '../decks/generationLook';
import { designScreenImageUrl, previewableDesignScreens } from './designImages';
import { studioTexts } from './studio.texts';

type DesignCardProps = {
  design: Design;
  language: UiLanguage;
  /**
   * Swaps the copy button's icon and text to confirm; the button stays usable meanwhile.
   */
  isCopied: boolean;
  onView: (design: Design) => void;
  onCopy: (design: Design) => void;
};

/** One design of a project. */
export function DesignCard({ design, language, isCopied, onView, onCopy }: DesignCardProps) {
  const texts = studioTexts[language];
  const { title, status, error } = design;
  // Being done isn't enough: without a previewable screen the dialog would have nothing to list,
  // so the view button is left out.
  const isViewable = status === 'done' && previewableDesignScreens(design).length > 0;
  // The creator is shown by name, else by email, else by the stored created_by, else by a general
  // text; empty strings are passed over, too. The buttons carry the title as their description,
  // since their texts are the same on every card.
  return (
    <article className="Panel DesignCard">
      <DesignPicture design={design} language={language} />
      <div className="DesignCard-lines">
        <h3 className="DesignCard-title Clamp">{title}</h3>
        <p className="DesignCard-facts">
          <Pill>
            {design.created_by_name ||
              design.created_by_email ||
              design.created_by ||
              texts.designCreatorFallback}
          </Pill>
          <time>{formatShortDateTime(design.updated_at, language)}</time>
        </p>
        {error && <Notice tone="error">{error}</Notice>}
        <div className="DesignCard-actions">
          {isViewable && (
            <Button size="small" icon={Eye} aria-description={title} onClick={() => onView(design)}>
              {texts.designView}
            </Button>
          )}
          <Button
            size="small"
            variant="ghost"
            icon={isCopied ? Check : Copy}
            aria-description={title}
            onClick={() => onCopy(design)}
          >
            {isCopied ? texts.designCopied : texts.designCopySummary}
          </Button>
        </div>
      </div>
    </article>
  );
}

/**
 * Shows the design's image if there is one, whatever the status, else a large icon with the status
 * in words. The small mark on top appears in both cases and repeats the status for screen readers.
 */
function DesignPicture({ design, language }: Pick<DesignCardProps, 'design' | 'language'>) {
  const imageUrl = designScreenImageUrl(design);
  // "text" is a key into the studio texts, not the words themselves. A look without an icon stands
  // for a spinner in both places below.
  const { hue, icon: StatusIcon, text } = generationLook(design.status);
  const label = studioTexts[language][text];
  // A finished design without an image shows a palette, because the small mark already has the
  // check. A missing icon stays missing here, so that the spinner takes its place.
  const BigIcon = StatusIcon === Check ? Palette : StatusIcon;
  return (
    <>
      <div className="DesignCard-picture">
        {imageUrl ? (
          <img src={imageUrl} alt="" loading="lazy" />
        ) : (
          <>
            {BigIcon ? <BigIcon size={22} aria-hidden /> : <Spinner size={22} />}
            <span>{label}</span>
          </>
        )}
      </div>
      <span className="IconTile DesignCard-status" data-hue={hue} title={label}>
        {StatusIcon ? <StatusIcon size={14} aria-hidden /> : <Spinner size={12} />}
        <span className="VisuallyHidden">{label}</span>
      </span>
    </>
  );
}
