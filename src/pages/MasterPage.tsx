import { useLocation } from 'react-router';
import { consoleModeAt } from '../admin/consoleNavItems';
import { MasterWorkspace } from '../admin/MasterWorkspace';

/** All addresses of the console: what is on show stays when another panel opens. */
export default function MasterPage() {
  const path = useLocation().pathname.replace(/\/+$/, '');
  return <MasterWorkspace mode={consoleModeAt(path)} />;
}
