import { useCallback, useId, useLayoutEffect, useState } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Ellipsis } from '../../foundation/widgets/icons';
import { Tabs } from '../../foundation/widgets/Tabs';
import { type MeetingTab, phoneMeetingTabs } from '../desk/shownValues';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingBanners } from '../dialogs/MeetingBanners';
import { ReadAloudPlayer } from '../live/ReadAloudPlayer';
import { ChatPanel } from '../panels/ChatPanel';
import { DocumentsPanel } from '../panels/DocumentsPanel';
import { ImportantPanel } from '../panels/ImportantPanel';
import { InfoPanel } from '../panels/InfoPanel';
import type { MeetingLayoutProps } from '../panels/layoutProps';
import { MeetingTranscript } from '../panels/MeetingTranscript';
import { NotesPanel } from '../panels/NotesPanel';
import { ParticipantsPanel } from '../panels/ParticipantsPanel';
import { SpeakersPanel } from '../panels/SpeakersPanel';
import { SummaryPanel } from '../panels/SummaryPanel';
import { isFiltering } from '../transcript/Transcript';
import { AboveKeyboard } from './AboveKeyboard';
import { InfoActions } from './InfoActions';
import { MeetingControls } from './MeetingControls';
import { MeetingOptionsDrawer } from './MeetingOptionsDrawer';
import { phoneMeetingTexts } from './phoneMeeting.texts';
import { PhonePanel } from './PhonePanel';
import { PhoneSearch } from './PhoneSearch';
import { PhoneStatus } from './PhoneStatus';
import { PhoneTitleBar } from './PhoneTitleBar';

/** A meeting on a phone: one section at a time, and only that one scrolls. */
export function PhoneMeeting({ order, follow, openDisplaySettings }: MeetingLayoutProps) {
  const { transcript, facts, tab: openTab } = useMeetingDesk();
  const { language } = useLanguage();
  const [isDrawerOpen, setDrawerOpen] = useState(false);
  // Shows the search if one applies: begun in a wider window, it would hide rows without a word.
  const [isSearchShown, setSearchShown] = useState(
    () =>
      transcript.searchDraft.getSnapshot() !== '' || isFiltering(transcript.filter.getSnapshot()),
  );
  const panelId = useId();
  const tab = useStore(openTab);
  const isLive = useStore(facts, (known) => known.isLive);
  useLayoutEffect(() => follow.update({ isLive, order, tab }), [follow, isLive, order, tab]);

  function toggleSearch() {
    openTab.set('transcript');
    setSearchShown(!isSearchShown);
  }

  return (
    <AboveKeyboard>
      <PhoneTitleBar>
        <IconButton
          icon={Ellipsis}
          label={phoneMeetingTexts[language].moreOptions}
          aria-haspopup="dialog"
          aria-expanded={isDrawerOpen}
          onClick={() => setDrawerOpen(true)}
        />
      </PhoneTitleBar>
      <MeetingBanners />
      <PhoneStatus />
      <SectionTabs panelId={panelId} />
      <PhonePanel
        id={panelId}
        tab={tab}
        follow={follow}
        search={isSearchShown && <PhoneSearch order={order} follow={follow} />}
        transcript={<MeetingTranscript layout="phone" order={order} follow={follow} />}
      >
        <OtherSection tab={tab} follow={follow} />
      </PhonePanel>
      <ReadAloudPlayer layout="mobile" />
      <MeetingControls />
      <MeetingOptionsDrawer
        open={isDrawerOpen}
        onClose={() => setDrawerOpen(false)}
        isSearchShown={isSearchShown}
        onSearch={toggleSearch}
        openDisplaySettings={openDisplaySettings}
      />
    </AboveKeyboard>
  );
}

function SectionTabs({ panelId }: { panelId: string }) {
  const { facts, panelCounts, tab } = useMeetingDesk();
  const { language } = useLanguage();
  const counts = useStore(panelCounts);
  const tabs = phoneMeetingTabs(useStore(facts), { language, counts });
  return (
    <Tabs<MeetingTab>
      label="Meeting sections"
      panelId={panelId}
      value={useStore(tab)}
      tabs={tabs.map(({ id, ...look }) => ({ value: id, ...look }))}
      onChange={tab.set}
    />
  );
}

function OtherSection({ tab, follow }: Pick<MeetingLayoutProps, 'follow'> & { tab: MeetingTab }) {
  const { tab: openTab } = useMeetingDesk();
  const showTranscript = useCallback(() => openTab.set('transcript'), [openTab]);

  switch (tab) {
    case 'transcript':
      return null;
    case 'summary':
      return <SummaryPanel layout="phone" />;
    case 'chat':
      return <ChatPanel />;
    case 'notes':
      return <NotesPanel layout="phone" />;
    case 'info':
      return (
        <>
          <InfoPanel />
          <InfoActions />
        </>
      );
    case 'important':
      return (
        <>
          <ImportantPanel layout="phone" follow={follow} showTranscript={showTranscript} />
          <DocumentsPanel layout="phone" />
        </>
      );
    case 'participants':
      return <ParticipantsPanel layout="phone" />;
    case 'speakers':
      return <SpeakersPanel layout="phone" />;
  }
}
