import { type ComponentProps, type ReactNode, useId, useState } from 'react';
import { classNames } from '../classNames';
import { IconButton } from '../IconButton';
import { type Icon, X } from '../icons';
import { Overlay } from './Overlay';
import { Spinner } from '../Spinner';

type DrawerProps = {
  title: string;
  closeLabel: string;
  open: boolean;
  onClose: () => void;
  children: ReactNode;
};

/**
 * A panel from the right edge. It stays mounted, or it could not slide out; its content is first drawn
 * when it opens.
 */
export function Drawer({ title, closeLabel, open, onClose, children }: DrawerProps) {
  const titleId = useId();
  const [wasOpened, noteOpening] = useState(open);
  if (open && !wasOpened) noteOpening(true);
  return (
    <Overlay
      shape="drawer"
      className="Drawer"
      open={open}
      onClose={onClose}
      closeOn={{ backdrop: true }}
      backdropLabel={closeLabel}
      aria-labelledby={titleId}
    >
      <div className="Drawer-header">
        <IconButton icon={X} label={closeLabel} onClick={onClose} />
        <h2 className="Drawer-title" id={titleId}>
          {title}
        </h2>
      </div>
      {wasOpened && children}
    </Overlay>
  );
}

export const DrawerSection = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className="Drawer-section">
    <h3 className="Drawer-sectionTitle">{title}</h3>
    {children}
  </section>
);

type DrawerButtonProps = Omit<ComponentProps<'button'>, 'children'> & {
  icon: Icon;
  label: string;
  danger?: boolean;
  /** The button's work runs: it can't be pressed again, and a spinner takes the icon's place. */
  busy?: boolean;
};

export const DrawerButton = ({
  icon: IconShape,
  label,
  danger = false,
  busy = false,
  className,
  ...button
}: DrawerButtonProps) => (
  <button
    type="button"
    {...button}
    className={classNames('Drawer-entry', className)}
    data-danger={danger || undefined}
    disabled={busy}
    aria-busy={busy || undefined}
  >
    {busy ? <Spinner size={20} /> : <IconShape size={20} aria-hidden />}
    <span>{label}</span>
  </button>
);
