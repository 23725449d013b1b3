import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { Spinner } from '../foundation/widgets/Spinner';
import { mobileProjectsTexts } from './phone/mobileProjects.texts';

/** Stands in place of the whole home. */
export function HomeSpinner({ language }: { language: UiLanguage }) {
  return (
    <div className="HomeSpinner">
      <Spinner size={28} label={mobileProjectsTexts[language].loading} />
    </div>
  );
}
