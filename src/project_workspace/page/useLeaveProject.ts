import { useRef } from 'react';
import { useRouter } from '../../foundation/navigation/useRouter';
import { forgetLostProject } from '../../foundation/stores/projectRecords';
import { useLastingEffect } from '../../foundation/widgets/useLastingEffect';
import { useWorkspace } from './workspaceContext';

/** Leads away from a project that is gone, or closed to the user, and lets nobody turn back to it. */
export function useLeaveProject(): () => void {
  const { project } = useWorkspace();
  const router = useRouter();
  const isOnPage = useRef(false);
  const forgetLeft = useRef(() => {});

  // The user may look at another tab of the project while the server is at work.
  useLastingEffect(() => {
    isOnPage.current = true;
    return () => {
      isOnPage.current = false;
      // Forgetting sets state, which such an effect may not do itself.
      queueMicrotask(forgetLeft.current);
    };
  }, []);

  return () => {
    const forget = () => {
      window.removeEventListener('popstate', forget);
      forgetLeft.current = () => {};
      forgetLostProject(project.id);
    };
    // Whoever has left the page meanwhile is not called away from where they are.
    if (!isOnPage.current) return forget();
    // Not before the next page is there, for without its project this one would blink; but at once when
    // the user turns back before that.
    forgetLeft.current = forget;
    window.addEventListener('popstate', forget);
    router.push('/dashboard');
  };
}
