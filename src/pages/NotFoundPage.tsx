import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { ButtonLink } from '../foundation/widgets/ButtonLink';
import { pageTexts } from './pageTexts';

export default function NotFoundPage() {
  const texts = pageTexts[useLanguage().language];
  return (
    <div className="PageMessage">
      <h1 className="PageMessage-title">{texts.notFound}</h1>
      <ButtonLink to="/dashboard">{texts.toProjects}</ButtonLink>
    </div>
  );
}
