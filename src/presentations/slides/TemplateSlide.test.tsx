/*
 * Renders whole slides and compares what they show and uncover with the plan and the slide design.
 * `slide` fills in a basic record, and `draw` renders it and then applies the reveal design; the
 * tests that draw read texts, classes and styles from the container. The first test runs each pair
 * of layout and variant through all of `contents`, and the others check single rules such as
 * numbering, labels, colours and redrawing.
 */
import { fireEvent, render } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import type { Slide, SlideDesign, SlideItem } from '../../foundation/records/presentation';
import { itemStyleAttributes } from './itemStyleAttributes';
import { layoutVariants } from './layouts';
import { planSlide } from './planSlide';
import { applyRevealDesign, updateRevealProgress } from './revealDesign';
import { TemplateSlide } from './TemplateSlide';
import { slideDesignFor } from './themes';
import { typePillStyle } from './typePillStyle';

/**
 * Seven names fill two rows of three on the winding road and begin a third.
 */
const names = ['Alpha', 'Bravo', 'Charlie', 'Delta', 'Echo', 'Foxtrot', 'Golf'];
const record = (name: string): SlideItem => ({ id: name, title: name, content: `About ${name}` });
/**
 * Places 0, 2, 4 and 6 get a picture, the others an explicit null, so both kinds of item meet in
 * one slide.
 */
const pictured = (name: string, place: number): SlideItem => ({
  ...record(name),
  image: place % 2 === 0 ? { url: '/uploads/a.png' } : null,
});

/**
 * `fields` is spread last and so overrides these values. The notes hold a word that the first test
 * searches for in the drawn text, where it must not turn up.
 */
const slide = (fields: Partial<Slide>): Slide => ({
  index: 3,
  layout: 'split',
  type: 'Overview',
  title: 'One board',
  subtitle: 'For two harbours',
  visual_title: 'What it gives back',
  notes: 'secret',
  ...fields,
});

/**
 * The reveal design works on the rendered elements, so it is applied after `render`, under the
 * index of the slide.
 */
function draw(shown: Slide, slideDesign: SlideDesign = {}) {
  const view = render(
    <TemplateSlide slide={shown} total={12} variantSalt="" slideDesign={slideDesign} />,
  );
  applyRevealDesign(view.container, { slides: { [shown.index]: slideDesign } });
  return view.container;
}

// Takes the spy off console.error again, so that one test doesn't count the errors of another.
afterEach(() => vi.restoreAllMocks());

/**
 * The name of each content goes into the compared object, so a failure tells which one it was.
 */
const contents: [string, Partial<Slide>][] = [
  ['nothing', { subtitle: null, title: '' }],
  ['one text', { visual_items: ['Alpha'] }],
  ['texts in the bullets', { bullets: ['Alpha', null, 'Bravo', ''], visual_items: [null] }],
  ['three items', { bullets: names.map(record), visual_items: names.slice(0, 3).map(record) }],
  ['seven items', { bullets: ['Alpha'], visual_items: names.map(record) }],
  ['pictures', { bullets: names.map(record), visual_items: names.map(pictured) }],
  ['pictures in the bullets', { bullets: names.map(pictured) }],
  // As the server may write what nobody has set.
  [
    'nulls',
    {
      type_style: null as never,
      visual_items: [
        { ...record('Alpha'), style: null, image: { url: '/uploads/a.png', style: null } },
        {
          ...record('Bravo'),
          title_style: { border: null },
          image: { url: '/uploads/a.png', style: { border: null } },
        },
      ],
    },
  ],
  ['an empty item', { visual_items: [{ ...record(''), content: '' }] }],
];

/**
 * One flat list of pairs gives each design a test case of its own.
 */
const designs = Object.entries(layoutVariants).flatMap(([layout, variants]) =>
  variants.map((variant) => ({ layout, variant })),
);

