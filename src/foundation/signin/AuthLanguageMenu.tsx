/*
 * Draws an icon button that opens a menu with one item per supported language, each with its flag
 * and the one in use checked. Choosing an item hands its code to `setLanguage` of the language
 * hook, which also supplies the labels.
 */
import { LanguageFlag } from '../language/LanguageFlag';
import { useLanguage } from '../language/LanguageProvider';
import { IconButton } from '../widgets/IconButton';
import { Languages } from '../widgets/icons';
import { Menu } from '../widgets/Menu';

export function AuthLanguageMenu() {
  const { language, setLanguage, messages, supportedLanguages } = useLanguage();
  const { languageLabel, languageOptions } = messages.common;
  return (
    <Menu
      label={languageLabel}
      closeOnEscape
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
