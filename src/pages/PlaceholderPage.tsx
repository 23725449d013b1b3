import { useLanguage } from '../foundation/language/LanguageProvider';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import { pageTexts } from './pageTexts';

/** Stands for a screen that is still to come; whoever has its link may see it. */
export default function PlaceholderPage() {
  const { language } = useLanguage();
  useAppShellConfig({ title: 'Velmio', backHref: '/dashboard' });
  return <p className="PageMessage">{pageTexts[language].notReady}</p>;
}
