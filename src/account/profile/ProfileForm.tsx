import type { ReactNode } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { Button } from '../../foundation/widgets/Button';
import type { Feedback } from './feedback';
import { ProfileFeedback } from './ProfileFeedback';
import { profileTexts } from './profile.texts';

type ProfileFormProps = {
  submitLabel: string;
  submitVariant?: 'primary' | 'stop';
  busy: boolean;
  feedback: Feedback | null;
  onSubmit: () => void;
  children: ReactNode;
};

/** A card of fields that are sent together. */
export function ProfileForm({
  submitLabel,
  submitVariant = 'primary',
  busy,
  feedback,
  onSubmit,
  children,
}: ProfileFormProps) {
  const { language } = useLanguage();
  return (
    <form
      className="Panel"
      // What is missing is told by the form itself, in the language of the app.
      noValidate
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit();
      }}
    >
      <div className="ProfileForm-fields">{children}</div>
      <div className="ProfileForm-footer">
        <Button type="submit" variant={submitVariant} busy={busy}>
          {busy ? profileTexts[language].loading : submitLabel}
        </Button>
        {feedback && (
          <ProfileFeedback tone={feedback.tone} message={feedback.messageIn(language)} />
        )}
      </div>
    </form>
  );
}
