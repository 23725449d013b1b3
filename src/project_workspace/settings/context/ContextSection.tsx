import type { MeetingContext } from '../../../foundation/records/meetingSettings';
import { changeProject } from '../../../foundation/stores/projectRecords';
import { TextAreaField } from '../../../foundation/widgets/fields/TextAreaField';
import { normalizeMeetingContext } from '../../../meeting_capture/setup/meetingContext';
import { MeetingSubjectFields } from '../../../meeting_capture/setup/MeetingSubjectFields';
import { useRecordForm } from '../../page/useRecordForm';
import { useWorkspace } from '../../page/workspaceContext';
import { useSettings } from '../settingsContext';
import { SettingsForm } from '../SettingsForm';
import { contextSectionTexts } from './ContextSection.texts';

/** In UTF-16 units, as text boxes count. */
const longestNote = 1200;

/** As it is stored: a word that this version doesn't know stays until another is chosen. */
type ContextForm = { topic: string; domain: string; note: string };

function readContext(stored: MeetingContext | null | undefined): ContextForm {
  const { topic, domain, note } = normalizeMeetingContext(stored);
  return {
    topic: topic === 'Other' ? stored?.topic || topic : topic,
    domain: domain === 'Other' ? stored?.domain || domain : domain,
    note,
  };
}

/**
 * What the user changed over what is stored, whose words may be none of ours. "Other" and an empty
 * note are stored as nothing.
 */
function contextToSave(
  stored: MeetingContext | null | undefined,
  edits: Partial<ContextForm>,
): MeetingContext {
  const { topic, domain, note }: MeetingContext = { ...stored, ...edits };
  const chosen = (word: string | null | undefined) => (word && word !== 'Other' ? word : null);
  return { topic: chosen(topic), domain: chosen(domain), note: note?.trim() || null };
}

/** What new meetings of the project are about, unless their makers say otherwise. */
export function ContextSection() {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  const { save } = useSettings();
  const contextForm = useRecordForm(readContext(project.meeting_context), {
    projectId: project.id,
    name: 'context',
  });
  const { values, edits, edit, settle } = contextForm;
  const texts = contextSectionTexts[language];

  const saveMeetingContext = () =>
    save(
      async () => {
        await changeProject(project.id, (current) => ({
          meeting_context: contextToSave(current.meeting_context, edits),
        }));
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
      form={contextForm}
    >
      <div className="SettingsForm-columns">
        <MeetingSubjectFields
          language={language}
          topicLabel={texts.projectContextTopicLabel}
          domainLabel={texts.projectContextDomainLabel}
          value={values}
          onChange={edit}
          disabled={!isOwnerOrAdmin}
        />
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
