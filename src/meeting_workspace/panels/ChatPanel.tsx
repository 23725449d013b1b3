import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { MeetingChatPanel } from '../chat/MeetingChatPanel';
import { useMeetingDesk } from '../desk/useMeetingDesk';

export function ChatPanel() {
  const { conversation, sendMeetingChat } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <MeetingChatPanel language={language} conversation={conversation} onSend={sendMeetingChat} />
  );
}
