import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { meetingInfoRows } from '../desk/shownValues';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { MeetingInfo } from './MeetingInfo';

export function InfoPanel() {
  const desk = useMeetingDesk();
  const { language } = useLanguage();
  const recording = useStore(desk.record);
  const facts = useStore(desk.facts);
  const elapsedSeconds = useStore(desk.elapsedSeconds);
  if (!recording) return null;
  return <MeetingInfo rows={meetingInfoRows(recording, { facts, elapsedSeconds, language })} />;
}
