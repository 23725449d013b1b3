import { Button } from '../../foundation/widgets/Button';
import { RefreshCw } from '../../foundation/widgets/icons';
import { Spinner } from '../../foundation/widgets/Spinner';
import type { QrApprovalState } from './QrApproval';
import type { qrApprovalTexts } from './QrLoginApprovalPanel.texts';

type QrCodeViewProps = Pick<QrApprovalState, 'image' | 'secondsLeft' | 'hasFailed'> & {
  texts: (typeof qrApprovalTexts)['en'];
  onRegenerate: () => void;
};

export function QrCodeView({
  texts,
  image,
  secondsLeft,
  hasFailed,
  onRegenerate,
}: QrCodeViewProps) {
  return (
    <>
      <div className="QrApproval-code" data-expired={secondsLeft === 0 || undefined}>
        {image ? <img src={image} alt="" width={240} height={240} /> : <Spinner size={28} />}
      </div>
      {hasFailed ? (
        <p className="QrApproval-status" role="alert">
          {texts.error}
        </p>
      ) : (
        // The line keeps its room while the first code is on its way.
        <p className="QrApproval-status">{image ? texts.expiresIn(secondsLeft) : '\u00a0'}</p>
      )}
      <Button variant="ghost" icon={RefreshCw} onClick={onRegenerate}>
        {texts.regenerate}
      </Button>
      <p className="QrApproval-hint">{texts.hint}</p>
    </>
  );
}
