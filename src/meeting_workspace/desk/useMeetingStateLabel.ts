import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { meetingStateLabel } from './meetingStateLabel';
import { useMeetingDesk } from './useMeetingDesk';

/** What the shown meeting is doing, in a word or two. */
export function useMeetingStateLabel(): string {
  const desk = useMeetingDesk();
  const { language } = useLanguage();
  const facts = useStore(desk.facts);
  const recording = useStore(desk.record);
  const state = useStore(desk.live, (live) => live.state);
  const following = useStore(desk.live, (live) => live.following);
  return meetingStateLabel(facts, { recording, live: { state, following }, language });
}
