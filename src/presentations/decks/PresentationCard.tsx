import { formatShortDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { PresentationItem } from '../../foundation/records/presentation';
import { Pill } from '../../foundation/widgets/Pill';
import { generationLook } from './generationLook';
import { type PresentationActions, PresentationActionsMenu } from './PresentationActionsMenu';
import { PresentationCoverArt } from './PresentationCoverArt';
import { presentationTexts } from './presentations.texts';

type PresentationCardProps = PresentationActions & {
  item: PresentationItem;
  language: UiLanguage;
  /** Somebody points at the deck, and may open it. */
  onPoint: () => void;
};

/** One deck of a project. */
export function PresentationCard({ item, language, onPoint, ...actions }: PresentationCardProps) {
  const texts = presentationTexts[language];
  const { hue, icon, text } = generationLook(item.status);
  const sourceCount =
    (item.document_count ?? 0) + (item.meeting_count ?? 0) + (item.summary_count ?? 0);
  const creator = item.created_by_name || item.created_by_email || item.created_by || '-';
  return (
    <article className="Panel DeckCard" onPointerEnter={onPoint}>
      <div className="DeckCard-top">
        <Pill hue={hue} busy={!icon} {...(icon && { icon })}>
          {texts[text]}
        </Pill>
        <PresentationActionsMenu item={item} language={language} {...actions} />
      </div>
      <button
        type="button"
        className="DeckCard-cover"
        disabled={item.status !== 'done'}
        onClick={() => actions.onPreview(item)}
      >
        <PresentationCoverArt item={item} />
      </button>
      <h3 className="DeckCard-title Clamp">{item.ai_title || item.title}</h3>
      <p className="DeckCard-facts">
        <span>
          <b>{item.slide_count || '-'}</b> {texts.slides}
        </span>
        <span>
          <b>{sourceCount}</b> {texts.sources}
        </span>
      </p>
      {item.error && <p className="DeckCard-error Clamp">{item.error}</p>}
      <p className="DeckCard-end">
        <span className="Truncate">
          {texts.creator}: {creator}
        </span>
        <time>{formatShortDateTime(item.created_at, language)}</time>
      </p>
    </article>
  );
}
