import { memo } from 'react';
import { formatShortDate } from '../../foundation/format/dates';
import { plainLine } from '../../foundation/markdown/plainLine';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Contribution } from '../../foundation/records/contribution';
import { ChevronRight, MessageSquare } from '../../foundation/widgets/icons';
import { AuthorBadge, ContributionStatusMark, ContributionStatusPill } from './ContributionMarks';
import { contributionAuthorName, contributionHues, contributionShortId } from './contributionRules';
import { contributionsCopy } from './contributions.texts';

type ContributionRowProps = {
  contribution: Contribution;
  isCurrent: boolean;
  language: UiLanguage;
  onOpen: (id: string) => void;
};

/** On phones the same parts stand as a card. */
export const ContributionRow = memo(function ContributionRow({
  contribution,
  isCurrent,
  language,
  onOpen,
}: ContributionRowProps) {
  const { id, title, body, status, updated_at, comment_count } = contribution;
  const texts = contributionsCopy(language);
  const author = contributionAuthorName(contribution);
  return (
    <button
      type="button"
      className="ContributionRow"
      data-status={status}
      aria-current={isCurrent || undefined}
      onClick={() => onOpen(id)}
    >
      <span className="ContributionRow-id" data-hue={contributionHues[status]}>
        {contributionShortId(id)}
      </span>
      <span className="ContributionRow-subject">
        <ContributionStatusMark status={status} />
        <span className="ContributionRow-lines">
          <span className="ContributionRow-title Truncate">{title}</span>
          <span className="ContributionRow-body Truncate">{plainLine(body ?? '')}</span>
        </span>
      </span>
      <span className="ContributionRow-author">
        <AuthorBadge name={author} />
        <span className="Truncate">{author}</span>
      </span>
      <span className="ContributionRow-status">
        <ContributionStatusPill {...{ status, texts }} />
      </span>
      <span className="ContributionRow-end">
        <span>{formatShortDate(updated_at, language)}</span>
        <span className="ContributionRow-comments" title={texts.comments}>
          <MessageSquare size={14} aria-hidden />
          <span>{comment_count}</span>
        </span>
      </span>
      <ChevronRight className="ContributionRow-chevron" size={18} aria-hidden />
    </button>
  );
});
