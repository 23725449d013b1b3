import { PermissionsText } from '../../foundation/projects/PermissionsText';
import { useWorkspace } from './workspaceContext';

/** Stands under a section's heading, for whoever may only read it. */
export function PermissionsHint() {
  const { language, isOwnerOrAdmin } = useWorkspace();
  return isOwnerOrAdmin ? null : <PermissionsText language={language} />;
}
