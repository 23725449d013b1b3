import type { Slide } from '../../foundation/records/presentation';
import { classNames } from '../../foundation/widgets/classNames';
import { CardLine, CardTitle, itemNumber } from './cardParts';
import { ItemElement } from './ItemElement';
import { revealItemClass } from './revealItemClass';
import { VisualTitleText } from './RichText';
import { valueHeading } from './slideHeadings';
import { slideLabels } from './slideLabels';
import type { PlannedItem } from './slidePlan';
import { textStyleToCss } from './slideTextStyle';

/** What an argument is worth: a heading and up to six numbered rows. */
export const ValueVisualCard = ({ slide, items }: { slide: Slide; items: PlannedItem[] }) => (
  <div
    className={classNames(
      'velmio-value-visual-card velmio-reveal-frame',
      items.length === 5 && 'velmio-value-visual-card-dense',
      items.length > 5 && 'velmio-value-visual-card-crowded',
    )}
    aria-label={slideLabels(slide).valueCreated}
    data-item-count={items.length}
  >
    <h2
      className={`velmio-frame-trigger ${revealItemClass('right')}`}
      style={textStyleToCss(slide.visual_title_style)}
    >
      <VisualTitleText slide={slide} text={valueHeading(slide)} />
    </h2>
    <div className="velmio-value-list">
      {items.map((item, position) => (
        <ItemElement key={position} item={item} className="velmio-value-row" motion="rise">
          <span>{itemNumber(position)}</span>
          <div>
            <CardTitle item={item} />
            <CardLine item={item} text={item.ownDetail || item.label} />
          </div>
        </ItemElement>
      ))}
    </div>
  </div>
);
