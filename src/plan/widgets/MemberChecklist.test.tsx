import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { PlanContext, type PlanDesk } from '../state/PlanContext';
import { MemberChecklist } from './MemberChecklist';

it('lists those who left the project last, to be taken out only', async () => {
  const onChange = vi.fn<(ids: string[]) => void>();
  const members = [
    { user_id: 'u1', name: 'Aiko' },
    { user_id: 'u2', name: 'Minh' },
  ];
  const value = ['gone', 'u2'];
  render(
    <PlanContext value={{ members, language: 'en' } as unknown as PlanDesk}>
      <MemberChecklist label="Assigned to" value={value} onChange={onChange} />
    </PlanContext>,
  );
  const names = screen.getAllByRole('checkbox').map((box) => box.parentElement?.textContent);
  expect(names.at(-1)).toBe('gone · No longer in project');
  for (const name of ['Aiko', 'Minh', /gone/])
    await userEvent.click(screen.getByRole('checkbox', { name }));
  expect(onChange.mock.calls).toEqual([[['gone', 'u2', 'u1']], [['gone']], [['u2']]]);
});
