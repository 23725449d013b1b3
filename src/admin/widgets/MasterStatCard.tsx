/*
 * Shows one figure with its label and a tinted icon, or a placeholder until the figure is known.
 */
import type { Icon } from '../../foundation/widgets/icons';
import type { MasterTone } from './MasterBadge';

type MasterStatCardProps = {
  label: string;
  /** Without one, a place is held for it. */
  value: number | undefined;
  /**
   * Renamed on the way in, since JSX takes only a capitalised name for a component.
   */
  icon: Icon;
  tone: Exclude<MasterTone, 'slate'>;
};

export const MasterStatCard = ({ label, value, icon: IconShape, tone }: MasterStatCardProps) => (
  <div className="Panel MasterStatCard">
    <dl>
      <dt>{label}</dt>
      <dd>{value ?? <span className="Skeleton MasterStatCard-waiting" />}</dd>
    </dl>
    <span className="IconTile" data-size="large" data-hue={tone}>
      <IconShape size={20} aria-hidden />
    </span>
  </div>
);
