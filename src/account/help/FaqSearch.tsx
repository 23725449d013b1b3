/*
 * Draws the search box and the questions, or an empty state when none is left. It keeps no state
 * of its own: items, search text and open index come in from useFaqSearch, and typing or a click
 * goes back through `setSearch` and `toggle`. An answer is rendered only while its entry is open.
 */
import { useId } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import type { Hue } from '../../foundation/widgets/hue';
import {
  CalendarDays,
  ChevronDown,
  FileText,
  type Icon,
  MessageSquareText,
  Mic,
  Search,
  Users,
} from '../../foundation/widgets/icons';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import type { FaqIcon, FaqItem } from './FaqItem';
import { helpTexts } from './help.texts';
import { HelpMarkdown } from './HelpMarkdown';
import type { useFaqSearch } from './useFaqSearch';

/**
 * `satisfies` makes the compiler demand a look for each FaqIcon, so a new icon without a row here
 * fails the type check.
 */
const looks = {
  project: { hue: 'slate', icon: Users },
  meeting: { hue: 'orange', icon: Mic },
  knowledge: { hue: 'teal', icon: FileText },
  chat: { hue: 'violet', icon: MessageSquareText },
  workflow: { hue: 'green', icon: CalendarDays },
} satisfies Record<FaqIcon, { hue: Hue; icon: Icon }>;

/**
 * Taken from what the hook returns, so the props follow when the hook changes.
 */
type FaqSearchProps = { language: UiLanguage; faq: ReturnType<typeof useFaqSearch> };

/** The fixed questions, at most one of them open. */
export function FaqSearch({ language, faq }: FaqSearchProps) {
  // `openIndex` is a position in `items` as they are now, not the mark of a certain question: 2
  // opens the third entry shown. The entries themselves are keyed by their question, so no two may
  // have the same.
  const { items, search, openIndex, setSearch, toggle } = faq;
  const texts = helpTexts[language];
  // The live region below stays in the document even when it is empty, because screen readers
  // announce changes reliably only in a region that was there before.
  return (
    <>
      <SearchBox
        label={texts.searchLabel}
        placeholder={texts.searchPlaceholder}
        value={search}
        onChange={setSearch}
      />
      <div className="Panel FaqList">
        {items.map((item, index) => (
          <FaqEntry
            key={item.question}
            item={item}
            isOpen={index === openIndex}
            onToggle={() => toggle(index)}
          />
        ))}
        <div aria-live="polite">
          {items.length === 0 && (
            <EmptyState icon={Search} title={texts.noResultsTitle}>
              {texts.noResultsBody}
            </EmptyState>
          )}
        </div>
      </div>
    </>
  );
}

type FaqEntryProps = { item: FaqItem; isOpen: boolean; onToggle: () => void };

function FaqEntry({ item, isOpen, onToggle }: FaqEntryProps) {
  // The button refers to this id only while the entry is open; otherwise no element with it
  // exists.
  const answerId = useId();
  // Renamed with a capital, as JSX takes a tag in lower case for an HTML element.
  const { hue, icon: IconShape } = looks[item.icon];
  return (
    <div className="FaqItem">
      <button
        type="button"
        className="FaqItem-button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? answerId : undefined}
        onClick={onToggle}
      >
        <span className="IconTile" data-tone={item.icon} data-hue={hue}>
          <IconShape size={16} aria-hidden />
        </span>
        <span className="FaqItem-lines">
          <span className="FaqItem-category">{item.category}</span>
          <span className="FaqItem-question">{item.question}</span>
        </span>
        <ChevronDown size={18} aria-hidden />
      </button>
      {isOpen && (
        <div className="FaqItem-answer" id={answerId}>
          <HelpMarkdown content={item.answer} tone="assistant" />
        </div>
      )}
    </div>
  );
}
