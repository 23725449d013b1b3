/*
 * Mounts a reader and a page side by side under one provider and notes each render of the reader.
 * The list of notes therefore shows both what the frame displayed and that equal wishes caused no
 * further render.
 */
import { act, render } from '@testing-library/react';
import { type ReactNode, useState } from 'react';
import { expect, it } from 'vitest';
import type { UiLanguage } from '../ui_language/uiLanguage';
import { AppShellProvider, useAppShellContext } from './appShellContext';
import { mobileTabItems } from './navItems';
import { useAppShellConfig } from './useAppShellConfig';

it('shows the wishes of the page on screen, and renders nobody for equal ones', () => {
  const frames: string[] = [];
  function Frame() {
    const { title, backHref = 'no way back', navItems } = useAppShellContext().config;
    frames.push([title, backHref, ...navItems.map((item) => item.label)].join(', '));
    return null;
  }

  // The page puts its state setter here while rendering, so that the test can make it render again
  // from outside.
  let show: (state: { language: UiLanguage }) => void = () => {};
  function Page() {
    const [{ language }, setState] = useState<{ language: UiLanguage }>({ language: 'en' });
    show = setState;
    // A page that also reads the frame's state could chase it without end.
    useAppShellContext();
    useAppShellConfig({ title: 'Plan', navItems: mobileTabItems(language) });
    return null;
  }
  function PageWithBackLink() {
    useAppShellConfig({ backHref: '/history' });
    return null;
  }

  // The same element is used each time. React skips an unchanged element, so `Frame` renders again
  // only when its context changes.
  const frame = <Frame />;
  const withPage = (page: ReactNode) => (
    <AppShellProvider>
      {frame}
      {page}
    </AppShellProvider>
  );
  const { rerender } = render(withPage(<Page />));
  // A new object with the same language renders the page again and builds new but equal items,
  // which must add no frame.
  act(() => show({ language: 'en' }));
  act(() => show({ language: 'vi' }));
  rerender(withPage(<PageWithBackLink />));
  rerender(withPage(null));

  // Swapping the pages gives a single frame: the title "Plan" is gone together with the tabs, and
  // no defaults show in between. Only the removal of the last page brings the defaults back.
  expect(frames).toEqual([
    ', no way back',
    'Plan, no way back, Projects, Categories, Profile',
    'Plan, no way back, Dự án, Danh mục, Thông tin',
    ', /history',
    ', no way back',
  ]);
});
