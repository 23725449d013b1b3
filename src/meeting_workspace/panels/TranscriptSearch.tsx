import type { KeyboardEvent } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { isComposing } from '../../foundation/text/isComposing';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

/** Looks for words in the transcript: at once in a running meeting, on Enter in one that is over. */
export function TranscriptSearch({ layout }: { layout: PanelLayout }) {
  const { transcript } = useMeetingDesk();
  const { language } = useLanguage();
  const draft = useStore(transcript.searchDraft);
  const isSearching = useStore(transcript.state, (state) => state.isSearching);
  const texts = panelTexts[language][layout];

  function handleKey(event: KeyboardEvent<HTMLInputElement>) {
    if (isComposing(event)) return;
    // The browser empties the field on Escape, so the search must end, too.
    if (event.key === 'Escape') transcript.clearSearch();
    if (event.key !== 'Enter') return;
    transcript.submitSearch();
    // Closes a phone's keyboard, which would cover what was found.
    if (layout === 'phone') event.currentTarget.blur();
  }

  return (
    <SearchBox
      label={texts.searchTranscript}
      placeholder={texts.searchPlaceholder}
      clearLabel={panelTexts[language].clearSearch}
      busy={isSearching}
      // oxlint-disable-next-line jsx-a11y/no-autofocus -- A phone shows it to whoever wants to search.
      autoFocus={layout === 'phone' && !draft}
      value={draft}
      onChange={transcript.changeSearch}
      onKeyDown={handleKey}
      onBlur={transcript.leaveSearch}
      onClear={transcript.clearSearch}
    />
  );
}
