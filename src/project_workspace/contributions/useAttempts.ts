import { useCallback, useState } from 'react';
import { apiErrorText } from '../../foundation/api/apiErrorText';

/** Runs a change to a contribution; tells whether it succeeded. */
export type Attempt = (contributionId: string, work: () => Promise<unknown>) => Promise<boolean>;

/** Why the latest change failed, and to which contribution: the user may look at another by then. */
type Failure = { contributionId: string; text: string };

export function useAttempts(fallback: string) {
  const [failure, setFailure] = useState<Failure | null>(null);

  const attempt: Attempt = async (contributionId, work) => {
    setFailure(null);
    try {
      await work();
      return true;
    } catch (error) {
      setFailure({ contributionId, text: apiErrorText(error, fallback) });
      return false;
    }
  };

  const forgetFailure = useCallback(() => setFailure(null), []);
  return { failure, attempt, forgetFailure };
}
