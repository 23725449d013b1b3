import { failureDetail, httpStatus } from '../../../foundation/api/failures';
import { isRecord } from '../../../foundation/isRecord';
import { issueText } from './issueText';
import type { IssueTextKey } from './issueTexts';

function problemOf(error: unknown): IssueTextKey {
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
  issueText(language)[problemOf(error)];
