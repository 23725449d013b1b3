import { LockKeyhole } from '../../foundation/widgets/icons';
import { workspaceTexts } from '../kit/workspace.texts';
import { useWorkspace } from './workspaceContext';

/** Tells whoever may not change a section why its fields are closed. Stands under its heading. */
export function PermissionsHint() {
  const { language, isOwnerOrAdmin } = useWorkspace();
  if (isOwnerOrAdmin) return null;
  return (
    <p className="PermissionsHint">
      <LockKeyhole size={16} aria-hidden />
      {workspaceTexts[language].permissionsHint}
    </p>
  );
}
