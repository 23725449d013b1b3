import { useState } from 'react';
import { detailText } from '../../foundation/api/failures';
import { WriteInDoubt } from '../../foundation/api/writeOrFind';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { QrImage } from '../../foundation/qr/QrImage';
import type { PresentationItem } from '../../foundation/records/presentation';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { Check, Copy, LockKeyhole } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { shareDeck, stopSharingDeck } from './deckRequests';
import { presentationShareTexts } from './PresentationShareDialog.texts';
import { presentationShareUrl } from './presentationShareUrl';
import { presentationTexts } from './presentations.texts';

type PresentationShareDialogProps = {
  item: PresentationItem;
  projectId: string;
  language: UiLanguage;
  isLinkCopied: boolean;
  onCopyLink: (item: PresentationItem) => void;
  onClose: () => void;
};

/** Opens a deck to everybody who has its link. */
export function PresentationShareDialog({
  item,
  projectId,
  language,
  isLinkCopied,
  onCopyLink,
  onClose,
}: PresentationShareDialogProps) {
  const common = presentationTexts[language];
  const texts = presentationShareTexts[language];
  const [password, setPassword] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const [error, setError] = useState('');
  const link = presentationShareUrl(item);

  async function change(send: () => Promise<unknown>) {
    setIsBusy(true);
    setError('');
    try {
      await send();
    } catch (failure) {
      const fallback = failure instanceof WriteInDoubt ? texts.shareUnsure : texts.shareFailed;
      setError(detailText(failure, fallback));
    }
    setIsBusy(false);
  }

  const enablePresentationShare = () =>
    change(async () => {
      await shareDeck(projectId, item, password);
      setPassword('');
    });
  const disablePresentationShare = () => change(() => stopSharingDeck(projectId, item.id));

  return (
    <DraftCard
      className="DeckShare"
      title={texts.shareTitle}
      subtitle={texts.shareDesc}
      closeLabel={common.close}
      aboveKeyboard
      busy={isBusy}
      isWritten={password !== ''}
      onClose={onClose}
      onSubmit={() => void enablePresentationShare()}
      footer={
        <>
          {item.share_enabled && (
            <Button disabled={isBusy} onClick={() => void disablePresentationShare()}>
              {texts.disableShare}
            </Button>
          )}
          <Button variant="primary" type="submit" busy={isBusy}>
            {item.share_enabled ? texts.updateShare : texts.enableShare}
          </Button>
        </>
      }
    >
      <TextField
        type="password"
        autoComplete="new-password"
        label={texts.password}
        hint={texts.passwordHint}
        end={<LockKeyhole size={16} aria-hidden />}
        value={password}
        readOnly={isBusy}
        onChange={({ currentTarget }) => setPassword(currentTarget.value)}
      />
      {link ? (
        <div className="DeckShare-link">
          <div className="DeckShare-lines">
            <span className="DeckShare-address Truncate" title={link}>
              {link}
            </span>
            {item.share_password_enabled && (
              <span className="DeckShare-protected">
                <LockKeyhole size={14} aria-hidden />
                {texts.password}
              </span>
            )}
          </div>
          <QrImage text={link} label={texts.qrCode} size={112} />
          <Button icon={isLinkCopied ? Check : Copy} onClick={() => onCopyLink(item)}>
            {isLinkCopied ? common.copied : common.copyLink}
          </Button>
        </div>
      ) : (
        <p className="DeckShare-none">{texts.linkUnavailable}</p>
      )}
      {error && <Notice tone="error">{error}</Notice>}
    </DraftCard>
  );
}
