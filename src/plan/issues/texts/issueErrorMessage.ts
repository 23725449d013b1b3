import { failureDetail, httpStatus } from '../../../foundation/api/failures';
import { isRecord } from '../../../foundation/isRecord';
import { type IssueTextKey, issueText } from './issueText';

/** What the client itself has against a write; nothing was sent. */
export class IssueRefusal extends Error {
  override readonly name = 'IssueRefusal';
  readonly problem: IssueTextKey;

  constructor(problem: IssueTextKey) {
    super(problem);
    this.problem = problem;
  }
}

/** Why a request about issues failed, as the key of its text. */
export function issueProblem(error: unknown): IssueTextKey {
  if (error instanceof IssueRefusal) return error.problem;
  const status = httpStatus(error);
  const detail = failureDetail(error);
  const code = isRecord(detail) && typeof detail.code === 'string' ? detail.code : '';
  if (status === 409 || code.endsWith('_conflict')) return 'conflict';
  if (status === 403) return 'forbidden';
  if (status === 404) return 'missing';
  if (code.includes('too_large') || code.includes('empty_file')) return 'fileSize';
  if (code.includes('attachment_invalid')) return 'fileType';
  return status === 400 || status === 422 ? 'invalid' : 'error';
}

/** Why a request about issues failed, in the user's language. */
export const issueErrorMessage = (error: unknown, language: string): string =>
  issueText(language)[issueProblem(error)];
