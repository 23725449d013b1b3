/*
 * Checks what generalFields makes of a project and the user's edits. Each row lays its own
 * differences over one sample project, passes the edits and compares the result with the expected
 * fields.
 */
import { expect, it } from 'vitest';
import type { Project } from '../../../foundation/records/project';
import { generalFields } from './generalForm';

const project: Project = {
  id: 'p',
  name: ' Harbour ',
  description: 'Two yards',
  workspace_category: 'erp',
  status: 'paused',
  deadline_at: '2025-03-09T00:00:00+00:00',
  owner_id: 'tom',
  created_at: '2024-03-05T14:07:09Z',
};
/**
 * Even without edits the name loses its outer spaces, "erp" becomes "crm_erp", and the deadline is
 * cut to "2025-03-09" and rebuilt with a Z in place of +00:00.
 */
const unchanged = {
  name: 'Harbour',
  description: 'Two yards',
  workspace_category: 'crm_erp',
  status: 'paused',
  deadline_at: '2025-03-09T00:00:00Z',
};

it.each([
  ['what nobody touched stays', {}, {}, unchanged],
  [
    'words of another version stay',
    { status: 'archived', workspace_category: 'robotics' },
    {},
    { ...unchanged, status: 'archived', workspace_category: 'robotics' },
  ],
  ['no deadline', {}, { deadline_at: '' }, { ...unchanged, deadline_at: null }],
  ['an emptied description goes', {}, { description: ' ' }, { ...unchanged, description: '' }],
  [
    'where there was none, none is sent',
    { description: null },
    { description: ' ' },
    { ...unchanged, description: undefined },
  ],
])('%s', (_name, held, edits, sent) => {
  // toEqual treats an undefined property like a missing one, so "description: undefined" in a row
  // means that no description is sent.
  expect(generalFields({ ...project, ...held }, edits)).toEqual(sent);
});
