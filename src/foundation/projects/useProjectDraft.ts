import { useState } from 'react';
import { useMemberSearch } from '../people/useMemberSearch';
import type { UserSummary } from '../records/account';
import { useDraft } from '../stores/useDraft';
import type { ProjectCategory } from './projectCategories';

/** The body of a creation request. */
export type NewProject = {
  name: string;
  description?: string;
  workspace_category: ProjectCategory;
  status: 'planning' | 'draft';
  members: { user_id: string; role: 'member' }[];
  parent_project_id?: string;
};

export const longestName = 120;
export const longestDescription = 1000;

const noMembers: readonly UserSummary[] = [];

type ProjectDraftOptions = {
  draftKey: string;
  /** The category chosen at first. */
  category: ProjectCategory;
  /** Whether a creation runs, from this form or from one closed before. */
  isCreating: boolean;
  /** Closes the form when it succeeds. */
  onCreate: (project: NewProject) => Promise<void>;
};

export type ProjectDraft = ReturnType<typeof useProjectDraft>;

/** What somebody enters about a project that is to be created. A failure leaves every entry. */
export function useProjectDraft({ draftKey, category, isCreating, onCreate }: ProjectDraftOptions) {
  const { fields, change, isWritten } = useDraft(draftKey, {
    name: '',
    description: '',
    category,
    members: noMembers,
  });
  const { members } = fields;
  const [query, setQuery] = useState('');
  const search = useMemberSearch(query, { except: members.map(({ id }) => id) });
  const [isSending, setIsSending] = useState(false);
  const [failure, setFailure] = useState<{ error: unknown } | null>(null);
  const name = fields.name.trim();
  const canCreate = !isCreating && name !== '';

  async function create(status: NewProject['status']) {
    if (!canCreate) return;
    setFailure(null);
    setIsSending(true);
    try {
      await onCreate({
        name,
        description: fields.description.trim() || undefined,
        workspace_category: fields.category,
        status,
        members: members.map(({ id }) => ({ user_id: id, role: 'member' })),
      });
    } catch (error) {
      setFailure({ error });
      setIsSending(false);
    }
  }

  return {
    ...fields,
    change,
    addMember: (user: UserSummary) => {
      change({ members: [...members, user] });
      setQuery('');
    },
    removeMember: (userId: string) =>
      change({ members: members.filter(({ id }) => id !== userId) }),
    query,
    setQuery,
    /** What came of the query. */
    search,
    canCreate,
    /** The form closes when that is done, with whatever is written meanwhile. */
    isSending,
    /** Whether closing the form would lose something. */
    isWritten: isWritten && !isCreating,
    create,
    failure,
  };
}
