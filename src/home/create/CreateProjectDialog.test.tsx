import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { beforeEach, expect, it } from 'vitest';
import { ApiFailure } from '../../foundation/api/failures';
import { storeTokens } from '../../foundation/api/storedSession';
import type { NewProject } from '../../foundation/projects/useProjectDraft';
import { CreateProjectDialog } from './CreateProjectDialog';

beforeEach(() => storeTokens({ access_token: 'a' }));

const failureOf = (detail: unknown) => new ApiFailure('refused', { status: 400, data: { detail } });

function open(create: () => Promise<void> = async () => undefined) {
  const sent: NewProject[] = [];
  render(
    <CreateProjectDialog
      language="en"
      isCreating={false}
      onCreate={(project) => {
        sent.push(project);
        return create();
      }}
      onClose={() => undefined}
    />,
  );
  return { sent, name: screen.getByLabelText<HTMLInputElement>('Project name') };
}

it('takes 120 characters as people count them, and sends what was typed without its edges', async () => {
  const { sent, name } = open();
  await userEvent.click(name);
  await userEvent.paste(`${' '.repeat(2)}${'x'.repeat(117)}🚢 too long`);
  expect(screen.getByText('120/120')).toBeTruthy();
  await userEvent.type(screen.getByLabelText('Description'), '   ');
  await userEvent.click(name);
  await userEvent.keyboard('{Enter}');
  await userEvent.click(screen.getByText('Save draft'));

  const project = { name: `${'x'.repeat(117)}🚢`, workspace_category: 'software', members: [] };
  expect(JSON.parse(JSON.stringify(sent))).toEqual([
    { ...project, status: 'planning' },
    { ...project, status: 'draft' },
  ]);
});

it('creates nothing from blanks', async () => {
  const { sent, name } = open();
  await userEvent.type(name, '   {Enter}');
  await userEvent.click(screen.getByText('Save draft'));
  expect(sent).toEqual([]);
});

it.each([
  ['in the words of the server', 'This name is taken.', 'This name is taken.'],
  ['in its own words when the server sent a code', 'name_taken', /^Could not create the project/],
  ['in its own words when the server sent a list', [{ msg: 'too short' }], /^Could not create/],
])('tells a failure %s, and keeps the entries', async (_name, detail, told) => {
  const { name } = open(async () => {
    throw failureOf(detail);
  });
  await userEvent.type(name, 'Harbour{Enter}');
  expect((await screen.findByRole('alert')).textContent).toMatch(told);
  expect(name.value).toBe('Harbour');
});
