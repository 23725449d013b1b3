import type { ReactNode } from 'react';
import { classNames } from '../../foundation/widgets/classNames';
import { itemStyleAttributes } from './itemStyleAttributes';
import { revealItemClass, type RevealMotion } from './revealItemClass';
import type { PlannedItem } from './slidePlan';

type ItemElementProps = {
  as?: 'div' | 'li' | 'article' | 'span';
  item: PlannedItem;
  className?: string;
  /** Without one the item comes with the element that it stands in. */
  motion?: RevealMotion;
  /** Its place among the slide's steps, where that is not its place in the document. */
  step?: number;
  children: ReactNode;
};

/** The element of one item: a reveal step that carries what people set for the item. */
export function ItemElement({
  as: Tag = 'div',
  item,
  className,
  motion,
  step,
  children,
}: ItemElementProps) {
  return (
    <Tag
      {...itemStyleAttributes(item.record)}
      className={classNames(className, 'velmio-styled-item', motion && revealItemClass(motion))}
      data-velmio-reveal-step={step}
    >
      {children}
    </Tag>
  );
}
