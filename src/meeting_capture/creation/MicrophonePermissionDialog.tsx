import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Mic } from '../../foundation/widgets/icons';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import { Notice } from '../../foundation/widgets/Notice';
import type { MicrophonePermissionPrompt } from './MeetingCreation';
import { microphonePermissionTexts } from './MicrophonePermissionDialog.texts';

type MicrophonePermissionDialogProps = Omit<MicrophonePermissionPrompt, 'open'> & {
  language: UiLanguage;
  onCancel: () => void;
  onAllow: () => void;
};

/** Says why the microphone is needed before the browser asks, and what to do when it was refused. */
export function MicrophonePermissionDialog({
  language,
  permissionState,
  requesting,
  error,
  onCancel,
  onAllow,
}: MicrophonePermissionDialogProps) {
  const texts = microphonePermissionTexts[language];
  const hasFailed = permissionState === 'denied' || error !== '';
  return (
    <DialogCard
      className="MicrophoneCard"
      level="nested"
      badge={
        <span className="IconTile" data-size="large" data-hue="blue">
          <Mic size={22} aria-hidden />
        </span>
      }
      title={texts.title}
      busy={requesting}
      onClose={onCancel}
      footer={
        <>
          <Button disabled={requesting} onClick={onCancel}>
            {kitTexts(language).cancel}
          </Button>
          <Button variant="primary" busy={requesting} onClick={onAllow}>
            {hasFailed ? texts.retry : texts.allow}
          </Button>
        </>
      }
    >
      <p>{hasFailed ? texts.blocked : texts.explain}</p>
      {error && <Notice tone="error">{error}</Notice>}
    </DialogCard>
  );
}
