import { detailText, isCancelled } from '../../foundation/api/failures';
import { Store } from '../../foundation/stores/Store';
import type { ProblemText } from './problems';

/** Why the user's last action failed. The next action clears it. */
export class ActionError extends Store<ProblemText | null> {
  constructor() {
    super(null);
  }

  readonly clear = (): void => this.set(null);

  /** Runs an action and tells whether it succeeded. `fallback` stands in for a missing reason. */
  readonly watch = async (
    action: () => Promise<unknown>,
    fallback: ProblemText,
  ): Promise<boolean> => {
    this.clear();
    try {
      await action();
      return true;
    } catch (error) {
      this.tell(error, fallback);
      return false;
    }
  };

  readonly tell = (error: unknown, fallback: ProblemText): void => {
    if (!isCancelled(error)) this.set(detailText(error, '') || fallback);
  };
}
