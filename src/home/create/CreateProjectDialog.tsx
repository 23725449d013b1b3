import { useRef, useState } from 'react';
import { detailText } from '../../foundation/api/failures';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { categoryLabels, workspaceCategories } from '../../foundation/projects/projectCategories';
import { ProjectTextFields } from '../../foundation/projects/ProjectTextFields';
import { type NewProject, useProjectDraft } from '../../foundation/projects/useProjectDraft';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { Plus } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { OptionPickerRow } from '../../foundation/widgets/pickers/OptionPickerRow';
import { SettingValueRow } from '../../foundation/widgets/fields/SettingValueRow';
import { createProjectTexts } from './createProject.texts';
import { MemberSearchSheet } from './MemberSearchSheet';

/** The server's own words, unless they are a code such as "not_allowed". */
function failureSentence(error: unknown, fallback: string): string {
  const detail = detailText(error, fallback);
  return /^\w+$/.test(detail) ? fallback : detail;
}

type CreateProjectDialogProps = {
  language: UiLanguage;
  /** Whether a creation runs, from this dialog or from one closed before. */
  isCreating: boolean;
  /** Closes the dialog when it succeeds; a failure is told here, and every entry stays. */
  onCreate: (project: NewProject) => Promise<void>;
  onClose: () => void;
};

/** Name, description, category and first members of a new project. Closing it forgets them. */
export function CreateProjectDialog({
  language,
  isCreating,
  onCreate,
  onClose,
}: CreateProjectDialogProps) {
  const texts = createProjectTexts[language];
  const draft = useProjectDraft({
    draftKey: '/project',
    category: 'software',
    isCreating,
    onCreate,
  });
  const { category, members, query, failure } = draft;
  const [isChoosingMembers, setIsChoosingMembers] = useState(false);
  const nameField = useRef<HTMLInputElement>(null);

  return (
    <DraftCard
      isWritten={draft.isWritten}
      title={texts.createProjectTitle}
      subtitle={texts.createProjectSubtitle}
      closeLabel="Close create project dialog"
      full="640"
      blurred
      initialFocus={nameField}
      onClose={onClose}
      onSubmit={() => {
        // The browser points at the field when it is empty.
        if (nameField.current?.reportValidity()) void draft.create('planning');
      }}
      footer={
        <>
          {failure && (
            <Notice tone="error">{failureSentence(failure.error, texts.createError)}</Notice>
          )}
          <Button disabled={isCreating} onClick={() => void draft.create('draft')}>
            {texts.saveDraft}
          </Button>
          <Button type="submit" variant="primary" icon={Plus} busy={isCreating}>
            {isCreating ? texts.creating : texts.create}
          </Button>
        </>
      }
    >
      <ProjectTextFields
        draft={draft}
        nameField={nameField}
        name={{ label: texts.projectNameLabel, placeholder: texts.projectNamePlaceholder }}
        description={{ label: texts.descriptionLabel, placeholder: texts.descriptionPlaceholder }}
      />
      <div className="FormRows">
        <OptionPickerRow
          language={language}
          label={texts.workspaceCategoryLabel}
          value={category}
          options={workspaceCategories.map((value) => ({
            value,
            label: categoryLabels[language][value],
          }))}
          disabled={draft.isSending}
          onChange={(chosen) => draft.change({ category: chosen })}
        />
        <SettingValueRow
          label={texts.membersLabel}
          value={members.length ? texts.chosenMembers(members.length) : texts.noMembers}
          disabled={draft.isSending}
          onClick={() => setIsChoosingMembers(true)}
        />
      </div>
      {isChoosingMembers && (
        <MemberSearchSheet
          language={language}
          query={query}
          onQueryChange={draft.setQuery}
          search={draft.search}
          selection={members}
          onAdd={draft.addMember}
          onRemove={draft.removeMember}
          onClose={() => setIsChoosingMembers(false)}
        />
      )}
    </DraftCard>
  );
}
