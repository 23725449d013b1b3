import { formatShortDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { GenerationStatus, PresentationItem } from '../../foundation/records/presentation';
import { CircleAlert, Check } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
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
  const sourceCount =
    (item.document_count ?? 0) + (item.meeting_count ?? 0) + (item.summary_count ?? 0);
  const creator = item.created_by_name || item.created_by_email || item.created_by || '-';
  return (
    <article className="DeckCard" onPointerEnter={onPoint}>
      <div className="DeckCard-top">
        <StatusPill status={item.status} language={language} />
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
      <h3 className="DeckCard-title">{item.ai_title || item.title}</h3>
      <p className="DeckCard-facts">
        <span>
          <b>{item.slide_count || '-'}</b> {texts.slides}
        </span>
        <span>
          <b>{sourceCount}</b> {texts.sources}
        </span>
      </p>
      {item.error && <p className="DeckCard-error">{item.error}</p>}
      <p className="DeckCard-end">
        <span className="DeckCard-creator">
          {texts.creator}: {creator}
        </span>
        <time>{formatShortDateTime(item.created_at, language)}</time>
      </p>
    </article>
  );
}

function StatusPill({ status, language }: { status: GenerationStatus; language: UiLanguage }) {
  const texts = presentationTexts[language];
  if (status === 'done')
    return (
      <Pill hue="green" icon={Check}>
        {texts.statusDone}
      </Pill>
    );
  if (status === 'error')
    return (
      <Pill hue="red" icon={CircleAlert}>
        {texts.statusError}
      </Pill>
    );
  return (
    <Pill hue="blue" busy>
      {texts.statusGenerating}
    </Pill>
  );
}
