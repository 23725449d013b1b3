import { IconButton } from '../../../foundation/widgets/IconButton';
import { CodeXml, Type } from '../../../foundation/widgets/icons';

type FieldToggleProps = {
  label: string;
  /** Lit while something is set. */
  active?: boolean;
  onClick: () => void;
};

/** Opens the formatted text of a field. */
export const HtmlToggleButton = ({ active = false, ...button }: FieldToggleProps) => (
  <IconButton
    {...button}
    className="FieldToggle"
    size="small"
    icon={CodeXml}
    aria-pressed={active}
    data-kind="html"
  />
);

/** Opens the look of a field. */
export const StyleToggleButton = ({ active = false, ...button }: FieldToggleProps) => (
  <IconButton
    {...button}
    className="FieldToggle"
    size="small"
    icon={Type}
    aria-pressed={active}
    data-kind="style"
  />
);
