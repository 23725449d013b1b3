import { useEffect, useState } from 'react';
import { useRouter } from '../../foundation/navigation/useRouter';
import { forgetProject } from '../../foundation/stores/projectRecords';
import { useWorkspace } from './workspaceContext';

/** Leads away from a project that is gone, or closed to the user, and lets nobody turn back to it. */
export function useLeaveProject(): () => void {
  const { project } = useWorkspace();
  const router = useRouter();
  const [isLeaving, setIsLeaving] = useState(false);

  // Not before the next page is there, for without its project this one would blink; but at once when
  // the user turns back before that.
  useEffect(() => {
    if (!isLeaving) return;
    const forget = () => forgetProject(project.id);
    window.addEventListener('popstate', forget);
    return () => {
      window.removeEventListener('popstate', forget);
      forget();
    };
  }, [isLeaving, project.id]);

  return () => {
    setIsLeaving(true);
    router.push('/dashboard');
  };
}
