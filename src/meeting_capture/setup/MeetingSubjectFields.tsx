import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { SelectField } from '../../foundation/widgets/fields/SelectField';
import {
  type MeetingContextForm,
  meetingDomainLabel,
  meetingDomains,
  meetingTopicLabel,
  meetingTopics,
} from './meetingContext';

type MeetingSubject = Pick<MeetingContextForm, 'topic' | 'domain'>;

type MeetingSubjectFieldsProps = {
  language: UiLanguage;
  topicLabel: string;
  domainLabel: string;
  value: MeetingSubject;
  onChange: (fields: Partial<MeetingSubject>) => void;
  disabled?: boolean;
};

/** What kind of meeting it is, and from what field. */
export function MeetingSubjectFields({
  language,
  topicLabel,
  domainLabel,
  value,
  onChange,
  disabled,
}: MeetingSubjectFieldsProps) {
  return (
    <>
      <SelectField
        label={topicLabel}
        disabled={disabled}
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
        label={domainLabel}
        disabled={disabled}
        value={value.domain}
        onChange={({ target }) => onChange({ domain: meetingDomains[target.selectedIndex] })}
      >
        {meetingDomains.map((domain) => (
          <option key={domain} value={domain}>
            {meetingDomainLabel(domain, language)}
          </option>
        ))}
      </SelectField>
    </>
  );
}
