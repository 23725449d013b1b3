import { useState } from 'react';
import { postForm } from '../../../foundation/api/postForm';
import type { IssueAttachment } from '../../../foundation/records/issue';
import type { EntryPages } from '../../rules/EntryPages';
import { deleteIfThere } from '../../../foundation/api/deleteIfThere';
import { useOneAction } from '../../rules/useOneAction';
import { usePlan } from '../../state/PlanContext';
import { issueErrorMessage, IssueRefusal } from '../texts/issueErrorMessage';
import { issueAttachmentProblem } from './attachmentRules';

export type Attachments = {
  path: string;
  busy: boolean;
  error: string;
  /** Of the file on its way; null while there is none. */
  percent: number | null;
  setError: (error: string) => void;
  uploadIssueAttachment: (file: File) => void;
  /** Fails as its request does. */
  remove: (file: IssueAttachment) => Promise<void>;
};

/**
 * What can be done with the files of an issue, or with those of one of its comments: one thing at a
 * time. `files` are all of them.
 */
export function useAttachments(
  { path, load }: EntryPages<IssueAttachment>,
  commentId?: string,
): Attachments {
  const { language } = usePlan();
  const { run, ...state } = useOneAction((failure) => issueErrorMessage(failure, language));
  const [percent, setPercent] = useState<number | null>(null);

  async function send(file: File) {
    const problem = issueAttachmentProblem(file);
    if (problem) throw new IssueRefusal(problem);
    const form = new FormData();
    form.append('file', file);
    if (commentId) form.append('comment_id', commentId);
    setPercent(0);
    try {
      await postForm(path, form, {
        onProgress: ({ loaded, total }) =>
          setPercent(total ? Math.round((100 * loaded) / total) : 0),
      });
    } finally {
      setPercent(null);
      // It may be stored though the answer says otherwise, or never came.
      await load();
    }
  }

  return {
    ...state,
    path,
    percent,
    uploadIssueAttachment: (file) => void run(() => send(file)),
    remove: async ({ id }) => {
      await deleteIfThere(`${path}/${encodeURIComponent(id)}`);
      await load();
    },
  };
}
