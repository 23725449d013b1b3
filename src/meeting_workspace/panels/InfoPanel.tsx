import '../../styles/meetingPanels.css';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { meetingInfoRows } from '../desk/shownValues';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** The plain facts of a meeting. */
export function InfoPanel() {
  const desk = useMeetingDesk();
  const { language } = useLanguage();
  const recording = useStore(desk.record);
  const facts = useStore(desk.facts);
  const elapsedSeconds = useStore(desk.elapsedSeconds);
  if (!recording) return null;
  const rows = meetingInfoRows(recording, { facts, elapsedSeconds, language });
  return (
    <dl className="MeetingInfo">
      {rows.map(({ icon: Icon, label, value }) => (
        <div key={label} className="MeetingInfo-row">
          <Icon size={16} aria-hidden />
          <dt>{label}</dt>
          <dd className="MeetingInfo-value" title={value}>
            {value}
          </dd>
        </div>
      ))}
    </dl>
  );
}
