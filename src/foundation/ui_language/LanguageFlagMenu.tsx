import { LanguageFlag } from './LanguageFlag';
import { useLanguage } from './LanguageProvider';

/** The language switch of the pages that guests open. The style sheet reveals its menu on hover. */
export function LanguageFlagMenu() {
  const { language, setLanguage, messages, supportedLanguages } = useLanguage();
  const { languageLabel, languageOptions } = messages.common;
  return (
    <div className="LanguageFlagMenu">
      <button
        type="button"
        className="LanguageFlagMenu-button"
        aria-label={languageLabel}
        title={languageLabel}
      >
        <LanguageFlag language={language} />
      </button>
      <div className="LanguageFlagMenu-reveal">
        <div className="LanguageFlagMenu-list">
          {supportedLanguages.map((option) => (
            <button
              key={option}
              type="button"
              className="LanguageFlagMenu-option"
              aria-pressed={option === language}
              onClick={() => setLanguage(option)}
            >
              <LanguageFlag language={option} />
              <span>{languageOptions[option]}</span>
              {option === language && <span aria-hidden>✓</span>}
            </button>
          ))}
        </div>
      </div>
    </div>
  );
}
