import './meetingPanels.css';
import { useStore } from '../../foundation/stores/Store';
import { Spinner } from '../../foundation/widgets/Spinner';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** Tells why a panel is empty, once the meeting has been read. */
export function EmptyPanel({ children }: { children: string }) {
  const isLoading = useStore(useMeetingDesk().isLoading);
  return isLoading ? <Spinner /> : <p className="MeetingPanel-empty">{children}</p>;
}
