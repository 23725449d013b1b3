import { useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { ComponentProps, MouseEvent, RefObject } from 'react';
import { createPortal } from 'react-dom';
import { registerBackAction } from '../navigation/backActions';
import { classNames } from './classNames';
import { OverlayHostContext } from './overlayHost';
import { levelOnTop, openLayer, takeKey } from './overlayLayers';
import type { OverlayLevel } from './openLayers';
import type { VisualViewportBox } from './useVisualViewport';

export type OverlayOptions = {
  /** What its close button does. The owner then stops rendering the overlay or sets `open`. */
  onClose?: () => void;
  /**
   * Escape and the phone's way back close it unless refused here: where every way out decides
   * something.
   */
  closeOn?: { escape?: boolean; back?: boolean; backdrop?: boolean };
  /** Takes back presses and swipes where they do something else, such as a step back. */
  onBack?: () => void;
  /** While its work runs nothing closes it. */
  busy?: boolean;
  /** What gets the focus; the panel itself without it. `none` leaves the focus where it is. */
  initialFocus?: RefObject<HTMLElement | null> | 'none';
  /**
   * How far up it lies at least: a confirmation over a dialog is `nested`. It never opens under what
   * is on screen already.
   */
  level?: OverlayLevel;
};

type OverlayProps = OverlayOptions &
  Omit<ComponentProps<'div'>, 'role' | 'aria-modal'> & {
    shape?: 'card' | 'screen' | 'bottom' | 'drawer';
    /** False hides an overlay that stays mounted. */
    open?: boolean;
    /** Keeps it within this part of the window, such as the one above the keyboard. */
    area?: VisualViewportBox | null;
    blurred?: boolean;
    /** A class for panel and backdrop together. */
    layerClass?: string | undefined;
    /** Makes the backdrop a button of this name, for those who explore the screen by touch. */
    backdropLabel?: string;
  };

/**
 * A modal layer at the end of the document: focus, keys, back presses, scrolling behind it. Owns no
 * look beyond its place and shape. Name it by `aria-label` or `aria-labelledby`.
 */
export function Overlay({
  onClose,
  closeOn,
  onBack,
  busy = false,
  initialFocus,
  level = 'modal',
  shape = 'card',
  open = true,
  area,
  blurred = false,
  layerClass,
  backdropLabel,
  className,
  children,
  ...panelProps
}: OverlayProps) {
  const host = useContext(OverlayHostContext);
  const panel = useRef<HTMLDivElement>(null);
  const [shownLevel, raise] = useState(level);
  const isActive = open && host.shown;
  useLayer(panel, {
    isActive,
    initialFocus,
    level: shownLevel,
    raise,
    onEscape: closeOn?.escape !== false && onClose && closeByEscape,
  });
  const mayGoBack = closeOn?.escape !== false && closeOn?.back !== false;
  const goBack = onBack ?? (mayGoBack ? onClose : undefined);
  useBackPress(isActive && goBack && (() => !busy && goBack()));

  function closeByEscape() {
    if (!busy) onClose?.();
  }

  function closeByBackdrop() {
    if (closeOn?.backdrop && !busy) onClose?.();
  }

  function handleMouseDown(event: MouseEvent) {
    if (event.target !== event.currentTarget) return;
    // Otherwise the press takes the focus away from the panel, or from what gets it back.
    event.preventDefault();
    closeByBackdrop();
  }

  return createPortal(
    <div
      className={classNames('Overlay', layerClass)}
      role="presentation"
      data-shape={shape}
      data-level={shownLevel}
      data-theme={host.theme}
      data-open={open}
      data-blurred={blurred || undefined}
      hidden={!host.shown}
      // While it slides out, React would give the focus back to what closed it.
      inert={!open}
      style={area ? { top: area.top, height: area.height } : undefined}
      onMouseDown={handleMouseDown}
      onKeyDown={(event) => {
        if (takeKey(event.nativeEvent)) event.stopPropagation();
      }}
      // React hands events on to the components around the overlay: a form in here must not send
      // the form it was opened from.
      onSubmit={(event) => event.stopPropagation()}
    >
      {backdropLabel && (
        <button
          type="button"
          className="Overlay-backdrop"
          tabIndex={-1}
          aria-label={backdropLabel}
          onMouseDown={(event) => event.preventDefault()}
          onClick={closeByBackdrop}
        />
      )}
      <div
        tabIndex={-1}
        {...panelProps}
        ref={panel}
        className={classNames('Overlay-panel', className)}
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- <dialog> closes on Escape by itself.
        role="dialog"
        aria-modal="true"
      >
        {children}
      </div>
    </div>,
    document.body,
  );
}

type Handler = (() => void) | false | undefined;

/** Always the newest handler, for registrations that must not be renewed. */
function useNewest(handler: Handler): RefObject<Handler> {
  const newest = useRef(handler);
  useLayoutEffect(() => {
    newest.current = handler;
  });
  return newest;
}

/** Whether there is anything to call. */
function call({ current: handler }: RefObject<Handler>): boolean {
  if (handler) handler();
  return Boolean(handler);
}

function useLayer(
  panel: RefObject<HTMLElement | null>,
  {
    isActive,
    initialFocus,
    level,
    raise,
    onEscape,
  }: Pick<OverlayOptions, 'initialFocus'> & {
    isActive: boolean;
    level: OverlayLevel;
    raise: (level: OverlayLevel) => void;
    onEscape: Handler;
  },
): void {
  const newestOnEscape = useNewest(onEscape);
  // Read while rendering: later a field with "autoFocus" has taken the focus.
  const [focusedBefore] = useState(() => document.activeElement);
  const target = useRef(initialFocus);

  useLayoutEffect(() => {
    const element = panel.current;
    if (!isActive || !element) return;
    const onTop = levelOnTop(level);
    // Drawn again before anybody sees it, and opened then.
    if (onTop !== level) return raise(onTop);
    const focused = document.activeElement;
    const hasFocus = element.contains(focused) && focused instanceof HTMLElement;
    const opener = hasFocus ? focusedBefore : focused;
    // React gives "autoFocus" once; the dialog may be hidden and shown again.
    if (hasFocus) target.current = { current: focused };
    const first = target.current;
    return openLayer(
      { panel: element, level, opener, onEscape: () => call(newestOnEscape) },
      first === 'none' ? first : (first?.current ?? null),
    );
  }, [isActive, panel, level, raise, focusedBefore, newestOnEscape]);
}

function useBackPress(onBack: Handler): void {
  const newestOnBack = useNewest(onBack);
  const takesBack = Boolean(onBack);
  useEffect(() => {
    if (takesBack) return registerBackAction(() => void call(newestOnBack));
  }, [takesBack, newestOnBack]);
}
