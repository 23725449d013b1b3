/**
 * Describes one help question; `icon` picks its look in FaqSearch.
 */
export type FaqIcon = 'project' | 'meeting' | 'knowledge' | 'chat' | 'workflow';

export type FaqItem = {
  icon: FaqIcon;
  category: string;
  question: string;
  /** Markdown. */
  answer: string;
};