it.each(designs)('$layout/$variant uncovers what its plan lists', ({ layout, variant }) => {
  // React reports such things as missing keys through console.error. The spy has to be in place
  // before the first drawing to count them.
  const errors = vi.spyOn(console, 'error');
  for (const [content, fields] of contents) {
    const shown = slide({ layout, variant, ...fields });
    // In manual mode the items become fragments with an index, which can be compared with the
    // steps of the plan.
    const container = draw(shown, { revealMode: 'manual' });
    // What is drawn anew for a missing picture keeps its turn.
    for (const picture of container.querySelectorAll('img')) fireEvent.error(picture);
    // Document order can differ from the order of uncovering, as on the winding road. The index is
    // made a number first, so that 10 sorts after 9 and not after 1.
    const marked = [...container.querySelectorAll<HTMLElement>('.velmio-reveal-item.fragment')]
      .map(({ dataset, textContent }) => ({ turn: Number(dataset.fragmentIndex), textContent }))
      .toSorted((a, b) => a.turn - b.turn);
    const { steps } = planSlide(shown);
    // Steps without a detail are passed over. A step whose element doesn't exist counts as missing
    // too, since the optional chain then gives undefined.
    const missing = steps.filter(
      ({ label, detail, index }) => detail && !marked[index]?.textContent.includes(label),
    );
    // Finds notes that leaked, and values that were turned into text by mistake. `match` gives
    // null when there are none.
    const faults = container.textContent.match(/secret|undefined|null|NaN|\[object/);

    expect({ content, turns: marked.map(({ turn }) => turn), missing, faults }).toEqual({
      content,
      turns: steps.map(({ index }) => index),
      missing: [],
      faults: null,
    });
  }
  expect(errors).not.toHaveBeenCalled();
});

/**
 * Gives the texts in document order, which the expected lists below depend on.
 */
const texts = (container: HTMLElement, selector: string) =>
  [...container.querySelectorAll(selector)].map(({ textContent }) => textContent);

it('lays out a road there and back, and numbers it as it is told', () => {
  const road = { layout: 'timeline', variant: 'snake_path', visual_items: names };
  const numbers = texts(draw(slide(road)), '.velmio-roadmap-snake-step > span');
  // The second row runs backwards, so 06 comes before 04 in the document while each number still
  // tells the reading order. The seventh item begins a new row alone.
  expect(numbers).toEqual(['01', '02', '03', '06', '05', '04', '07']);
});

// A cover has a fixed label whatever its type. Elsewhere the number comes first, and an empty type
// is replaced by a word that depends on the layout.
it.each([
  ['cover', 'Kick-off', 'Velmio Presentation'],
  ['closing', '', '03 · Next'],
  ['split', '', '03 · Content'],
  ['timeline', 'Plan', '03 · Plan'],
])('heads a %s of type "%s" with "%s"', (layout, type, label) => {
  const container = draw(slide({ layout, type }));
  expect(texts(container, '.velmio-section-label, .velmio-page-num')).toEqual([label, '03 / 12']);
});

it('says in a list what is written, and on a card nothing twice', () => {
  // Title and content of the first bullet differ only in case: the list shows both, the card drops
  // the repetition.
  const bullets = [{ title: 'Plan', content: 'plan' }, { content: 'Only this' }, { label: 'A: b' }];
  // Only direct children that are `strong` or `p` are read, which leaves out the number on a card.
  const written = (layout: string, variant: string, card: string) =>
    texts(draw(slide({ layout, variant, bullets })), `${card} > :is(strong, p)`);
  expect(written('split', 'balanced_split', 'li')).toEqual(['Plan', 'plan', 'Only this', 'A: b']);
  expect(written('closing', 'action_split', '.velmio-closing-action')).toEqual([
    'Plan',
    'Only this',
    'A: b',
  ]);
});

// Label, title and subtitle are uncovered here. Delays start at 90ms and grow by 60ms a turn. An
// order counts from 1, so 3 gives 210ms, and 0 is treated like 1. At presses, -3 is shown from the
// start, 2.7 counts as 2 and gives index 1, and the third element, absent from the order, keeps
// its own turn.
it.each<[string, SlideDesign, (string | undefined)[]]>([
  ['by itself, one after the other', {}, ['90ms', '150ms', '210ms']],
  ['by itself, in an order', { itemOrder: [3, 1, 0] }, ['210ms', '90ms', '90ms']],
  ['at presses', { revealMode: 'manual' }, ['0', '1', '2']],
  ['at presses, in an order', { revealMode: 'manual', itemOrder: [-3, 2.7] }, ['shown', '1', '2']],
])('uncovers %s', (_name, design, expected) => {
  const container = draw(slide({ layout: 'cover' }), design);
  const steps = [...container.querySelectorAll<HTMLElement>('.velmio-reveal-item')];
  const turns = steps.map((step) => {
    // A delay marks automatic uncovering. Without one, a fragment tells its index, and what is
    // neither is there from the start.
    const delay = step.style.getPropertyValue('--velmio-reveal-delay');
    if (delay) return delay;
    return step.classList.contains('fragment') ? step.dataset.fragmentIndex : 'shown';
  });
  expect(turns).toEqual(expected);
});

it('lets lines and frames follow what is uncovered', () => {
  const steps = names.slice(0, 4);
  const line = draw(
    slide({ layout: 'timeline', variant: 'horizontal_milestones', visual_items: steps }),
    { revealMode: 'manual' },
  );
  const timeline = line.querySelector<HTMLElement>('.velmio-milestone-timeline')!;
  const marks = [...timeline.querySelectorAll('.velmio-milestone-step')];
  // Four marks leave three gaps: the second mark ends the first gap, so progress is 1/3. The first
  // mark alone gives 0.03 and not 0, which tells it from nothing uncovered.
  const progress = [0, 1, 2].map((uncovered) => {
    marks.slice(0, uncovered).forEach((mark) => mark.classList.add('visible'));
    updateRevealProgress(line);
    return timeline.style.getPropertyValue('--velmio-milestone-progress');
  });
  expect(progress).toEqual(['0.0000', '0.0300', '0.3333']);

  const framed = draw(slide({ visual_items: steps, variant: 'balanced_split' }), {
    revealMode: 'manual',
  });
  const frame = framed.querySelector('.velmio-reveal-frame')!;
  // The frame must follow its trigger in both directions, as visitors can also step back.
  const isVisible = ['add', 'remove'].map((change) => {
    frame.querySelector('.velmio-frame-trigger')!.classList[change as 'add' | 'remove']('visible');
    updateRevealProgress(framed);
    return frame.classList.contains('velmio-frame-visible');
  });
  expect(isVisible).toEqual([true, false]);
});

it('marks only what people set for an item', () => {
  const marksOf = (item: Partial<SlideItem>) => {
    // The id is taken out because it is no mark of a setting.
    const { style, 'data-presentation-item-id': _id, ...flags } = itemStyleAttributes(item);
    const read = style as Record<string, unknown> | undefined;
    return { flags: Object.keys(flags), size: read?.['--velmio-item-title-font-size'] };
  };
  expect(marksOf(record('Alpha'))).toEqual({ flags: [], size: undefined });
  // A size in the general style marks title and content alike, but its title variable reads
  // 'inherit'; only a size in `title_style` gives pixels.
  expect(marksOf({ style: { font_size: 20 } })).toEqual({
    flags: ['data-velmio-title-font-size', 'data-velmio-content-font-size'],
    size: 'inherit',
  });
  expect(marksOf({ title_style: { font_size: 30, border: { radius: 4 } } })).toEqual({
    flags: ['data-velmio-title-border', 'data-velmio-title-font-size'],
    size: '30px',
  });
});

// A picture brings light text and a dark tone. A text colour that is set wins over that, and the
// tone follows it: the dark #112233 makes it 'light'.
it.each<[string, SlideDesign, string, string]>([
  ['a light theme', {}, '#231f1b', 'light'],
  ['a picture', { backgroundImage: '/uploads/a.png' }, '#edf4ff', 'dark'],
  ['a colour on it', { backgroundImage: '/a.png', textColor: '#112233' }, '#112233', 'light'],
])('can be read on %s', (_name, design, color, tone) => {
  // The preset comes first, so each case adds to it or overrides it.
  const container = draw(slide({}), { backgroundPreset: 'warm_paper', ...design });
  const root = container.querySelector<HTMLElement>('.velmio-template-slide')!;
  expect([root.style.getPropertyValue('--velmio-text'), root.dataset.velmioTone]).toEqual([
    color,
    tone,
  ]);
});

it('draws only the slide that was edited', () => {
  const reads = [0, 0];
  const counted = (place: number): Slide => ({
    ...slide({ index: place + 1 }),
    // Drawing a slide reads its title, so the count of reads shows whether it was drawn again.
    get title() {
      reads[place]! += 1;
      return 'Board';
    },
  });
  const slides = [counted(0), counted(1)];
  // Each pass asks for the designs anew. The first slide can only stay undrawn if slideDesignFor
  // gives back the same object for it.
  const deck = () =>
    slides.map((shown) => (
      <TemplateSlide
        key={shown.index}
        slide={shown}
        total={2}
        variantSalt=""
        slideDesign={slideDesignFor(undefined, shown.index)}
      />
    ));
  const view = render(deck());
  const before = [...reads];
  // A new object stands for the edit; the first slide keeps its identity.
  slides[1] = counted(1);
  view.rerender(deck());
  // How often one drawing reads the title doesn't matter, only whether the count grew.
  expect([reads[0] === before[0], reads[1]! > before[1]!]).toEqual([true, true]);
});

it('takes no address for the colour of a label', () => {
  // The short "background" would load it, in every visitor's browser.
  const style = typePillStyle({ background_color: 'url(https://elsewhere.example)' });
  expect(style).not.toHaveProperty('background');
});
