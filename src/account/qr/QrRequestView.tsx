import { Button } from '../../foundation/widgets/Button';
import { MonitorSmartphone, TriangleAlert } from '../../foundation/widgets/icons';
import type { QrApprovalState, QrLoginDecision, QrLoginPendingRequest } from './QrApproval';
import type { qrApprovalTexts } from './QrLoginApprovalPanel.texts';

type QrRequestViewProps = {
  texts: (typeof qrApprovalTexts)['en'];
  request: QrLoginPendingRequest;
  decision: QrApprovalState['decision'];
  onDecide: (decision: QrLoginDecision) => void;
};

export function QrRequestView({ texts, request, decision, onDecide }: QrRequestViewProps) {
  const isDecided = decision === 'sending' || decision === 'settled';
  return (
    <>
      <span className="IconTile QrApproval-icon" data-hue="blue">
        <MonitorSmartphone size={24} aria-hidden />
      </span>
      <h2 className="QrApproval-title">{texts.requestTitle}</h2>
      <dl className="QrApproval-facts">
        <div>
          <dt>{texts.device}</dt>
          <dd>{request.device || '-'}</dd>
        </div>
        <div>
          <dt>{texts.ip}</dt>
          <dd>{request.ip_address || '-'}</dd>
        </div>
      </dl>
      <p className="QrApproval-warning">
        <TriangleAlert size={18} aria-hidden />
        {texts.warning}
      </p>
      {decision === 'failed' && (
        <p className="QrApproval-status" role="alert">
          {texts.decisionError}
        </p>
      )}
      <div className="QrApproval-buttons">
        <Button disabled={isDecided} onClick={() => onDecide('reject')}>
          {texts.reject}
        </Button>
        <Button variant="primary" disabled={isDecided} onClick={() => onDecide('approve')}>
          {texts.allow}
        </Button>
      </div>
    </>
  );
}
