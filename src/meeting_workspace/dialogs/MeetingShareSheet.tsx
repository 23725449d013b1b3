import './meetingShare.css';
import { useState } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { QrImage } from '../../foundation/qr/QrImage';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Check, Copy, QrCode, Share2, UserPlus } from '../../foundation/widgets/icons';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import { Notice } from '../../foundation/widgets/Notice';
import { Spinner } from '../../foundation/widgets/Spinner';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { meetingShareCopy } from './MeetingShareSheet.texts';

type MeetingShareSheetProps = {
  language: UiLanguage;
  enabled: boolean;
  /** Empty while there is no link. */
  shareUrl: string;
  /** Sharing is being turned on or off. */
  updating: boolean;
  /** True for a moment after the link was copied. */
  copied: boolean;
  error: string;
  onClose: () => void;
  onEnable: () => void;
  onDisable: () => void;
  onCopy: () => void;
};

/** Lets people from outside the project follow a running meeting. */
export function MeetingShareSheet(props: MeetingShareSheetProps) {
  const { language, enabled, updating, error, onClose, onDisable } = props;
  const copy = meetingShareCopy[language];
  const link = enabled ? props.shareUrl : '';
  return (
    <DialogCard
      className="MeetingShare"
      full="768"
      title={copy.title}
      closeLabel={kitTexts(language).close}
      busy={updating}
      onClose={onClose}
      footer={
        <>
          {error && <Notice tone="error">{error}</Notice>}
          {enabled && (
            <Button disabled={updating} onClick={onDisable}>
              {copy.disable}
            </Button>
          )}
          <MainButton {...props} link={link} />
        </>
      }
    >
      <div>
        <h3 className="MeetingShare-heading">{copy.heading}</h3>
        <p className="MeetingShare-text">{copy.description}</p>
      </div>
      <div className="MeetingShare-columns">
        <div className="MeetingShare-words">
          <output className="MeetingShare-status" data-on={enabled || undefined}>
            <b>{enabled ? copy.enabled : copy.disabled}</b>
            <span className="MeetingShare-text">
              {enabled ? copy.enabledHint : copy.disabledHint}
            </span>
          </output>
          <div className="MeetingShare-approval">
            <UserPlus size={18} aria-hidden />
            <div>
              <b>{copy.approvalTitle}</b>
              <p className="MeetingShare-text">{copy.approvalHint}</p>
            </div>
          </div>
          {link && (
            <TextField
              label={copy.shareLink}
              hint={copy.linkHint}
              readOnly
              value={link}
              onFocus={({ currentTarget }) => currentTarget.select()}
            />
          )}
        </div>
        <ShareCode language={language} link={link} isWaiting={enabled && !link} />
      </div>
    </DialogCard>
  );
}

function MainButton({
  language,
  enabled,
  updating,
  copied,
  onEnable,
  onCopy,
  link,
}: MeetingShareSheetProps & { link: string }) {
  const copy = meetingShareCopy[language];
  const isCopied = copied && link !== '';
  const look = !enabled
    ? { icon: Share2, label: copy.enable }
    : isCopied
      ? { icon: Check, label: copy.copied }
      : { icon: Copy, label: link ? copy.copy : copy.preparing };
  return (
    <Button
      variant="primary"
      className="MeetingShare-main"
      icon={look.icon}
      busy={updating || (enabled && !link)}
      onClick={enabled ? onCopy : onEnable}
    >
      {look.label}
    </Button>
  );
}

type ShareCodeProps = { language: UiLanguage; link: string; isWaiting: boolean };

/** Takes the same room with and without a code, so that nothing moves when the code comes. */
function ShareCode({ language, link, isWaiting }: ShareCodeProps) {
  const copy = meetingShareCopy[language];
  const [linkWithoutCode, setLinkWithoutCode] = useState('');
  if (link && link !== linkWithoutCode) {
    return (
      <section className="MeetingShare-code">
        <h4 className="MeetingShare-codeTitle">{copy.qrTitle}</h4>
        <QrImage
          text={link}
          label={copy.qrAlt}
          size={184}
          onFailure={() => setLinkWithoutCode(link)}
        />
        <p className="MeetingShare-text">{copy.qrHint}</p>
      </section>
    );
  }
  return (
    <div className="MeetingShare-code" data-empty>
      {isWaiting ? (
        <output className="MeetingShare-text">
          <Spinner /> {copy.preparing}
        </output>
      ) : (
        <QrCode size={48} aria-hidden />
      )}
    </div>
  );
}
