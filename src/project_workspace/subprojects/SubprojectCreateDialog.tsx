/*
 * Collects what a new subproject needs: name, description, category and first members. The entries
 * live in one draft from useProjectDraft, which the text fields, the category chips and the member
 * search all read and change. Submitting asks the draft to create, and the draft was given the
 * caller's onCreate for that. A failure comes back through the draft and is shown in the footer,
 * above the buttons that allow another try.
 */
import { useEffect, useId, useRef } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { MemberSearchResults } from '../../foundation/people/MemberSearchResults';
import {
  categoryLabels,
  type ProjectCategory,
  workspaceCategories,
} from '../../foundation/projects/projectCategories';
import { ProjectTextFields } from '../../foundation/projects/ProjectTextFields';
import {
  type NewProject,
  type ProjectDraft,
  useProjectDraft,
} from '../../foundation/projects/useProjectDraft';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { Field } from '../../foundation/widgets/fields/Field';
import { Plus } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { pickerCopy } from '../../foundation/widgets/pickers/pickerCopy';
import { RemovableChip } from '../../foundation/widgets/RemovableChip';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { subprojectTexts } from './subprojects.texts';

type SubprojectCreateDialogProps = {
  language: UiLanguage;
  /** The one chosen at first. */
  category: ProjectCategory;
  /** Whether a creation runs, from this dialog or from one closed before. */
  isCreating: boolean;
  /** Closes the dialog when it succeeds; a failure is told here, and every entry stays. */
  onCreate: (subproject: NewProject) => Promise<void>;
  /**
   * The tab mounts the dialog only while it is open, so closing unmounts it. A creation that runs
   * by then belongs to the tab's hook and isn't tied to this component.
   */
  onClose: () => void;
};

export function SubprojectCreateDialog({
  language,
  category,
  isCreating,
  onCreate,
  onClose,
}: SubprojectCreateDialogProps) {
  const texts = subprojectTexts[language];
  // The parent's id is part of the key, which keeps the drafts of two parents apart: a project
  // with the id p1 gives p1/subproject.
  const draftKey = `${useWorkspace().project.id}/subproject`;
  const draft = useProjectDraft({ draftKey, category, isCreating, onCreate });
  // Goes to the name field and to the card as its first focus, so that typing can begin as soon as
  // the dialog opens.
  const nameField = useRef<HTMLInputElement>(null);

  // The form is submitted with the status 'planning', which the user isn't asked for. Two flags
  // guard the footer: isCreating holds back Cancel and shows the submit button as busy, while
  // canCreate from the draft decides whether submitting is possible at all.
  return (
    <DraftCard
      isWritten={draft.isWritten}
      className="SubprojectCreateDialog"
      title={texts.createTitle}
      subtitle={texts.createSubtitle}
      closeLabel={workspaceTexts[language].close}
      shape="bottom"
      blurred
      initialFocus={nameField}
      onClose={onClose}
      onSubmit={() => void draft.create('planning')}
      footer={
        <>
          {draft.failure && (
            <Notice tone="error">{apiErrorText(draft.failure.error, texts.createError)}</Notice>
          )}
          <Button disabled={isCreating} onClick={onClose}>
            {texts.cancel}
          </Button>
          <Button
            type="submit"
            variant="primary"
            icon={Plus}
            busy={isCreating}
            disabled={!draft.canCreate}
          >
            {isCreating ? texts.creating : texts.create}
          </Button>
        </>
      }
    >
      <ProjectTextFields
        draft={draft}
        nameField={nameField}
        name={{ label: texts.nameLabel, placeholder: texts.namePlaceholder }}
        description={{ label: texts.descriptionLabel, placeholder: texts.descriptionPlaceholder }}
      />
      <CategoryChoice language={language} draft={draft} />
      <Members language={language} draft={draft} />
    </DraftCard>
  );
}

/**
 * Both parts below work on the dialog's one draft and keep no entries of their own, so there is
 * nothing to bring together on submit.
 */
type PartProps = { language: UiLanguage; draft: ProjectDraft };

/** All categories at a glance. */
function CategoryChoice({ language, draft }: PartProps) {
  // Radio buttons exclude each other, and answer to the arrow keys as one group, only when they
  // share a name. A generated one can't clash with another group on the page.
  const group = useId();
  return (
    <fieldset className="CategoryChoice" disabled={draft.isSending}>
      <legend className="Field-label">{subprojectTexts[language].categoryLabel}</legend>
      <div className="CategoryChoice-chips">
        {workspaceCategories.map((category) => (
          <label key={category} className="CategoryChoice-chip">
            <input
              className="VisuallyHidden"
              type="radio"
              name={group}
              checked={category === draft.category}
              onChange={() => draft.change({ category })}
            />
            {categoryLabels[language][category]}
          </label>
        ))}
      </div>
    </fieldset>
  );
}

/** Whom the subproject starts with, and the search that finds them. */
function Members({ language, draft }: PartProps) {
  const texts = subprojectTexts[language];
  const place = useRef<HTMLFieldSetElement>(null);
  const searchBox = useRef<HTMLInputElement>(null);
  // Reduced to yes or no, so that the effect runs when the search turns to 'found' and not on
  // every render. An answer that follows while the status stays 'found' doesn't scroll again; one
  // that comes after another status does. With 'nearest' nothing moves if the block is already in
  // view.
  const hasAnswer = draft.search.status === 'found';
  useEffect(() => {
    // Above the keyboard of a phone there is room for little else.
    if (hasAnswer) place.current?.scrollIntoView({ block: 'nearest' });
  }, [hasAnswer]);
  // The chosen person leaves the list, and the focus with them: the next name is typed here.
  const goOn = () => searchBox.current?.focus();
  // A disabled fieldset disables every form control inside it, so the search box and the buttons
  // are locked together while the draft is being sent.
  return (
    <fieldset ref={place} className="SubprojectMembers" disabled={draft.isSending}>
      <Field label={texts.membersLabel}>
        {(control) => (
          <SearchBox
            {...control}
            ref={searchBox}
            label={texts.membersLabel}
            placeholder={texts.membersPlaceholder}
            value={draft.query}
            onChange={draft.setQuery}
            // It would send the form in the middle of a search.
            onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
          />
        )}
      </Field>
      {draft.members.length > 0 && (
        <ul className="SubprojectMembers-chosen">
          {draft.members.map(({ id, name, avatar_url }) => (
            <li key={id}>
              <RemovableChip
                picture={<UserAvatar name={name} avatarUrl={avatar_url} />}
                label={name}
                removeLabel={pickerCopy(language).remove}
                onRemove={() => {
                  // Removing the chip takes the pressed button out of the page. Without the next
                  // step the focus would be lost, and a keyboard user would have to find the way
                  // back.
                  draft.removeMember(id);
                  goOn();
                }}
              />
            </li>
          ))}
        </ul>
      )}
      <MemberSearchResults
        language={language}
        search={draft.search}
        onAdd={(user) => {
          draft.addMember(user);
          goOn();
        }}
      />
    </fieldset>
  );
}
