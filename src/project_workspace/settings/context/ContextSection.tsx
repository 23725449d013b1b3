import type { MeetingContext } from '../../../foundation/records/meetingSettings';
import { changeProject } from '../../../foundation/stores/projectRecords';
import { SelectField } from '../../../foundation/widgets/SelectField';
import { TextAreaField } from '../../../foundation/widgets/TextAreaField';
import {
  type MeetingContextForm,
  meetingDomainLabel,
  meetingDomains,
  meetingTopicLabel,
  meetingTopics,
  normalizeMeetingContext,
} from '../../../meeting_capture/meetingContext';
import { useRecordForm } from '../../kit/useRecordForm';
import { useWorkspace } from '../../page/workspaceContext';
import { useSettings } from '../settingsContext';
import { SettingsForm } from '../SettingsForm';
import { contextSectionTexts } from './ContextSection.texts';

/** In UTF-16 units, as text boxes count. */
const longestNote = 1200;

/** "Other" and an empty note are stored as nothing. */
const contextToSave = ({ topic, domain, note }: MeetingContextForm): MeetingContext => ({
  topic: topic === 'Other' ? null : topic,
  domain: domain === 'Other' ? null : domain,
  note: note.trim() || null,
});

/** What new meetings of the project are about, unless their makers say otherwise. */
export function ContextSection() {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  const { save } = useSettings();
  const contextForm = useRecordForm(normalizeMeetingContext(project.meeting_context));
  const { values, edits, edit, settle } = contextForm;
  const texts = contextSectionTexts[language];

  const saveMeetingContext = () =>
    save(
      async () => {
        await changeProject(project.id, (current) => {
          const stored = normalizeMeetingContext(current.meeting_context);
          return { meeting_context: contextToSave({ ...stored, ...edits }) };
        });
        settle(edits);
      },
      { saved: 'projectContextSaved', failed: 'Could not save project context.' },
    );

  return (
    <SettingsForm
      title={texts.projectContextTitle}
      description={texts.projectContextDescription}
      saveLabel={texts.projectContextSave}
      onSave={saveMeetingContext}
    >
      <div className="SettingsForm-columns">
        <SelectField
          label={texts.projectContextTopicLabel}
          disabled={!isOwnerOrAdmin}
          value={values.topic}
          onChange={({ target }) => edit({ topic: meetingTopics[target.selectedIndex] })}
        >
          {meetingTopics.map((topic) => (
            <option key={topic} value={topic}>
              {meetingTopicLabel(topic, language)}
            </option>
          ))}
        </SelectField>
        <SelectField
          label={texts.projectContextDomainLabel}
          disabled={!isOwnerOrAdmin}
          value={values.domain}
          onChange={({ target }) => edit({ domain: meetingDomains[target.selectedIndex] })}
        >
          {meetingDomains.map((domain) => (
            <option key={domain} value={domain}>
              {meetingDomainLabel(domain, language)}
            </option>
          ))}
        </SelectField>
        <TextAreaField
          className="SettingsForm-wide"
          label={texts.projectContextNoteLabel}
          hint={texts.projectContextHelp}
          placeholder={texts.projectContextNotePlaceholder}
          counter={{ length: values.note.length, max: longestNote }}
          maxLength={longestNote}
          rows={6}
          disabled={!isOwnerOrAdmin}
          value={values.note}
          onChange={({ target }) => edit({ note: target.value })}
        />
      </div>
    </SettingsForm>
  );
}
