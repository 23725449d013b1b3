import { expect, it } from 'vitest';
import type { Slide, SlideDesign } from '../../foundation/records/presentation';
import { type DesignPatch, editorSnapshot, patchDesigns } from './deckEdits';
import { hasAnyValue } from './hasAnyValue';
import { createSlideItem, slideContentItems } from './slideItems';

const slide: Slide = { index: 4, layout: 'split', type: '', title: 'Plan', icon_key: 'idea' };

it('patches designs by the numbers of slides, and leaves the old ones as they were', () => {
  const former: SlideDesign = { transition: 'zoom', textColor: '#ffffff', itemOrder: [0] };
  const config = { version: 2, slides: { 5: former } };
  const attempts: [DesignPatch, SlideDesign][] = [
    [
      { textColor: '', iconColor: '#000000' },
      { transition: 'zoom', iconColor: '#000000', itemOrder: [0] },
    ],
    // How the same choice is taken back from all slides.
    [{ textColor: undefined, transition: null, itemOrder: [] }, { itemOrder: [] }],
  ];
  for (const [patch, expected] of attempts)
    expect(patchDesigns(config, [5], patch)).toEqual({ version: 2, slides: { 5: expected } });
  expect(patchDesigns(config, [2, 5], { revealMode: 'manual' }).slides).toEqual({
    2: { revealMode: 'manual' },
    5: { ...former, revealMode: 'manual' },
  });
  expect(config.slides[5]).toBe(former);
});

it('sees in a snapshot what a save would send, and nothing else', () => {
  const snapshot = editorSnapshot(null, [slide]);
  expect(editorSnapshot({}, [{ ...slide, layout: 'cover', icon_key: null }])).toBe(snapshot);
  expect(editorSnapshot({}, [{ ...slide, type: 'content', variant: '', bullets: null }])).toBe(
    snapshot,
  );
  expect(editorSnapshot({}, [{ ...slide, title: '' }])).not.toBe(snapshot);
  expect(editorSnapshot({ slides: { 4: {} } }, [slide])).not.toBe(snapshot);
});

it('counts the visual items, else the bullets, else the title', () => {
  const entries = ['', null, 'One', 'Two', 'Three'];
  expect(slideContentItems({ ...slide, visual_items: entries, bullets: ['No'] }, 2)).toEqual([
    'One',
    'Two',
  ]);
  expect(slideContentItems({ ...slide, visual_items: [null], bullets: entries })).toHaveLength(3);
  expect(slideContentItems({ ...slide, visual_items: [''] })).toEqual([
    { id: 'slide_4_fallback', title: 'Plan', content: '' },
  ]);
  expect(createSlideItem('bullets', () => 'x').id).toBe('main_x');
});

it.each([
  [{ border: { width: 0 } }, true],
  [{ border: { color: '' }, text_shadow: {}, underline: false }, false],
  [[], false],
  [[[null, 'x']], true],
  [undefined, false],
])('tells whether a style holds anything: %j', (style, expected) => {
  expect(hasAnyValue(style)).toBe(expected);
});
