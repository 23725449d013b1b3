import './admin.css';
import { useEffect } from 'react';
import { useRouter } from '../foundation/navigation/useRouter';
import { useAuth } from '../foundation/session/useAuth';
import type { MasterMode } from './consoleNavItems';
import { MasterConsole } from './MasterConsole';
import { useMasterTexts } from './texts/useMasterTexts';

/** The administrators' console. Nobody else sees any of it, and no request leaves for them. */
export function MasterWorkspace({ mode }: { mode: MasterMode }) {
  const { texts } = useMasterTexts();
  const { user, isLoading, isAuthenticated, requireAuth } = useAuth();
  const router = useRouter();
  const isStranger = !isLoading && isAuthenticated && user?.is_admin !== true;

  useEffect(() => requireAuth(), [requireAuth]);
  useEffect(() => {
    if (isStranger) router.replace('/dashboard');
  }, [isStranger, router]);

  if (isLoading || !isAuthenticated || !user?.is_admin)
    return <p className="MasterWorkspace-waiting">{texts.common.loading}</p>;
  return <MasterConsole mode={mode} currentUserId={user.id} />;
}
