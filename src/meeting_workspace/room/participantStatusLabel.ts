import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingParticipant } from '../../foundation/records/meeting';

const en = {
  pending: 'Pending',
  rejected: 'Rejected',
  online: 'Online',
  connecting: 'Connecting…',
  left: 'Left',
};

const texts: Texts<typeof en> = {
  en,
  ja: {
    pending: '承認待ち',
    rejected: '拒否済み',
    online: 'オンライン',
    connecting: '接続中…',
    left: '退出済み',
  },
  vi: {
    pending: 'Chờ duyệt',
    rejected: 'Đã từ chối',
    online: 'Đang online',
    connecting: 'Đang kết nối…',
    left: 'Đã rời khỏi',
  },
};

type Presence = Pick<MeetingParticipant, 'status' | 'connected' | 'last_seen_at'>;

function presenceOf({ status, connected, last_seen_at: lastSeenAt }: Presence): keyof typeof en {
  if (status !== 'accepted') return status;
  if (connected) return 'online';
  return lastSeenAt ? 'left' : 'connecting';
}

/** Whether somebody is in the room of a running meeting. */
export const participantStatusLabel = (participant: Presence, language: UiLanguage): string =>
  texts[language][presenceOf(participant)];
