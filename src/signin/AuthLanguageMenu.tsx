import { LanguageFlag } from '../foundation/ui_language/LanguageFlag';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { IconButton } from '../foundation/widgets/IconButton';
import { Languages } from '../foundation/widgets/icons';
import { Menu } from '../foundation/widgets/pickers/Menu';

export function AuthLanguageMenu() {
  const { language, setLanguage, messages, supportedLanguages } = useLanguage();
  const { languageLabel, languageOptions } = messages.common;
  return (
    <Menu
      label={languageLabel}
      items={supportedLanguages.map((option) => ({
        label: languageOptions[option],
        picture: <LanguageFlag language={option} />,
        checked: option === language,
        onSelect: () => setLanguage(option),
      }))}
      button={(props) => <IconButton {...props} icon={Languages} label={languageLabel} />}
    />
  );
}
