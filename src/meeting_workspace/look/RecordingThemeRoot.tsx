import './meetingLook.css';
import { useContext, useLayoutEffect, useMemo, useRef } from 'react';
import type { ComponentProps } from 'react';
import { classNames } from '../../foundation/widgets/classNames';
import { OverlayHostContext } from '../../foundation/widgets/dialogs/overlayHost';
import type { RecordingTheme } from './useRecordingTheme';

type RecordingThemeRootProps = ComponentProps<'div'> & { theme: RecordingTheme };

/** The outermost element of a meeting screen: all in it is light or dark, and so are its dialogs. */
export function RecordingThemeRoot({ theme, className, ...rest }: RecordingThemeRootProps) {
  const { shown } = useContext(OverlayHostContext);
  const host = useMemo(() => ({ theme, shown }), [theme, shown]);
  const root = useRef<HTMLDivElement>(null);
  // In a page, what stands beside the meeting must match it, such as the card of a running one.
  useLayoutEffect(() => {
    if (root.current?.closest('.AppShell')) document.documentElement.dataset.theme = theme;
  }, [theme]);
  return (
    <OverlayHostContext value={host}>
      <div
        {...rest}
        ref={root}
        className={classNames('recording-theme-root', className)}
        data-recording-theme={theme}
      />
    </OverlayHostContext>
  );
}
