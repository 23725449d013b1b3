import { failureDetail } from '../api/failures';

/** The sentence for the server's error code, else `fallback`; free texts of the server are not shown. */
export function authErrorMessage(
  failure: unknown,
  dictionary: Readonly<Record<string, string>>,
  fallback: string,
): string {
  const code = failureDetail(failure);
  const isKnown = typeof code === 'string' && Object.hasOwn(dictionary, code);
  return (isKnown && dictionary[code]) || fallback;
}
