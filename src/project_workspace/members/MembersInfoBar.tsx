/*
 * Shows one line of explanation about members in the workspace's language, behind an icon that
 * screen readers skip.
 */
import { Info } from '../../foundation/widgets/icons';
import { useWorkspace } from '../page/workspaceContext';
import { membersTexts } from './ProjectMembersTab.texts';

export function MembersInfoBar() {
  const { language } = useWorkspace();
  return (
    <p className="MembersInfoBar">
      <Info size={16} aria-hidden />
      {membersTexts[language].membersInfoBar}
    </p>
  );
}
