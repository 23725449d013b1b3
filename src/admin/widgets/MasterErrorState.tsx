/*
 * Shows a message, announced to screen readers as an alert, with a button to try again.
 */
import { Button } from '../../foundation/widgets/Button';
import { RefreshCw } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';

/**
 * The message is shown as it stands, so an error key has to become a text before it gets here.
 */
type MasterErrorStateProps = { message: string; busy?: boolean; onRetry: () => void };

/** In place of something that could not be loaded at all. */
export function MasterErrorState({ message, busy, onRetry }: MasterErrorStateProps) {
  const { texts } = useMasterTexts();
  return (
    <div className="MasterErrorState" role="alert">
      <p className="MasterErrorState-message">{message}</p>
      <Button icon={RefreshCw} busy={busy} onClick={onRetry}>
        {texts.common.retry}
      </Button>
    </div>
  );
}
