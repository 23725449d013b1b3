import { fireEvent, render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { useState } from 'react';
import { expect, it, vi } from 'vitest';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { ConfirmDialog } from '../../foundation/widgets/dialogs/ConfirmDialog';
import { useOverlayCount } from '../../foundation/widgets/dialogs/useOverlayCount';
import { WorkspaceModal } from './WorkspaceModal';

function Issue() {
  const [depth, setDepth] = useState(0);
  return (
    <>
      <output>{useOverlayCount()}</output>
      <button onClick={() => setDepth(1)}>Open</button>
      {depth > 0 && (
        <WorkspaceModal title="Issue" onClose={() => setDepth(0)}>
          <button onClick={() => setDepth(2)}>Delete</button>
        </WorkspaceModal>
      )}
      {depth > 1 && (
        <ConfirmDialog
          title="Delete?"
          action="Delete it"
          onCancel={() => setDepth(1)}
          onConfirm={() => {}}
        >
          It is gone for good.
        </ConfirmDialog>
      )}
    </>
  );
}

it('closes one dialog at a time', async () => {
  const user = userEvent.setup();
  render(<Issue />, { wrapper: LanguageProvider });
  await user.click(screen.getByText('Open'));
  await user.click(screen.getByText('Delete'));
  const counts = [screen.getByRole('status').textContent];
  for (const opener of ['Delete', 'Open']) {
    await user.keyboard('{Escape}');
    expect(document.activeElement).toBe(screen.getByText(opener));
    counts.push(screen.getByRole('status').textContent);
  }
  expect(counts).toEqual(['2', '1', '0']);
});

it('stays while it is busy', async () => {
  const onCancel = vi.fn<() => void>();
  render(
    <ConfirmDialog title="Delete?" action="Delete it" busy onCancel={onCancel} onConfirm={onCancel}>
      It is gone for good.
    </ConfirmDialog>,
    { wrapper: LanguageProvider },
  );
  await userEvent.keyboard('{Escape}');
  fireEvent.mouseDown(document.querySelector('.Overlay')!);
  for (const name of ['Close', 'Cancel', 'Delete it']) {
    await userEvent.click(screen.getByRole('button', { name }));
  }
  expect(onCancel).not.toHaveBeenCalled();
});
