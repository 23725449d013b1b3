import { codeGoneEvent } from '../foundation/loadCode';
import { Store } from '../foundation/stores/Store';

/** Whether the user has just asked for something whose code will not come. */
export const isCodeGone = new Store(false);

window.addEventListener(codeGoneEvent, () => {
  // Code that is loaded ahead may be gone, too. Nobody has pressed anything for it.
  const { userActivation }: Partial<Navigator> = navigator;
  if (userActivation?.isActive ?? true) isCodeGone.set(true);
});
