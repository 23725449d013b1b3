import '../setup/setupCards.css';
import './meetingCreation.css';
import type { ReactNode } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { TranslationMode } from '../../foundation/records/meetingSettings';
import { FileText, Globe, type Icon, Languages, ScrollText } from '../../foundation/widgets/icons';
import { meetingOverviewTexts } from './MeetingOverview.texts';
import { followInterfaceLanguageLabel } from '../setup/SummaryLanguageSelect';
import { translationFieldsTexts } from './TranslationFields.texts';

type MeetingOverviewProps = {
  language: UiLanguage;
  name: string;
  speechLanguages: readonly string[];
  translation: TranslationMode | 'off';
  /** A language code, or "ui" for the interface language of each reader. */
  summaryLanguage: string;
  /** What else a form decides: more `OverviewRow`s. */
  children?: ReactNode;
};

/** What was chosen, at a glance before the last press. */
export function MeetingOverview({
  language,
  name,
  speechLanguages,
  translation,
  summaryLanguage,
  children,
}: MeetingOverviewProps) {
  const texts = meetingOverviewTexts[language];
  const modes = translationFieldsTexts[language];
  const codes = speechLanguages.map((code) => code.toUpperCase()).join(' · ');
  const translations = { off: texts.off, one_way: modes.oneWay, two_way: modes.twoWay };
  const summary =
    summaryLanguage === 'ui'
      ? followInterfaceLanguageLabel(language)
      : summaryLanguage.toUpperCase();
  return (
    <section className="SetupCard">
      <h4 className="SetupCard-title">{texts.title}</h4>
      <dl className="MeetingOverview-rows">
        <OverviewRow icon={FileText} label={texts.name} value={name} />
        <OverviewRow icon={Globe} label={texts.languages} value={codes || texts.none} />
        <OverviewRow icon={Languages} label={texts.translation} value={translations[translation]} />
        <OverviewRow icon={ScrollText} label={texts.summary} value={summary} />
        {children}
      </dl>
    </section>
  );
}

type OverviewRowProps = { icon: Icon; label: string; value: ReactNode };

export function OverviewRow({ icon: IconShape, label, value }: OverviewRowProps) {
  return (
    <div className="MeetingOverview-row">
      <IconShape size={16} aria-hidden />
      <dt>{label}</dt>
      <dd className="MeetingOverview-value">{value}</dd>
    </div>
  );
}
