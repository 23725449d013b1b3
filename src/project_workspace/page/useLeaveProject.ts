import { useEffect, useRef } from 'react';
import { useRouter } from '../../foundation/navigation/useRouter';
import { forgetLostProject } from '../../foundation/stores/projectRecords';
import { useWorkspace } from './workspaceContext';

/** Leads away from a project that is gone, or closed to the user, and lets nobody turn back to it. */
export function useLeaveProject(): () => void {
  const { project } = useWorkspace();
  const router = useRouter();
  const isShown = useRef(false);
  const forgetLeft = useRef(() => {});

  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
      forgetLeft.current();
    };
  }, []);

  return () => {
    const forget = () => {
      window.removeEventListener('popstate', forget);
      forgetLeft.current = () => {};
      forgetLostProject(project.id);
    };
    // Not before the next page is there, for without its project this one would blink; but at once when
    // the user turns back before that, or had left while the server was still at work.
    forgetLeft.current = forget;
    window.addEventListener('popstate', forget);
    router.push('/dashboard');
    if (!isShown.current) forget();
  };
}
