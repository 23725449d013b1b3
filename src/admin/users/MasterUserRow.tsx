import type { Company, MasterUser } from '../../foundation/records/master';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { formatMasterDateTime } from '../format/masterFormats';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterBadge } from '../widgets/MasterBadge';
import { UserAccountActions, type UserAccountActionsProps } from './UserAccountActions';
import { type CompanyChange, UserCompanySelect } from './UserCompanySelect';

type MasterUserRowProps = Omit<UserAccountActionsProps, 'target'> & {
  item: MasterUser;
  companies?: readonly Pick<Company, 'id' | 'name'>[];
  /** Without it the row has no company column. */
  onCompanyChange?: CompanyChange;
};

/**
 * One account, in the list of all and, with fewer parts, in the dashboard's list of newcomers. The style
 * sheet places the parts, in four layouts: one that it doesn't know moves the others, or covers one.
 */
export function MasterUserRow({
  item,
  companies = [],
  onCompanyChange,
  ...actions
}: MasterUserRowProps) {
  const { language, texts } = useMasterTexts();
  const { account, common } = texts;
  return (
    <li className="ConsoleRow AccountRow" aria-label={item.email}>
      <div className="ConsoleRow-person">
        <UserAvatar name={item.name} avatarUrl={item.avatar_url} />
        <div className="ConsoleRow-lines">
          <p className="ConsoleRow-title Truncate">{item.name}</p>
          <p className="ConsoleRow-text Truncate">{item.email}</p>
        </div>
      </div>
      <div className="ConsoleRow-pills">
        <MasterBadge tone={item.is_admin ? 'blue' : 'slate'}>
          {item.is_admin ? common.admin : common.standardUser}
        </MasterBadge>
        <MasterBadge tone={item.enabled ? 'green' : 'amber'}>
          {item.enabled ? account.activated : account.pending}
        </MasterBadge>
      </div>
      {onCompanyChange && (
        <UserCompanySelect
          target={item}
          companies={companies}
          busy={actions.busy}
          onChange={onCompanyChange}
        />
      )}
      <time className="ConsoleRow-time">{formatMasterDateTime(item.created_at, language)}</time>
      <UserAccountActions {...actions} target={item} />
    </li>
  );
}
