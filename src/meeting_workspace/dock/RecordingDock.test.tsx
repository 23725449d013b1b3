import { render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { defaultRecordingDockLayout } from './dockLayout';
import { RecordingDock } from './RecordingDock';

const storageKey = 'dock';
afterEach(() => {
  vi.restoreAllMocks();
  localStorage.clear();
});

it('opens the default layout when the stored one fails as it is drawn', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const layout = defaultRecordingDockLayout('en');
  layout.layout.children?.reverse();
  localStorage.setItem(storageKey, JSON.stringify({ version: 1, layout }));
  const panelCounts = {
    get notes() {
      if (localStorage.getItem(storageKey)) throw new Error('This layout cannot be drawn.');
      return 2;
    },
  };
  render(
    <RecordingDock language="en" storageKey={storageKey} panelCounts={panelCounts}>
      {null}
    </RecordingDock>,
  );
  const tabs = await screen.findAllByRole('tab');
  expect(tabs[0]?.textContent).toBe('Summary');
  expect(localStorage.getItem(storageKey)).toBeNull();
});
