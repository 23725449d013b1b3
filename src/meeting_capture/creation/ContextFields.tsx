import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { TextAreaField } from '../../foundation/widgets/fields/TextAreaField';
import type { MeetingContextForm } from '../setup/meetingContext';
import { MeetingSubjectFields } from '../setup/MeetingSubjectFields';
import { createMeetingTexts } from './createMeeting.texts';

type ContextFieldsProps = {
  language: UiLanguage;
  value: MeetingContextForm;
  onChange: (fields: Partial<MeetingContextForm>) => void;
  noteRows?: number;
};

/** What a meeting is about, so that names and terms are recognised. */
export function ContextFields({ language, value, onChange, noteRows = 3 }: ContextFieldsProps) {
  const texts = createMeetingTexts[language];
  return (
    <div className="ContextFields">
      <MeetingSubjectFields
        language={language}
        topicLabel={texts.topicLabel}
        domainLabel={texts.domainLabel}
        value={value}
        onChange={onChange}
      />
      <TextAreaField
        className="ContextFields-note"
        label={
          <>
            {texts.narrativeLabel}{' '}
            <span className="ContextFields-optional">({texts.narrativeOptional})</span>
          </>
        }
        placeholder={texts.narrativePlaceholder}
        rows={noteRows}
        value={value.note}
        onChange={({ target }) => onChange({ note: target.value })}
      />
    </div>
  );
}
