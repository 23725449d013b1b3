import { IconButton } from '../../foundation/widgets/IconButton';
import { X } from '../../foundation/widgets/icons';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { createMeetingTexts } from './createMeeting.texts';
import type { CreationFormProps } from './creationForm';
import { MeetingDocuments } from './MeetingDocuments';
import type { MeetingDocumentsTexts } from './MeetingDocuments.texts';

type DetailsStepProps = CreationFormProps & { documentsTexts?: MeetingDocumentsTexts };

/** How the meeting is called, and what it can draw on. */
export function DetailsStep({
  language,
  creation,
  draft,
  projectDocuments,
  documentsTexts,
}: DetailsStepProps) {
  const copy = createMeetingTexts[language];
  const { name } = draft;
  return (
    <>
      <TextField
        label={copy.nameLabel}
        placeholder={copy.namePlaceholder}
        value={name}
        onChange={({ target }) => creation.draft.patch({ name: target.value })}
        end={
          name && (
            <IconButton
              icon={X}
              label={copy.clearName}
              onClick={() => creation.draft.patch({ name: '' })}
            />
          )
        }
      />
      <MeetingDocuments
        language={language}
        draft={draft}
        actions={creation.draft}
        projectDocuments={projectDocuments}
        texts={documentsTexts}
      />
    </>
  );
}
