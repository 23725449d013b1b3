import { useContext, useId, useState } from 'react';
import type { MouseEvent, ReactNode } from 'react';
import { createPortal } from 'react-dom';
import { MenuList } from './MenuList';
import type { MenuItem } from './MenuList';
import { OverlayHostContext } from '../dialogs/overlayHost';

type MenuButtonProps = {
  'aria-haspopup': 'menu';
  'aria-expanded': boolean;
  'aria-controls': string | undefined;
  onClick: (event: MouseEvent<HTMLElement>) => void;
};

type MenuProps = {
  /** Accessible name of the list. */
  label: string;
  items: readonly MenuItem[];
  /** Draws the button; give it these props. */
  button: (props: MenuButtonProps) => ReactNode;
};

/** A button that opens a short list of actions below itself. A press anywhere else closes it. */
export function Menu({ label, items, button }: MenuProps) {
  const host = useContext(OverlayHostContext);
  const listId = useId();
  const [opener, setOpener] = useState<HTMLElement | null>(null);

  return (
    <>
      {button({
        'aria-haspopup': 'menu',
        'aria-expanded': opener !== null,
        'aria-controls': opener ? listId : undefined,
        onClick: ({ currentTarget }) => setOpener(opener ? null : currentTarget),
      })}
      {opener &&
        createPortal(
          <div data-theme={host.theme} hidden={!host.shown}>
            <MenuList
              id={listId}
              label={label}
              items={items}
              opener={opener}
              onClose={() => setOpener(null)}
            />
          </div>,
          // The menu of a button in a dialog lies in that dialog, or it would be drawn under it.
          opener.closest('.Overlay') ?? document.body,
        )}
    </>
  );
}
