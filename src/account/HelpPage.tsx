/*
 * Shows the help page with two tabs, the support chat and the list of questions, below a heading
 * with a way back. The state of both tabs is held here, by useHelpChat and useFaqSearch, and
 * handed to the view that is shown, so it outlasts a change of tab although the other view is
 * unmounted. A topic in the address decides which tab comes first.
 */
import { useEffect, useId, useState } from 'react';
import { useLocation } from 'react-router';
import './help/help.css';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { profileHref } from '../foundation/navigation/routes';
import { useRouter } from '../foundation/navigation/useRouter';
import { useAuth } from '../foundation/session/useAuth';
import { mobileShell } from '../foundation/shell/navItems';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { IconButton } from '../foundation/widgets/IconButton';
import { ArrowLeft, CircleQuestionMark, MessageCircle } from '../foundation/widgets/icons';
import { Tabs } from '../foundation/widgets/Tabs';
import { AccountPage } from './frame/AccountPage';
import { FaqSearch } from './help/FaqSearch';
import { helpTexts } from './help/help.texts';
import { SupportChat } from './help/SupportChat';
import { readFaqTopic, useFaqSearch } from './help/useFaqSearch';
import { useHelpChat } from './help/useHelpChat';

type HelpTab = 'support' | 'faq';

/** Answers on how to use the product: from the assistant, or from a list. */
export function HelpPage() {
  const { language } = useLanguage();
  const { requireAuth } = useAuth();
  const router = useRouter();
  useEffect(requireAuth, [requireAuth]);
  useAppShellConfig(mobileShell(language));

  const { search } = useLocation();
  // Read once, on the first render: a later change of the query leaves the topic as it is for as
  // long as the page stays mounted.
  const [topic] = useState(() => readFaqTopic(search));
  const chat = useHelpChat(language);
  const faq = useFaqSearch(language, topic);
  // The tab is stored with the language it was chosen in, so that a change of language shows as a
  // difference between the two. The check below then sets the state during the render, and React
  // renders again at once; as the new language is stored with it, the check fails the second time
  // and there is no loop. With a topic, a user on the support tab is moved to the questions;
  // without one the tab stays.
  const [{ tab, chosenIn }, setChoice] = useState<{ tab: HelpTab; chosenIn: string }>({
    tab: topic ? 'faq' : 'support',
    chosenIn: language,
  });
  // The answer that the address asks for comes up again in the new language.
  if (chosenIn !== language) setChoice({ tab: topic ? 'faq' : tab, chosenIn: language });

  const texts = helpTexts[language];
  const panelId = useId();
  return (
    <AccountPage
      className={`HelpPage HelpPage-${tab}`}
      title={texts.title}
      text={texts.subtitle}
      back={
        <IconButton
          icon={ArrowLeft}
          label={texts.back}
          onClick={() => router.back(profileHref())}
        />
      }
    >
      <Tabs
        label={texts.title}
        value={tab}
        panelId={panelId}
        tabs={[
          { value: 'support', label: texts.supportTab, icon: MessageCircle },
          { value: 'faq', label: texts.faqTab, icon: CircleQuestionMark },
        ]}
        onChange={(next) => setChoice({ tab: next, chosenIn: language })}
      />
      <div id={panelId} className="HelpPage-panel" role="tabpanel">
        {tab === 'support' ? (
          <SupportChat language={language} chat={chat} />
        ) : (
          <FaqSearch language={language} faq={faq} />
        )}
      </div>
    </AccountPage>
  );
}
