import { useLocation } from 'react-router';
import { type MasterMode, MasterWorkspace } from '../admin/MasterWorkspace';

const modes = new Map<string, MasterMode>([
  ['/master/users', 'users'],
  ['/master/companies', 'companies'],
  ['/master/projects', 'projects'],
  ['/master/requests', 'requests'],
]);

/** All five addresses of the console: what is on show stays when another panel opens. */
export default function MasterPage() {
  const path = useLocation().pathname.replace(/\/+$/, '');
  return <MasterWorkspace mode={modes.get(path) ?? 'dashboard'} />;
}
