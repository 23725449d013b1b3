import { useLocation } from 'react-router';
import { consoleModeAt } from '../admin/consoleNavItems';
import { MasterWorkspace } from '../admin/MasterWorkspace';

/** The page of all the console's addresses, so that its frame stays when another panel opens. */
export default function MasterPage() {
  const path = useLocation().pathname.replace(/\/+$/, '');
  return <MasterWorkspace mode={consoleModeAt(path)} />;
}
