/*
 * Checks what the cards of the workspace and the phone make of one awkward project. It has an
 * unknown status, an overlong description with blanks around it, and members without names. Each
 * test renders a single card inside a memory router and queries only within its list item.
 */
import { render, screen, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { MemoryRouter } from 'react-router';
import { expect, it } from 'vitest';
import { statusLabels } from '../foundation/projects/projectStatuses';
import type { Project } from '../foundation/records/project';
import { MobileProjectCard } from './phone/MobileProjectCard';
import { ProjectGridCard, ProjectListCard } from './workspace/ProjectCard';

/**
 * The id is built from the name, so Ben is "id-Ben" and can be made the signed-in user below.
 */
const member = (name?: string) => ({ user_id: `id-${name}`, role: 'member', name }) as const;
/**
 * Seven members, of whom five have names. Trimmed, the description is 102 characters long, and its
 * 100th is the blank after the 99 x.
 */
const project: Project = {
  id: 'p1',
  name: 'Harbour rollout',
  description: ` ${'x'.repeat(99)} yz `,
  status: 'on_ice',
  workspace_category: 'crm',
  owner_id: 'id-Aiko',
  created_at: '2024-03-05T12:00:00',
  subproject_count: 3,
  meeting_count: 24,
  members: [
    { ...member('Aiko'), role: 'owner' },
    ...['Ben', 'Chi', 'Dan', 'Eve'].map(member),
    member(''),
    member(),
  ],
};

/**
 * getByRole throws unless exactly one list item is found, so only one card may be drawn at a time.
 */
function draw(card: React.ReactNode) {
  render(<MemoryRouter>{card}</MemoryRouter>);
  return within(screen.getByRole('listitem'));
}

// Both rows add up to the five named people: four and "+1" on the grid, two and "+3" on the list.
// The two members without a name are not counted.
it.each([
  ['grid', ProjectGridCard, ['Aiko · Owner', 'Ben', 'Chi', 'Dan', '+1 Project members']],
  ['list', ProjectListCard, ['Aiko · Owner', 'Ben', '+3 Project members']],
])('names the people on a %s card, and leads to each of them', async (_name, Card, people) => {
  const opened: string[] = [];
  const surroundings = {
    language: 'en',
    userId: 'id-Ben',
    open: (route: string) => opened.push(route),
  } as const;
  const card = draw(<Card project={project} position={5} {...surroundings} />);

  const buttons = card.getAllByRole('button');
  expect(buttons.map((button) => button.getAttribute('aria-label'))).toEqual([
    '3 subprojects',
    ...people,
  ]);
  // Clicked one after another, so the routes in opened stand in the order of the buttons. Ben is
  // the signed-in user, which is why his button leads to "/profile" without an id.
  for (const button of buttons) await userEvent.click(button);
  expect(opened.slice(0, 3)).toEqual([
    '/projects/detail?id=p1&tab=subprojects',
    '/profile/detail?id=id-Aiko',
    '/profile',
  ]);
  expect(opened.at(-1)).toBe('/projects/detail?id=p1&tab=members');
  expect(card.getByText('Planning')).toBeTruthy();
});

it('shortens a description past 100 characters, without a blank before the dots', () => {
  const surroundings = { language: 'en', userId: 'me', open: () => undefined } as const;
  const card = draw(<ProjectGridCard project={project} position={0} {...surroundings} />);
  expect(card.getByText(`${'x'.repeat(99)}...`)).toBeTruthy();
});

it('shows an unknown status on the phone as its words, and counts all members', () => {
  const card = draw(
    <MobileProjectCard project={project} language="en" statusLabels={statusLabels.en} />,
  );
  // The workspace cards show "Planning" for this same status.
  expect(card.getByText('on ice')).toBeTruthy();
  // Unlike the workspace cards, this count includes the two members without a name.
  expect(card.getByText('7 members')).toBeTruthy();
  expect(card.getByText('24 meetings total')).toBeTruthy();
});
