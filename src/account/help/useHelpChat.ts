import { useState } from 'react';
import { useStore } from '../../foundation/stores/Store';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { HelpChat } from './HelpChat';

/** The page's conversation. Another language begins a new one; what the old one still hears is lost. */
export function useHelpChat(language: UiLanguage) {
  const [current, setCurrent] = useState(() => new HelpChat(language));
  const chat = current.language === language ? current : new HelpChat(language);
  if (chat !== current) setCurrent(chat);
  const state = useStore(chat);
  return { ...state, setDraft: chat.setDraft, ask: chat.ask };
}
