import type { Slide } from '../../foundation/records/presentation';
import type { VisualVariant } from './layouts';
import { sectionLabel, valueHeading, visualLabel } from './slideHeadings';
import type { PlannedItem, PlannedVisual, RevealStep, SlidePlan } from './slidePlan';

type Step = Omit<RevealStep, 'index'>;

const textStep = (label: string, detail = label): Step => ({ label, detail });

const itemSteps = (items: PlannedItem[] = []): Step[] =>
  items.map(({ title, label }) => textStep(title || label, label));

/** Designs with a core that holds the heading and says what the slide is about. */
const coredVariants: ReadonlySet<VisualVariant> = new Set([
  'decision_tree',
  'hub_spoke',
  'radial_ideas',
]);

function visualSteps(slide: Slide, visual: PlannedVisual): Step[] {
  const items = itemSteps(visual.items);
  if (visual.kind === 'value') return [textStep(valueHeading(slide)), ...items];
  if (visual.kind !== 'variant') return items;
  const heading = visualLabel(slide);
  if (coredVariants.has(visual.variant)) {
    return [textStep(heading, slide.subtitle || slide.title), ...items];
  }
  if (visual.variant === 'dashboard_panel') {
    const figure = String(items.length);
    const meaning = `${figure}\n${slide.subtitle || heading}`;
    return [textStep(heading), ...items, textStep(figure, meaning)];
  }
  return items;
}

/** The reveal steps of a slide: one for each element that its markup marks, in the same order. */
export function planSteps(
  slide: Slide,
  { layout, list, visual }: Omit<SlidePlan, 'steps'>,
): RevealStep[] {
  const { lead, text } = sectionLabel(slide, layout);
  const steps = [
    textStep(lead + text),
    textStep(slide.title),
    ...(slide.subtitle ? [textStep(slide.subtitle)] : []),
    ...itemSteps(list?.items),
    ...(visual ? visualSteps(slide, visual) : []),
  ];
  // An empty title or a picture without words is a step as well, and needs a name in the panel.
  return steps.map(({ label, detail }, index) => ({
    index,
    label: label || `Item ${index + 1}`,
    detail,
  }));
}
