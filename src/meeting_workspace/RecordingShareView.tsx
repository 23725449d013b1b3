import './guest/screen/guest.css';
import { Suspense, useEffect, useMemo, useState } from 'react';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { useKeepAwake } from '../foundation/phone/useKeepAwake';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { useStore } from '../foundation/stores/Store';
import { loadSpeechLetters } from '../foundation/styles/firstLetters';
import { whenIdle } from '../foundation/whenIdle';
import { ErrorBoundary } from '../foundation/widgets/ErrorBoundary';
import { preloadable } from '../foundation/widgets/preloadable';
import { Spinner } from '../foundation/widgets/Spinner';
import { isPhoneWide, useIsPhone } from '../foundation/widgets/useIsPhone';
import { MeetingConversation } from './chat/MeetingConversation';
import { useLife } from './desk/useLife';
import { FollowScroll } from './follow/FollowScroll';
import { GuestMeeting } from './guest/GuestMeeting';
import { GuestGate } from './guest/screen/GuestGate';
import { GuestHeader } from './guest/screen/GuestHeader';
import { GuestReading } from './guest/screen/GuestReading';
import { ShareSettingsDialog } from './guest/screen/ShareSettingsDialog';
import { GuestContext } from './guest/screen/useGuest';
import { RecordingThemeRoot } from './look/RecordingThemeRoot';
import { TranscriptDisplayDialog } from './look/TranscriptDisplayDialog';
import { useRecordingTheme } from './look/useRecordingTheme';
import { useTranscriptOrder } from './look/useTranscriptOrder';

const GuestPhone = preloadable(async () => (await import('./guest/screen/GuestPhone')).GuestPhone);
/** Loaded on demand: it brings the docking kit along, which phones never need. */
const GuestDesktop = preloadable(
  async () => (await import('./guest/screen/GuestDesktop')).GuestDesktop,
);

/** A shared meeting, for whoever has its link. */
export const RecordingShareView = ({ token }: { token: string }) => (
  // Without the key, the state of one meeting would show up in the next one's.
  <SharedMeeting key={token} token={token} />
);

function SharedMeeting({ token }: { token: string }) {
  const { language } = useLanguage();
  const { theme, toggleTheme } = useRecordingTheme();
  const { order, setOrder } = useTranscriptOrder();
  const isPhone = useIsPhone();
  const [held] = useState(() => {
    const meeting = new GuestMeeting({ token, language });
    return {
      token,
      meeting,
      reading: new GuestReading(meeting, token),
      conversation: new MeetingConversation(),
      follow: new FollowScroll(),
    };
  });
  const { meeting } = held;
  const [dialog, openDialog] = useState<'display' | 'share' | null>(null);
  const guest = useMemo(
    () => ({
      ...held,
      order,
      openDisplaySettings: () => openDialog('display'),
      openShareSettings: () => openDialog('share'),
    }),
    [held, order],
  );
  const stage = useStore(meeting, (snapshot) => snapshot.stage);
  useLife(meeting);
  useEffect(() => meeting.setLanguage(language), [meeting, language]);
  useKeepAwake(useStore(meeting, ({ isFollowing }) => isFollowing));
  useAppShellConfig({ title: 'Meeting', backHref: '/dashboard', navItems: [] });
  useEffect(
    () =>
      whenIdle(() => {
        // Comes while the guest is joining, so that they don't wait for it once let in.
        const layout = isPhoneWide() ? GuestPhone : GuestDesktop;
        layout.preload().catch(() => undefined);
        loadSpeechLetters();
      }),
    [],
  );

  const closeDialog = () => openDialog(null);
  const loading = (
    <div className="GuestLoading">
      <Spinner size={28} />
    </div>
  );
  return (
    <GuestContext value={guest}>
      <RecordingThemeRoot theme={theme} className="recording-page-shell">
        {stage === 'loading' && loading}
        {stage === 'accepted' && (
          <Suspense fallback={loading}>
            {/* When a tablet is turned, the code of its other layout may not come. */}
            <ErrorBoundary
              address={isPhone ? 'phone' : 'desktop'}
              fallback={isPhone ? <GuestDesktop /> : <GuestPhone />}
            >
              {isPhone ? <GuestPhone /> : <GuestDesktop />}
            </ErrorBoundary>
          </Suspense>
        )}
        {stage !== 'loading' && stage !== 'accepted' && (
          <div className="GuestPage">
            <GuestHeader hasDock={false} />
            <GuestGate />
          </div>
        )}
        {dialog === 'share' && stage === 'accepted' && (
          <ShareSettingsDialog onClose={closeDialog} />
        )}
        {dialog === 'display' && (
          <TranscriptDisplayDialog
            language={language}
            theme={theme}
            onToggleTheme={toggleTheme}
            transcriptOrder={order}
            onTranscriptOrderChange={setOrder}
            onClose={closeDialog}
          />
        )}
      </RecordingThemeRoot>
    </GuestContext>
  );
}
