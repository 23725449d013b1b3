/*
 * Filters the members and draws the rest as table rows or, on phones, as list items. GrowingList
 * decides how many of the filtered rows are drawn and hands them to the function given as its
 * child. Each row also learns what is being saved for its member, and an empty result brings up a
 * message below.
 */
import { memo } from 'react';
import type { ProjectMember } from '../../foundation/records/project';
import { Button } from '../../foundation/widgets/Button';
import { DataTable } from '../../foundation/widgets/lists/DataTable';
import { GrowingList } from '../../foundation/widgets/lists/GrowingList';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { Users } from '../../foundation/widgets/icons';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { useWorkspace } from '../page/workspaceContext';
import { filterMembers, type MemberFilter } from './filterMembers';
import { MemberMobileRow } from './MemberMobileRow';
import { MemberTableRow } from './MemberTableRow';
import { membersTexts } from './ProjectMembersTab.texts';
import { type MemberSave, savingOf } from './useMemberSaves';

/**
 * The members are expected with pending saves already applied; saves serves here just to mark the
 * rows concerned.
 */
export type MembersListProps = {
  members: readonly ProjectMember[];
  saves: readonly MemberSave[];
  filter: MemberFilter;
  onInvite: () => void;
};

/** A table, or on phones a list. */
export const MembersList = memo(function MembersList({
  members,
  saves,
  filter,
  onInvite,
}: MembersListProps) {
  const { language, people, canManageMembers } = useWorkspace();
  const isPhone = useIsPhone();
  const texts = membersTexts[language];
  // Looks people up through people.find, so names and e-mails can match although the member
  // records lack them. The empty state below depends on this result, so it also appears when the
  // filter matches nobody.
  const listed = filterMembers(members, filter, people.find);
  const Row = isPhone ? MemberMobileRow : MemberTableRow;
  // The id is the key, so a row keeps its focus and its open menu when filtering shifts its
  // position.
  const drawRow = (member: ProjectMember) => (
    <Row key={member.user_id} member={member} saving={savingOf(member.user_id, saves)} />
  );

  return (
    <>
      <GrowingList
        rows={listed}
        // All words by which the browser's own search would find the row.
        nameOf={({ user_id: id, skill_tags: skills = [] }) => {
          // The id stands in for a missing or empty name. For somebody unknown with the id "lena"
          // and the skill "design", the words are "lena", an empty e-mail and "design".
          const user = people.find(id);
          return [user?.name || id, user?.email, ...skills].join(' ');
        }}
        view={filter}
      >
        {(drawn) =>
          isPhone ? (
            <ul className="MembersList">{drawn.map(drawRow)}</ul>
          ) : (
            <DataTable
              className="MembersTable"
              label={texts.membersListTitle}
              restWidth="47rem"
              columns={[
                { label: texts.membersColumnAccount },
                { label: texts.membersColumnRole },
                { label: texts.membersColumnSkills },
                { label: texts.membersColumnAccess },
                { label: texts.membersColumnJoined },
                { label: texts.membersColumnActions, end: true },
              ]}
            >
              {drawn.map(drawRow)}
            </DataTable>
          )
        }
      </GrowingList>
      {listed.length === 0 && (
        <EmptyState
          icon={Users}
          title={texts.membersEmptyTitle}
          action={
            !isPhone && (
              <Button disabled={!canManageMembers} onClick={onInvite}>
                {texts.membersInviteFirst}
              </Button>
            )
          }
        >
          {texts.membersEmptySubtitle}
        </EmptyState>
      )}
    </>
  );
});
