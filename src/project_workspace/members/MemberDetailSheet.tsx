/*
 * Draws the sheet about one member, with the role and the skill tags to change and removal in the
 * footer. The member, what is being saved and the last error come from the caller; the language,
 * the user's rights and the lock come from two contexts. The sheet saves nothing itself: the
 * changes are left to the role picker and the tag editor, and removal is passed on by id.
 */
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { UserMinus } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { Pill } from '../../foundation/widgets/Pill';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { MemberAvatar } from './MemberAvatar';
import { MemberRolePicker } from './MemberRolePicker';
import { accessOf, memberRole } from './memberRoles';
import { useMembersTab } from './membersTabContext';
import { MemberSkillTagsEditor } from './MemberSkillTagsEditor';
import type { MemberOnScreen } from './MemberTableRow';
import { membersTexts } from './ProjectMembersTab.texts';
import { useMemberPerson } from './useMemberPerson';

/**
 * `saving` names the part being written: `membership` marks the role picker as saving, `skills`
 * the tag editor, so one change does not show on both.
 */
type MemberDetailSheetProps = MemberOnScreen & {
  /** Why the latest change was not saved, if it was this member's. */
  error: string;
  /**
   * Also called right before removal is asked for, so it must not undo or block what `askToRemove`
   * starts.
   */
  onClose: () => void;
};

/** On phones: what there is to know and to change about one member. */
export function MemberDetailSheet({ member, saving, error, onClose }: MemberDetailSheetProps) {
  const { language, isOwnerOrAdmin } = useWorkspace();
  const { isLocked, askToRemove } = useMembersTab();
  const texts = membersTexts[language];
  const { name, email, avatarUrl, isSelf } = useMemberPerson(member.user_id);
  const role = memberRole(member.role);
  // The owner gets a fixed badge in place of the role picker and cannot be removed here, whoever
  // is looking; for others, removal needs an owner or admin and no lock.
  const isOwner = role === 'owner';
  const access = accessOf(role, texts);

  return (
    <DialogCard
      className="MemberDetailSheet"
      shape="bottom"
      badge={<MemberAvatar name={name} avatarUrl={avatarUrl} isOwner={isOwner} />}
      title={
        <>
          {name} {isSelf && <Pill hue="blue">{texts.membersYouBadge}</Pill>}
        </>
      }
      subtitle={email}
      closeLabel={workspaceTexts[language].close}
      closeOn={{ backdrop: true }}
      onClose={onClose}
      footer={
        <Button
          variant="danger"
          icon={UserMinus}
          disabled={!isOwnerOrAdmin || isOwner || isLocked}
          onClick={() => {
            // Closes first, then asks. `askToRemove` gets nothing but the id, so it does not need
            // this sheet to stay on screen.
            onClose();
            askToRemove(member.user_id);
          }}
        >
          {texts.removeMember}
        </Button>
      }
    >
      <section>
        <h3 className="MemberDetailSheet-heading">{texts.membersColumnAccess}</h3>
        <div className="MemberDetailSheet-access">
          <div className="MemberDetailSheet-lines">
            <p className="MemberDetailSheet-title">{access.title}</p>
            <p className="MemberDetailSheet-note">{access.description}</p>
          </div>
          {isOwner ? (
            <Pill hue="violet">{workspaceTexts[language].roleOwner}</Pill>
          ) : (
            <MemberRolePicker member={member} isSaving={saving === 'membership'} />
          )}
        </div>
      </section>
      <section>
        <h3 className="MemberDetailSheet-heading">{texts.membersColumnSkills}</h3>
        <MemberSkillTagsEditor member={member} isSaving={saving === 'skills'} />
      </section>
      {error && <Notice tone="error">{error}</Notice>}
    </DialogCard>
  );
}
