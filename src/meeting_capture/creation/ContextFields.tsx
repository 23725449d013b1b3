import type { UiLanguage } from '../../foundation/language/uiLanguage';
import { SelectField } from '../../foundation/widgets/SelectField';
import { TextAreaField } from '../../foundation/widgets/TextAreaField';
import {
  type MeetingContextForm,
  meetingDomainLabel,
  meetingDomains,
  meetingTopicLabel,
  meetingTopics,
} from '../meetingContext';
import { createMeetingTexts } from './createMeeting.texts';

type ContextFieldsProps = {
  language: UiLanguage;
  value: MeetingContextForm;
  onChange: (fields: Partial<MeetingContextForm>) => void;
};

/** What a meeting is about, so that names and terms are recognised. */
export function ContextFields({ language, value, onChange }: ContextFieldsProps) {
  const texts = createMeetingTexts[language];
  return (
    <div className="ContextFields">
      <SelectField
        label={texts.topicLabel}
        value={value.topic}
        onChange={({ target }) => onChange({ topic: meetingTopics[target.selectedIndex] })}
      >
        {meetingTopics.map((topic) => (
          <option key={topic} value={topic}>
            {meetingTopicLabel(topic, language)}
          </option>
        ))}
      </SelectField>
      <SelectField
        label={texts.domainLabel}
        value={value.domain}
        onChange={({ target }) => onChange({ domain: meetingDomains[target.selectedIndex] })}
      >
        {meetingDomains.map((domain) => (
          <option key={domain} value={domain}>
            {meetingDomainLabel(domain, language)}
          </option>
        ))}
      </SelectField>
      <TextAreaField
        className="ContextFields-note"
        label={
          <>
            {texts.narrativeLabel}{' '}
            <span className="ContextFields-optional">({texts.narrativeOptional})</span>
          </>
        }
        placeholder={texts.narrativePlaceholder}
        rows={3}
        value={value.note}
        onChange={({ target }) => onChange({ note: target.value })}
      />
    </div>
  );
}
