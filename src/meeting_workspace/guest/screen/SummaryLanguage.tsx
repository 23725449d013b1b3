import { SummaryLanguageSelect } from '../../../meeting_capture/setup/SummaryLanguageSelect';
import { useGuest, useGuestMeeting, useGuestTexts } from './useGuest';

/** In which language the guest reads summaries, during this visit. */
export function SummaryLanguage() {
  const { meeting } = useGuest();
  const { language, texts } = useGuestTexts();
  const summaryLanguage = useGuestMeeting(({ settings }) => settings.summaryLanguage);
  return (
    <div className="GuestSettings-summary">
      <p className="GuestSettings-title">{texts.summaryLanguage}</p>
      <p className="GuestSettings-hint">{texts.summaryLanguageHint}</p>
      <SummaryLanguageSelect
        language={language}
        title={texts.summaryLanguage}
        value={summaryLanguage}
        onChange={(code) => meeting.setSettings({ summaryLanguage: code })}
      />
    </div>
  );
}
