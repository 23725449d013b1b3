import { twoDigits } from '../../foundation/format/twoDigits';
import type { Slide } from '../../foundation/records/presentation';
import { ItemContentText, ItemTitleText, RichText, VisualTitleText } from './RichText';
import { slideLabels } from './slideLabels';
import type { PlannedItem } from './slidePlan';
import { textStyleToCss } from './slideTextStyle';

/** The number of the item at a place, as cards show it. */
export const itemNumber = (position: number): string => twoDigits(position + 1);

export const CardTitle = ({ item }: { item: PlannedItem }) => (
  <strong>
    <ItemTitleText item={item} text={item.title} />
  </strong>
);

type CardDetailProps = { item: PlannedItem; text?: string };

export const CardDetail = ({ item, text = item.detail }: CardDetailProps) =>
  text && (
    <p>
      <ItemContentText item={item} text={text} />
    </p>
  );

export const CardTexts = ({ item }: { item: PlannedItem }) => (
  <>
    <CardTitle item={item} />
    <CardDetail item={item} />
  </>
);

/** Its place is kept on every card, but nobody needs to read a title twice. */
export const CardLine = ({ item, text }: { item: PlannedItem; text: string }) => (
  <p hidden={text === item.title}>
    <ItemContentText item={item} text={text} />
  </p>
);

/** The heading inside a visual. */
export const VisualTitle = ({ slide }: { slide: Slide }) => (
  <strong style={textStyleToCss(slide.visual_title_style)}>
    <VisualTitleText slide={slide} />
  </strong>
);

/** What is being told: the subtitle, else the title. */
export const SlideMatter = ({ slide }: { slide: Slide }) => (
  <p>
    {slide.subtitle ? (
      <RichText html={slide.subtitle_html} text={slide.subtitle} />
    ) : (
      <RichText html={slide.title_html} text={slide.title} />
    )}
  </p>
);

export const CaseTag = ({ slide, position }: { slide: Slide; position: number }) => (
  <span>
    {slideLabels(slide).case} {itemNumber(position)}
  </span>
);

export const ScreenChrome = () => (
  <div className="velmio-screen-chrome">
    <span />
    <span />
    <span />
  </div>
);
