import type { IssueTextKey } from '../texts/issueText';

/** The kinds of file that issues take, as a file picker wants them. */
export const issueAttachmentAccept =
  '.png,.jpg,.jpeg,.gif,.webp,.pdf,.txt,.csv,.md,.docx,.xlsx,.pptx';

const acceptedEndings = issueAttachmentAccept.split(',');
const maxBytes = 20 * 1024 * 1024;

/** Why a file can't be attached, as the key of its text; null when it can. */
export function issueAttachmentProblem({
  name,
  size,
}: Pick<File, 'name' | 'size'>): Extract<IssueTextKey, 'fileSize' | 'fileType'> | null {
  if (!size || size > maxBytes) return 'fileSize';
  const ending = `.${name.slice(name.lastIndexOf('.') + 1).toLowerCase()}`;
  return acceptedEndings.includes(ending) ? null : 'fileType';
}
