import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { useRunningControls } from './useRunningControls';

/** The buttons of the lower bar, in words, below the facts of a meeting that the user runs. */
export function InfoActions() {
  const { facts, live } = useMeetingDesk();
  const { canPauseAndStop, canShare, canOpenSettings, canStop } = useStore(facts);
  const isPaused = useStore(live, ({ state }) => state === 'paused');
  const { pause, resume, share, settings, stop } = useRunningControls();
  if (!canPauseAndStop && !canShare) return null;
  return (
    <div className="PhoneMeeting-actions">
      {canPauseAndStop && <ActionButton {...(isPaused ? resume : pause)} />}
      {canShare && <ActionButton {...share} variant="primary" />}
      {canOpenSettings && <ActionButton {...settings} />}
      {canStop && <ActionButton {...stop} variant="stop" />}
    </div>
  );
}

type ActionButtonProps = Parameters<typeof Button>[0] & { label: string };

const ActionButton = ({ label, ...button }: ActionButtonProps) => (
  <Button {...button}>{label}</Button>
);
