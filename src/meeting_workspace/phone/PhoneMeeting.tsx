import { useId, useLayoutEffect, useState } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Ellipsis } from '../../foundation/widgets/icons';
import { Tabs } from '../../foundation/widgets/Tabs';
import { type MeetingTab, phoneMeetingTabs } from '../desk/shownValues';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingBanners } from '../dialogs/MeetingBanners';
import { ReadAloudPlayer } from '../live/ReadAloudPlayer';
import type { MeetingLayoutProps } from '../panels/layoutProps';
import { isFiltering } from '../transcript/Transcript';
import { AboveKeyboard } from './AboveKeyboard';
import { MeetingControls } from './MeetingControls';
import { MeetingOptionsDrawer } from './MeetingOptionsDrawer';
import { phoneMeetingTexts } from './phoneMeeting.texts';
import { PhonePanel } from './PhonePanel';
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
        order={order}
        follow={follow}
        isSearchShown={isSearchShown}
      />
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
