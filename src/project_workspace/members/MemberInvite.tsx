/*
 * Searches for people by the typed text and adds one to the project, either with the main button,
 * which takes the first match, or from the list of results. Both ways lead through `add`, which
 * passes the person and the chosen role to `addProjectMember` and goes by its answer. While the
 * members tab is locked, the button shows as busy and the results are disabled. The ref to the
 * text field comes from the caller, who can therefore focus it as well.
 */
import { type RefObject, useState } from 'react';
import { MemberSearchResults } from '../../foundation/people/MemberSearchResults';
import { useMemberSearch } from '../../foundation/people/useMemberSearch';
import type { UserSummary } from '../../foundation/records/account';
import type { ProjectRole } from '../../foundation/records/project';
import { Button } from '../../foundation/widgets/Button';
import { UserPlus } from '../../foundation/widgets/icons';
import { Panel } from '../../foundation/widgets/Panel';
import { SelectField } from '../../foundation/widgets/fields/SelectField';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { RequiredLabel } from '../page/RequiredLabel';
import { useWorkspace } from '../page/workspaceContext';
import { useMembersTab } from './membersTabContext';
import { membersTexts } from './ProjectMembersTab.texts';

/** Finds people and adds them to the project. */
export function MemberInvite({ field }: { field: RefObject<HTMLInputElement | null> }) {
  const { project, members, language } = useWorkspace();
  const { isLocked, addProjectMember } = useMembersTab();
  const isPhone = useIsPhone();
  const [query, setQuery] = useState('');
  // Phones get no select for this, so people are added there with the role already held here,
  // `member` from the start.
  const [role, setRole] = useState<ProjectRole>('member');
  // The present members are passed as `except`, so that nobody is offered who already belongs to
  // the project.
  const search = useMemberSearch(query, {
    projectId: project.id,
    except: members.map(({ user_id }) => user_id),
  });
  const texts = membersTexts[language];
  const common = workspaceTexts[language];
  // Undefined unless the search has found somebody, which disables the main button.
  const [first] = search.status === 'found' ? search.users : [];
  const send = isPhone ? texts.membersInviteSendShort : texts.membersInviteSend;

  async function add(user: UserSummary) {
    // What was pressed goes away; the next name is typed here.
    field.current?.focus();
    // Emptied before the wait, so the next name can be typed meanwhile. `query` still holds the
    // text from the moment of the press: if adding `aik` fails, an empty field gets `aik` back,
    // but one that reads `mi` by then keeps `mi`.
    setQuery('');
    // It comes back to be tried again, unless the next one is typed by now.
    if (!(await addProjectMember(user, role))) setQuery((now) => now || query);
  }

  return (
    <Panel
      className="MemberInvite"
      title={texts.membersInvitePanelTitle}
      subtitle={texts.membersInviteDescriptionText}
    >
      <div className="MemberInvite-form">
        <TextField
          ref={field}
          className="MemberInvite-search"
          label={<RequiredLabel>{texts.membersColumnEmail}</RequiredLabel>}
          enterKeyHint="search"
          autoComplete="off"
          placeholder={texts.membersInviteEmailPlaceholder}
          value={query}
          onChange={({ target }) => setQuery(target.value)}
        />
        {!isPhone && (
          <SelectField
            className="MemberInvite-role"
            label={<RequiredLabel>{texts.membersColumnRole}</RequiredLabel>}
            value={role}
            onChange={({ target }) => setRole(target.value as ProjectRole)} // one of those below
          >
            <option value="member">{common.roleMember}</option>
            <option value="admin">{common.roleAdmin}</option>
          </SelectField>
        )}
        <Button
          icon={UserPlus}
          busy={isLocked}
          disabled={!first}
          onClick={() => first && void add(first)}
        >
          {isLocked ? common.saving : send}
        </Button>
      </div>
      <MemberSearchResults
        language={language}
        search={search}
        disabled={isLocked}
        onAdd={(user) => void add(user)}
      />
    </Panel>
  );
}
