import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { LanguageSelect } from '../../foundation/spoken_languages/LanguageSelect';
import type { OpenProps } from '../../foundation/widgets/useOpen';

const labels: Texts<string> = {
  en: 'Follow interface language',
  ja: 'UI言語に合わせる',
  vi: 'Theo ngôn ngữ giao diện',
};

/** The choice that gives each reader the summaries in the language of their own interface. */
export const followInterfaceLanguageLabel = (language: UiLanguage): string => labels[language];

type SummaryLanguageSelectProps = OpenProps & {
  language: UiLanguage;
  title: string;
  /** A language code, or "ui" for the interface language of each reader. */
  value: string;
  onChange: (code: string) => void;
};

export function SummaryLanguageSelect(props: SummaryLanguageSelectProps) {
  return (
    <LanguageSelect
      {...props}
      specialOptions={[
        {
          value: 'ui',
          label: followInterfaceLanguageLabel(props.language),
          codeLabel: 'UI',
          searchAliases: 'auto interface ui giao dien giao diện mac dinh mặc định',
        },
      ]}
    />
  );
}
