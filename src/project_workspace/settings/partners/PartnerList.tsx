import { formatShortDate } from '../../../foundation/format/dates';
import type { ProjectPartner } from '../../../foundation/records/project';
import { DataTable } from '../../../foundation/widgets/lists/DataTable';
import { IconButton } from '../../../foundation/widgets/IconButton';
import {
  Ellipsis,
  type Icon,
  Mail,
  Pencil,
  Phone,
  Trash2,
} from '../../../foundation/widgets/icons';
import { Menu } from '../../../foundation/widgets/pickers/Menu';
import { useIsPhone } from '../../../foundation/widgets/useIsPhone';
import { useWorkspace } from '../../page/workspaceContext';
import { partnersTexts } from './PartnersSection.texts';

const none = '—';

type PartnerActions = {
  /** Nothing else can be deleted or changed meanwhile. */
  deletingId: string | null;
  onEdit: (partner: ProjectPartner) => void;
  onDelete: (partnerId: string) => void;
};

type PartnerListProps = PartnerActions & { partners: readonly ProjectPartner[] };

/** A table; on phones a list in which everything can be read without scrolling sideways. */
export function PartnerList({ partners, ...actions }: PartnerListProps) {
  const { language, isOwnerOrAdmin } = useWorkspace();
  const texts = partnersTexts[language];
  const isPhone = useIsPhone();
  if (isPhone) {
    return (
      <ul className="PartnerList">
        {partners.map((partner) => (
          <PartnerMobileRow key={partner.id} partner={partner} {...actions} />
        ))}
      </ul>
    );
  }
  return (
    <DataTable
      className="PartnersTable"
      label={texts.partnersTitle}
      restWidth="10.75rem"
      columns={[
        { label: texts.partnersColumnPartner, width: '12rem' },
        { label: texts.partnersColumnContact, width: '13.5rem' },
        { label: texts.partnersColumnNote },
        { label: texts.partnersColumnUpdated, width: '5.5rem' },
        ...(isOwnerOrAdmin
          ? [{ label: texts.partnersColumnActions, width: '5.75rem', end: true }]
          : []),
      ]}
    >
      {partners.map((partner) => (
        <PartnerTableRow key={partner.id} partner={partner} {...actions} />
      ))}
    </DataTable>
  );
}

type PartnerRowProps = PartnerActions & { partner: ProjectPartner };

function PartnerTableRow({ partner, deletingId, onEdit, onDelete }: PartnerRowProps) {
  const { language, isOwnerOrAdmin } = useWorkspace();
  const texts = partnersTexts[language];
  const { id, email, phone, note, updated_at: updatedAt } = partner;
  return (
    <tr>
      <td>
        <PartnerName partner={partner} />
      </td>
      <td>
        <PartnerContact partner={partner} />
        {!email && !phone && <span>{none}</span>}
      </td>
      <td>
        <p className="PartnersTable-note Clamp" title={note ?? undefined}>
          {note || none}
        </p>
      </td>
      <td>{updatedAt ? formatShortDate(updatedAt, language) : none}</td>
      {isOwnerOrAdmin && (
        <td data-end>
          <IconButton
            icon={Pencil}
            label={texts.partnersEditTitle}
            aria-description={partnerName(partner)}
            disabled={deletingId !== null}
            onClick={() => onEdit(partner)}
          />
          <IconButton
            icon={Trash2}
            label={texts.partnersDelete}
            aria-description={partnerName(partner)}
            busy={deletingId === id}
            disabled={deletingId !== null}
            onClick={() => onDelete(id)}
          />
        </td>
      )}
    </tr>
  );
}

function PartnerMobileRow({ partner, deletingId, onEdit, onDelete }: PartnerRowProps) {
  const { language, isOwnerOrAdmin } = useWorkspace();
  const texts = partnersTexts[language];
  const { id, note, updated_at: updatedAt } = partner;
  return (
    <li className="PartnerMobileRow">
      <div className="PartnerMobileRow-lines">
        <PartnerName partner={partner} />
        <PartnerContact partner={partner} />
        {note && <p className="PartnerMobileRow-note">{note}</p>}
        {updatedAt && (
          <p className="PartnerMobileRow-updated">
            {texts.partnersColumnUpdated} {formatShortDate(updatedAt, language)}
          </p>
        )}
      </div>
      {isOwnerOrAdmin && (
        // Side by side, the thumb would delete somebody who was to be edited.
        <Menu
          label={texts.partnersColumnActions}
          items={[
            { label: texts.partnersEditTitle, icon: Pencil, onSelect: () => onEdit(partner) },
            {
              label: texts.partnersDelete,
              icon: Trash2,
              danger: true,
              onSelect: () => onDelete(id),
            },
          ]}
          button={(menuButton) => (
            <IconButton
              {...menuButton}
              icon={Ellipsis}
              label={texts.partnersColumnActions}
              aria-description={partnerName(partner)}
              busy={deletingId === id}
              disabled={deletingId !== null}
            />
          )}
        />
      )}
    </li>
  );
}

const partnerName = ({ name, email }: ProjectPartner) => name || email || 'Partner';

function PartnerName({ partner }: { partner: ProjectPartner }) {
  return (
    <div className="PartnerName">
      <p className="PartnerName-name">{partnerName(partner)}</p>
      {partner.title && <p className="PartnerName-title">{partner.title}</p>}
    </div>
  );
}

function PartnerContact({ partner: { email, phone } }: { partner: ProjectPartner }) {
  const line = (IconShape: Icon, text: string) => (
    <p className="PartnerContact" title={text}>
      <IconShape size={14} aria-hidden />
      <span>{text}</span>
    </p>
  );
  return (
    <>
      {email && line(Mail, email)}
      {phone && line(Phone, phone)}
    </>
  );
}
