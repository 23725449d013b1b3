import './meetingPanels.css';
import { useStore } from '../../foundation/stores/Store';
import { Spinner } from '../../foundation/widgets/Spinner';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** Tells why a panel is empty, once the meeting has been read. */
export function EmptyPanel({ children }: { children: string }) {
  const { isLoading, problems } = useMeetingDesk();
  const isFirstLoad = useStore(isLoading);
  const hasFailed = useStore(problems, ({ load }) => load !== null);
  if (isFirstLoad) return <Spinner />;
  // Nobody knows what there is, as the banner above tells.
  if (hasFailed) return null;
  return <p className="MeetingPanel-empty">{children}</p>;
}
