/*
 * Shows one access request as a list row: who asks, what for, how it stands and when it was made.
 * The request alone decides what is drawn, and the row keeps no state of its own. While the
 * request is pending, two buttons hand the decision to the parent's callbacks, and the parent's
 * busy flag disables both at once.
 */
import type { AccessRequest } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { KeyRound } from '../../foundation/widgets/icons';
import { formatMasterDateTime } from '../format/masterFormats';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterBadge, type MasterTone } from '../widgets/MasterBadge';

type RequestRowProps = {
  request: AccessRequest;
  busy: boolean;
  /**
   * Neither callback is given the request, so the parent has to bind each row's callbacks to its
   * own request.
   */
  onApprove: () => void;
  onReject: () => void;
};

/**
 * The record type demands a tone for each status, so a status added to AccessRequest fails to
 * compile until it has one here.
 */
const tones: Record<AccessRequest['status'], MasterTone> = {
  pending: 'amber',
  approved: 'green',
  rejected: 'slate',
};

export function RequestRow({ request, busy, onApprove, onReject }: RequestRowProps) {
  const { language, texts } = useMasterTexts();
  const { types, statuses, approve, reject } = texts.requests;
  // An empty name gives way to the email as the title; the email also describes both buttons,
  // which otherwise read alike in every row.
  const { name, email, type, status } = request;
  return (
    <li className="ConsoleRow RequestRow" aria-label={email}>
      <span className="IconTile" data-hue="blue">
        <KeyRound size={16} aria-hidden />
      </span>
      <div className="ConsoleRow-lines">
        <p className="ConsoleRow-title Truncate">{name || email}</p>
        <div className="ConsoleRow-pills">
          <span className="ConsoleRow-text Truncate">{email}</span>
          <MasterBadge tone="blue">
            {type === 'password_reset' ? types.password_reset : type}
          </MasterBadge>
          <MasterBadge tone={tones[status]}>{statuses[status]}</MasterBadge>
        </div>
      </div>
      <time className="ConsoleRow-time">{formatMasterDateTime(request.created_at, language)}</time>
      <div className="ConsoleRow-actions">
        {status === 'pending' && (
          <>
            <Button
              size="small"
              variant="primary"
              aria-description={email}
              disabled={busy}
              onClick={onApprove}
            >
              {approve}
            </Button>
            <Button size="small" aria-description={email} disabled={busy} onClick={onReject}>
              {reject}
            </Button>
          </>
        )}
      </div>
    </li>
  );
}
