import { Link } from 'react-router';
import { ChevronRight, type Icon } from '../../foundation/widgets/icons';

type ProfileMenuRowProps = { href: string; icon: Icon; label: string };

/** A row that leads to another page or view. */
export function ProfileMenuRow({ href, icon, label }: ProfileMenuRowProps) {
  return (
    <Link className="SettingRow" to={href}>
      <MenuRowContent icon={icon} label={label} />
    </Link>
  );
}

/** What every row shows that leads somewhere. */
export function MenuRowContent({
  icon: IconShape,
  label,
}: Pick<ProfileMenuRowProps, 'icon' | 'label'>) {
  return (
    <>
      <IconShape size={20} aria-hidden />
      <span className="SettingRow-lines">
        <span className="SettingRow-label">{label}</span>
      </span>
      <ChevronRight size={18} aria-hidden />
    </>
  );
}
