import { useEffect, useState } from 'react';
import './qrApproval.css';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useStore } from '../../foundation/stores/Store';
import { Panel } from '../../foundation/widgets/Panel';
import { QrApproval, type QrLoginDecision } from './QrApproval';
import { QrCodeView } from './QrCodeView';
import { QrRequestView } from './QrRequestView';
import { qrApprovalTexts } from './QrLoginApprovalPanel.texts';

type QrLoginApprovalPanelProps = {
  language: UiLanguage;
  /** The waiting device has its answer, or is gone. */
  onDecided: () => void;
};

/** The user's sign-in code, and in its place the device that scanned it. */
export function QrLoginApprovalPanel({ language, onDecided }: QrLoginApprovalPanelProps) {
  const [approval] = useState(() => new QrApproval());
  const state = useStore(approval);
  useEffect(() => approval.open(), [approval]);
  const texts = qrApprovalTexts[language];
  const { request } = state;

  async function decide(id: string, decision: QrLoginDecision) {
    if (await approval.decide(id, decision)) onDecided();
  }

  return (
    <Panel className="QrApproval">
      {/* The device comes by itself, so it is read out. */}
      <output className="VisuallyHidden">{request && texts.requestTitle}</output>
      {request ? (
        // A press that began on one device must not end on the next.
        <QrRequestView
          key={request.id}
          texts={texts}
          request={request}
          decision={state.decision}
          onDecide={(decision) => void decide(request.id, decision)}
        />
      ) : (
        <QrCodeView texts={texts} {...state} onRegenerate={approval.regenerate} />
      )}
    </Panel>
  );
}
