import { useSyncExternalStore } from 'react';
import { Toast } from '../../foundation/widgets/Toast';
import type { Notices } from './Notices';

export function NoticeToasts({ notices }: { notices: Notices }) {
  const { success, warning } = useSyncExternalStore(notices.subscribe, notices.getSnapshot);
  return (
    <>
      {success && <Toast tone="success">{success}</Toast>}
      {warning && <Toast tone="warning">{warning}</Toast>}
    </>
  );
}
