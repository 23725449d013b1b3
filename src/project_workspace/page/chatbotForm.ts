import { createContext, useContext } from 'react';
import type { ChatbotSetting } from '../../foundation/records/project';
import type { RecordForm } from './useRecordForm';

/** The setting of the project's chat, with nothing missing. */
export type ChatbotForm = { enabled: boolean; title: string; dect: string; default_msg: string };

export const readChatbotSetting = (setting: ChatbotSetting | null | undefined): ChatbotForm => ({
  enabled: setting?.enabled !== false,
  title: setting?.title ?? '',
  dect: setting?.dect ?? '',
  default_msg: setting?.default_msg ?? '',
});

/** Apart from the workspace, so that typing in it draws the settings and the chat alone. */
export const ChatbotFormContext = createContext<RecordForm<ChatbotForm> | null>(null);

/** The chat's setting as it is being edited: the chat on the page shows it before it is saved. */
export function useChatbotForm(): RecordForm<ChatbotForm> {
  const form = useContext(ChatbotFormContext);
  if (!form) throw new Error('useChatbotForm must be used on the page of a project');
  return form;
}
