import { isRecord } from '../isRecord';

/** A request that did not succeed. Without `response` no answer came: no network, or a time-out. */
export class ApiFailure extends Error {
  override readonly name = 'ApiFailure';
  readonly response?: { status: number; data: unknown };

  constructor(message: string, response?: { status: number; data: unknown }) {
    super(message);
    if (response) this.response = response;
  }
}

/** The caller gave the request up; nothing failed, and nobody needs to be told. */
export class RequestCancelled extends Error {
  override readonly name = 'RequestCancelled';
}

export const isCancelled = (error: unknown): boolean => error instanceof RequestCancelled;

/** The HTTP status that a request was refused with, if it was answered at all. */
export const httpStatus = (error: unknown): number | undefined =>
  error instanceof ApiFailure ? error.response?.status : undefined;

/** What the server says about a refusal: a text or code, a list of `{msg}`, or `{code, message}`. */
export function failureDetail(error: unknown): unknown {
  const body = error instanceof ApiFailure ? error.response?.data : undefined;
  return isRecord(body) ? body.detail : undefined;
}

/**
 * The server's own sentence about a refusal, else `fallback`. Where lists of reasons are to be shown,
 * too, as in most tabs of a project, take `apiErrorText`.
 */
export function detailText(error: unknown, fallback: string): string {
  const detail = failureDetail(error);
  return typeof detail === 'string' && detail !== '' ? detail : fallback;
}
