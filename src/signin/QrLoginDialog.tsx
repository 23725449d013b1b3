/*
 * Shows how a QR sign-in stands: a spinner with a hint while the other device decides, or a
 * warning with the reason once the attempt has failed. It keeps no state of its own, and its one
 * button and the overlay both end in `onClose`.
 */
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { Button } from '../foundation/widgets/Button';
import { CircleAlert } from '../foundation/widgets/icons';
import { Overlay } from '../foundation/widgets/dialogs/Overlay';
import { Spinner } from '../foundation/widgets/Spinner';
import type { QrLoginState } from './QrLogin';
import { qrLoginDialogTexts } from './QrLoginDialog.texts';

type QrLoginDialogProps = {
  /**
   * With "idle" ruled out, a state that is not "waiting" must be "failed", and so has a `reason`
   * to look up. The caller has to leave the dialog out while idle.
   */
  state: Exclude<QrLoginState, { phase: 'idle' }>;
  onClose: () => void;
};

export function QrLoginDialog({ state, onClose }: QrLoginDialogProps) {
  const texts = qrLoginDialogTexts[useLanguage().language];
  const isWaiting = state.phase === 'waiting';
  return (
    <Overlay className="QrLoginDialog" aria-label={texts.waiting} onClose={onClose}>
      {isWaiting ? (
        <Spinner size={28} />
      ) : (
        <CircleAlert className="QrLoginDialog-failed" size={28} aria-hidden />
      )}
      <div aria-live="polite">
        <p className="QrLoginDialog-title">{isWaiting ? texts.waiting : texts[state.reason]}</p>
        {isWaiting && <p className="QrLoginDialog-hint">{texts.hint}</p>}
      </div>
      <Button className="QrLoginDialog-button" onClick={onClose}>
        {isWaiting ? texts.cancel : texts.close}
      </Button>
    </Overlay>
  );
}
