import { useStore } from '../../foundation/stores/Store';
import { Toast } from '../../foundation/widgets/Toast';
import type { Notices } from './Notices';

export function NoticeToasts({ notices }: { notices: Notices }) {
  const { success, warning } = useStore(notices);
  return (
    <>
      {success && <Toast tone="success">{success}</Toast>}
      {warning && <Toast tone="warning">{warning}</Toast>}
    </>
  );
}
