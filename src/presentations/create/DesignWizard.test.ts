import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { ApiFailure } from '../../foundation/api/failures';
import type { Design } from '../../foundation/records/presentation';
import type { DesignProposal } from './designRequests';
import { canGenerateDesigns, currentBrief, DesignWizard } from './DesignWizard';

const onCreated = vi.fn<(designs: Design | Design[]) => void>();
const get = vi.spyOn(apiClient, 'get');
const post = vi.spyOn(apiClient, 'post');

beforeEach(() => {
  vi.stubEnv('TZ', 'Asia/Tokyo');
  vi.useFakeTimers({ now: new Date('2026-12-18T23:30:00Z') });
  get.mockImplementation((async (path: string) => ({
    data: path.endsWith('/documents') ? [{ id: 'd1' }] : [],
  })) as never);
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
  vi.resetAllMocks();
});

async function openWizard(kept?: ReturnType<DesignWizard['readWork']>) {
  const wizard = new DesignWizard({
    projectId: 'p',
    projectName: ' Shop ',
    language: 'en',
    onCreated,
    kept: kept ?? undefined,
  });
  await wizard.loadDesignSources();
  return wizard;
}

async function review(proposal: DesignProposal) {
  const wizard = await openWizard();
  post.mockResolvedValueOnce({ data: proposal } as never);
  await wizard.createDesignPrompt();
  return wizard;
}

const threeBriefs = {
  design_briefs: ['One', 'Two', 'Three'].map((name) => ({ name, title: name, ba_summary: name })),
};

it('lets the user write the prompt when there is nothing to read', async () => {
  const wizard = await openWizard();
  wizard.selectDocuments([]);
  await wizard.createDesignPrompt();
  expect(post).not.toHaveBeenCalled();
  const { briefs } = wizard.state.getSnapshot();
  // The day is the one in UTC, which is still the day before.
  const brief = { name: 'App', title: 'Shop_design_20261218', ba_summary: '', theme_id: '' };
  expect(briefs).toEqual([brief]);
  const canGenerate = () => canGenerateDesigns(wizard.state.getSnapshot());
  expect(canGenerate()).toBe(false);
  wizard.editBrief({ ba_summary: 'A till' });
  expect(canGenerate()).toBe(true);
  wizard.editBrief({ title: ' ' });
  expect(canGenerate()).toBe(false);
});

it('goes on with the prompts of a wizard that an ended session has closed', async () => {
  const first = await review(threeBriefs);
  first.editBrief({ ba_summary: 'A till' });
  const second = await openWizard(first.readWork());
  const { step, briefs } = second.state.getSnapshot();
  expect([step, briefs]).toEqual(['review', first.state.getSnapshot().briefs]);
  expect((await openWizard()).readWork()).toBeNull();
});

it.each<[string, DesignProposal, string[][]]>([
  [
    'a single prompt',
    { design_briefs: [], ba_summary: 'A till' },
    [['App', 'Shop_design_20261218', 'A till', '']],
  ],
  [
    'proposals with gaps',
    { design_briefs: [{ name: 'Till', title: 'Till', theme_id: 't' }, { title: 'Wall' }] },
    [
      ['Till', 'Till', '', 't'],
      ['App 2', 'Wall', '', ''],
    ],
  ],
])('completes %s', async (_name, proposal, expected) => {
  const { briefs } = (await review(proposal)).state.getSnapshot();
  expect(briefs.map((brief) => Object.values(brief))).toEqual(expected);
});

it.each([
  ['the last, which is current', { current: 2, removed: 2 }, 'Two'],
  ['the current one', { current: 0, removed: 0 }, 'Two'],
  ['one before the current', { current: 1, removed: 0 }, 'Two'],
  ['one behind the current', { current: 0, removed: 2 }, 'One'],
])('removes %s', async (_name, { current, removed }, expected) => {
  const wizard = await review(threeBriefs);
  wizard.selectBrief(current);
  wizard.removeDesignBrief(removed);
  expect(currentBrief(wizard.state.getSnapshot())?.name).toBe(expected);
});

it('takes each picture once, and names what is none until the next good pick', async () => {
  const wizard = await openWizard();
  const logo = new File(['<svg/>'], 'logo.svg', { type: 'image/svg+xml' });
  const picture = () => new File(['png'], 'A.PNG');
  wizard.addReferenceImages([logo, picture()]);
  expect(wizard.state.getSnapshot().error).toMatch(/: logo\.svg$/);
  wizard.addReferenceImages([picture()]);
  const { error, referenceImages } = wizard.state.getSnapshot();
  expect([error, referenceImages.map(({ name }) => name)]).toEqual(['', ['A.PNG']]);
});

it('finds designs that are being made although the answer was lost', async () => {
  const wizard = await review(threeBriefs);
  const made = { id: 'new', title: 'One' } as Design;
  post.mockImplementationOnce(async () => {
    get.mockResolvedValue({ data: [made] } as never);
    throw new ApiFailure('No line.');
  });
  expect(await wizard.generateDesigns()).toBe(true);
  expect(onCreated).toHaveBeenCalledWith([made]);
});

it('sends only what has a prompt, and keeps everything when that fails', async () => {
  const wizard = await review(threeBriefs);
  wizard.editBrief({ ba_summary: '  ' });
  const picture = new File(['png'], 'a.png', { type: 'image/png' });
  wizard.addReferenceImages([picture]);
  const before = wizard.state.getSnapshot();
  post.mockRejectedValueOnce(new Error('no answer'));
  expect(await wizard.generateDesigns()).toBe(false);
  const failed = { ...before, error: 'Could not create design.' };
  expect(wizard.state.getSnapshot()).toEqual(failed);

  post.mockResolvedValueOnce({ data: { designs: [] } } as never);
  expect(await wizard.generateDesigns()).toBe(true);
  expect(onCreated).toHaveBeenCalledWith([]);
  const form = post.mock.lastCall?.[1] as FormData;
  expect([...form]).toEqual([
    ['title', 'Two'],
    ['ba_summary', 'Two\n\n---\n\nThree'],
    [
      'design_briefs',
      '[{"name":"Two","title":"Two","ba_summary":"Two","theme_id":""},{"name":"Three","title":"Three","ba_summary":"Three","theme_id":""}]',
    ],
    ['output_language', 'en'],
    ['files', picture],
  ]);
});
