import type { SlideItemGroup, SlideItemScope } from '../../editing/slideItems';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import type { SlideTextField } from './PanelDialog';

export const textFieldLabels = (copy: PresentationPropertiesCopy) =>
  ({
    type: copy.slideType,
    title: copy.slideTitle,
    subtitle: copy.slideSubtitle,
    visual_title: copy.visualTitle,
  }) satisfies Record<SlideTextField, string>;

export const groupLabels = (copy: PresentationPropertiesCopy) =>
  ({ bullets: copy.mainContent, visual_items: copy.visualContent }) satisfies Record<
    SlideItemGroup,
    string
  >;

export const scopeLabels = (copy: PresentationPropertiesCopy) =>
  ({
    item: copy.wholeItem,
    title: copy.itemTitleStyle,
    content: copy.itemContentStyle,
    image: copy.itemImageStyle,
  }) satisfies Record<SlideItemScope, string>;
