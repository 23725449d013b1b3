/*
 * Holds the state of the members tab and shares it with the parts below through MembersTabContext.
 * Changes go through the actions of useMemberSaves; their pending saves are laid over the saved
 * members, so the page shows a change before the server has confirmed it. Rows merely ask for
 * details or removal by setting state here, and this component then draws the matching sheet or
 * confirmation.
 */
import { useMemo, useRef, useState } from 'react';
import { Notice } from '../../foundation/widgets/Notice';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useLeaveProject } from '../page/useLeaveProject';
import { useWorkspace } from '../page/workspaceContext';
import { MemberDetailSheet } from './MemberDetailSheet';
import { MemberInvite } from './MemberInvite';
import { MembersCard } from './MembersCard';
import { MembersInfoBar } from './MembersInfoBar';
import { type MembersTab, MembersTabContext } from './membersTabContext';
import { RemoveMemberConfirm } from './RemoveMemberConfirm';
import { RemoveSkillConfirm } from './RemoveSkillConfirm';
import { savingOf, useMemberSaves, withSaves } from './useMemberSaves';

/** Who works on the project: their roles, skills and access, and ways to add and remove people. */
export function ProjectMembersTab() {
  const { project, members: savedMembers, language, userId, canManageMembers } = useWorkspace();
  const { saves, failure, actions } = useMemberSaves(project.id);
  const members = useMemo(() => withSaves(savedMembers, saves), [savedMembers, saves]);
  // A save of skills doesn't lock the tab, so skills of several people can be changed one after
  // another. A change of membership does.
  const isLocked = saves.some(({ subject }) => subject === 'membership');

  const isPhone = useIsPhone();
  const leaveProject = useLeaveProject();
  const inviteField = useRef<HTMLInputElement>(null);
  // One map for the life of the tab. It is changed in place, which redraws nothing; the entries
  // keep their own state for that.
  const [skillInputs] = useState(() => new Map<string, string>());
  const [detailUserId, showDetails] = useState('');
  const [removeUserId, askToRemove] = useState('');
  const [removeSkillRequest, requestSkillRemoval] = useState<SkillRemoval | null>(null);
  // Looked up anew on each render, so the sheet shows pending changes and closes when the member
  // leaves the list.
  const detailMember = members.find(({ user_id }) => user_id === detailUserId);

  // Gathers the skills of all members, pending ones included. The set drops exact repeats only,
  // and sorting follows the rules of the chosen language.
  const skillSuggestions = useMemo(() => {
    const skills = new Set(members.flatMap(({ skill_tags = [] }) => skill_tags));
    return [...skills].sort(new Intl.Collator(language).compare);
  }, [members, language]);
  // Memoised, as a new object would redraw every reader of the context. The state setters are
  // missing from the dependencies because React keeps them the same.
  const tab = useMemo<MembersTab>(
    () => ({
      ...actions,
      isLocked,
      skillSuggestions,
      skillInputs,
      showDetails,
      askToRemove,
      askToRemoveSkill: (id, tag) => requestSkillRemoval({ userId: id, tag }),
    }),
    [actions, isLocked, skillSuggestions, skillInputs],
  );

  // Whoever removes themselves must leave the page, but not before the removal has succeeded.
  async function removeMember(id: string) {
    const isRemoved = await actions.removeProjectMember(id);
    if (isRemoved && id === userId) leaveProject();
  }

  // The confirmation stays open during the save to show its progress, and closes afterwards
  // without looking at the result; a failure appears in the notice.
  async function removeSkill({ userId: id, tag }: SkillRemoval) {
    await actions.removeMemberSkillTag(id, tag);
    requestSkillRemoval(null);
  }

  return (
    <MembersTabContext value={tab}>
      <div className="MembersTab">
        <h1 className="VisuallyHidden">{project.name}</h1>
        <div className="MembersTab-error">
          {failure && (
            <Notice
              tone="error"
              dismiss={{ label: workspaceTexts[language].close, onClick: actions.dismissFailure }}
            >
              {failure.text}
            </Notice>
          )}
        </div>
        <div className="MembersTab-cards">
          <MembersCard
            members={members}
            saves={saves}
            onInvite={() => inviteField.current?.focus()}
          />
          {canManageMembers && <MemberInvite field={inviteField} />}
          {isPhone && <MembersInfoBar />}
        </div>
      </div>
      {detailMember && (
        <MemberDetailSheet
          member={detailMember}
          saving={savingOf(detailUserId, saves)}
          error={failure?.userId === detailUserId ? failure.text : ''}
          onClose={() => showDetails('')}
        />
      )}
      {removeUserId && (
        <RemoveMemberConfirm
          userId={removeUserId}
          onCancel={() => askToRemove('')}
          onConfirm={() => {
            // Unlike the confirmation for skills, this one closes before the request starts, and
            // the member's row shows the progress. The id in this closure remains valid after the
            // reset.
            askToRemove('');
            void removeMember(removeUserId);
          }}
        />
      )}
      {removeSkillRequest && (
        <RemoveSkillConfirm
          {...removeSkillRequest}
          isSaving={savingOf(removeSkillRequest.userId, saves) === 'skills'}
          onCancel={() => requestSkillRemoval(null)}
          onConfirm={() => void removeSkill(removeSkillRequest)}
        />
      )}
    </MembersTabContext>
  );
}

/**
 * The field names match props of RemoveSkillConfirm, into which a request is spread.
 */
type SkillRemoval = { userId: string; tag: string };
