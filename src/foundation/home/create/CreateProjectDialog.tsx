import { useRef, useState } from 'react';
import { detailText } from '../../api/failures';
import type { UiLanguage } from '../../language/uiLanguage';
import { useMemberSearch } from '../../people/useMemberSearch';
import {
  categoryLabels,
  type ProjectCategory,
  workspaceCategories,
} from '../../projects/projectCategories';
import type { UserSummary } from '../../records/account';
import { Button } from '../../widgets/Button';
import { DialogCard } from '../../widgets/DialogCard';
import { Plus } from '../../widgets/icons';
import { Notice } from '../../widgets/Notice';
import { OptionPickerRow } from '../../widgets/OptionPickerRow';
import { SettingValueRow } from '../../widgets/SettingValueRow';
import { TextAreaField } from '../../widgets/TextAreaField';
import { TextField } from '../../widgets/TextField';
import { countChars, truncateToLength } from '../../widgets/textLength';
import { createProjectTexts } from './createProject.texts';
import { MemberSearchSheet } from './MemberSearchSheet';

/** The body of a creation request. */
export type NewProject = {
  name: string;
  description?: string;
  workspace_category: ProjectCategory;
  status: 'planning' | 'draft';
  members: { user_id: string; role: 'member' }[];
};

const longestName = 120;
const longestDescription = 1000;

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
  const [name, setName] = useState('');
  const [description, setDescription] = useState('');
  const [category, setCategory] = useState<ProjectCategory>('software');
  const [members, setMembers] = useState<readonly UserSummary[]>([]);
  const [query, setQuery] = useState('');
  const [isChoosingMembers, setIsChoosingMembers] = useState(false);
  const [failure, setFailure] = useState<{ error: unknown } | null>(null);
  const search = useMemberSearch(query, { except: members.map(({ id }) => id) });
  const nameField = useRef<HTMLInputElement>(null);

  async function create(status: NewProject['status']) {
    if (isCreating || !name.trim()) return;
    setFailure(null);
    try {
      await onCreate({
        name: name.trim(),
        description: description.trim() || undefined,
        workspace_category: category,
        status,
        members: members.map(({ id }) => ({ user_id: id, role: 'member' })),
      });
    } catch (error) {
      setFailure({ error });
    }
  }

  return (
    <DialogCard
      title={texts.createProjectTitle}
      subtitle={texts.createProjectSubtitle}
      closeLabel="Close create project dialog"
      full="640"
      blurred
      initialFocus={nameField}
      onClose={onClose}
      onBack={onClose}
      onSubmit={() => {
        // The browser points at the field when it is empty.
        if (nameField.current?.reportValidity()) void create('planning');
      }}
      footer={
        <div className="CreateProjectDialog-footer">
          {failure && (
            <Notice tone="error" className="CreateProjectDialog-failure">
              {failureSentence(failure.error, texts.createError)}
            </Notice>
          )}
          <Button type="submit" variant="primary" icon={Plus} busy={isCreating}>
            {isCreating ? texts.creating : texts.create}
          </Button>
          <Button disabled={isCreating} onClick={() => void create('draft')}>
            {texts.saveDraft}
          </Button>
        </div>
      }
    >
      <TextField
        ref={nameField}
        label={texts.projectNameLabel}
        placeholder={texts.projectNamePlaceholder}
        required
        autoComplete="off"
        value={name}
        onChange={({ target }) => setName(truncateToLength(target.value, name, longestName))}
        counter={{ length: countChars(name), max: longestName }}
      />
      <TextAreaField
        label={texts.descriptionLabel}
        placeholder={texts.descriptionPlaceholder}
        value={description}
        onChange={({ target }) =>
          setDescription(truncateToLength(target.value, description, longestDescription))
        }
        counter={{ length: countChars(description), max: longestDescription }}
      />
      <div className="CreateProjectDialog-rows">
        <OptionPickerRow
          language={language}
          label={texts.workspaceCategoryLabel}
          value={category}
          options={workspaceCategories.map((value) => ({
            value,
            label: categoryLabels[language][value],
          }))}
          onChange={(value) => setCategory(value as ProjectCategory)} // one of the options above
        />
        <SettingValueRow
          label={texts.membersLabel}
          value={members.length ? texts.chosenMembers(members.length) : texts.noMembers}
          onClick={() => setIsChoosingMembers(true)}
        />
      </div>
      {isChoosingMembers && (
        <MemberSearchSheet
          language={language}
          query={query}
          onQueryChange={setQuery}
          search={search}
          selection={members}
          onAdd={(user) => {
            setMembers([...members, user]);
            setQuery('');
          }}
          onRemove={(userId) => setMembers(members.filter(({ id }) => id !== userId))}
          onClose={() => setIsChoosingMembers(false)}
        />
      )}
    </DialogCard>
  );
}
