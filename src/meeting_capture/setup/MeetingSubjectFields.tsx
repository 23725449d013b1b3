/*
 * Offers a meeting's topic and domain as two lists with translated labels. A choice is read by its
 * position in the list, which gives `onChange` one of the known words instead of any string.
 */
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

/** A word of another version counts as "Other", and can still be changed into it. */
const unknownWord = (word: string, known: readonly string[], label: string) =>
  !known.includes(word) && (
    <option value={word} hidden>
      {label}
    </option>
  );

type MeetingSubjectFieldsProps = {
  language: UiLanguage;
  topicLabel: string;
  domainLabel: string;
  /**
   * Plain strings, wider than what `onChange` reports, because a stored word may be missing from
   * the lists.
   */
  value: Record<keyof MeetingSubject, string>;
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
  // The option for an unknown word has to come last in both lists. `selectedIndex` counts hidden
  // options too, so if it stood first, the first topic would have index 1 and `meetingTopics[1]`
  // would report the second one.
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
        {unknownWord(value.topic, meetingTopics, meetingTopicLabel('Other', language))}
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
        {unknownWord(value.domain, meetingDomains, meetingDomainLabel('Other', language))}
      </SelectField>
    </>
  );
}
