import './meetingPanels.css';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Plus } from '../../foundation/widgets/icons';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Segmented } from '../../foundation/widgets/fields/Segmented';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { NoteCard } from '../rows/NoteCard';
import { EmptyPanel } from './EmptyPanel';
import { NoteComposer } from './NoteComposer';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

export function NotesPanel({ layout }: { layout: PanelLayout }) {
  const { facts, notes } = useMeetingDesk();
  const { language } = useLanguage();
  const { isLiveCapable, isEnded } = useStore(facts);
  const field = isLiveCapable ? <NoteComposer layout={layout} /> : <NoteSearch layout={layout} />;

  return (
    <div className="MeetingPanel">
      {layout === 'phone' ? (
        <>
          <PanelHeading title={panelTexts[language].headings.notes}>
            <NoteFilter />
          </PanelHeading>
          {field}
        </>
      ) : (
        <div className="MeetingPanel-tools">
          {field}
          <NoteFilter />
        </div>
      )}
      <NoteList layout={layout} />
      {isEnded && (
        <Button className="MeetingPanel-add" icon={Plus} onClick={() => notes.openNoteEditor()}>
          {meetingScreenTexts[language].addNote}
        </Button>
      )}
    </div>
  );
}

function NoteFilter() {
  const { notes, isLoading } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = panelTexts[language];
  const none = useStore(isLoading) ? '-' : 0;
  return (
    <Segmented
      label={texts.headings.notes}
      value={useStore(notes.filter)}
      options={[
        { value: 'all', label: texts.allNotes(useStore(notes.notes).length || none) },
        { value: 'mine', label: texts.ownNotes(useStore(notes.ownCount) || none) },
      ]}
      onChange={notes.filter.set}
    />
  );
}

/** Phones only show a search begun in a wider window: it would hide notes without a word. */
function NoteSearch({ layout }: { layout: PanelLayout }) {
  const { notes } = useMeetingDesk();
  const { language } = useLanguage();
  const search = useStore(notes.search);
  if (layout === 'phone' && !search) return null;
  return (
    <SearchBox
      label={panelTexts[language].filterNotes}
      clearLabel={panelTexts[language].clearNoteFilter}
      value={search}
      onChange={notes.search.set}
    />
  );
}

function NoteList({ layout }: { layout: PanelLayout }) {
  const { notes, facts } = useMeetingDesk();
  const { language } = useLanguage();
  const shownNotes = useStore(notes.shownNotes);
  const isSearching = useStore(notes.search).trim() !== '';
  const isLiveCapable = useStore(facts, (known) => known.isLiveCapable);
  const texts = panelTexts[language];
  if (shownNotes.length === 0) {
    return (
      <EmptyPanel>
        {isSearching && !isLiveCapable ? texts.noMatchingNotes : texts[layout].noNotes}
      </EmptyPanel>
    );
  }
  return (
    <ul className="MeetingPanel-list">
      {shownNotes.map((note) => (
        <NoteCard
          key={note.id}
          note={note}
          language={language}
          onEdit={notes.openNoteEditor}
          onDelete={notes.requestDeleteNote}
        />
      ))}
    </ul>
  );
}
