import { useState } from 'react';
import { resolveAssetUrl } from '../../foundation/api/assetUrl';
import type { Slide } from '../../foundation/records/presentation';
import { classNames } from '../../foundation/widgets/classNames';
import { imageFrameStyle } from './imageFrameStyle';
import { ItemElement } from './ItemElement';
import { ItemIcon } from './ItemIcon';
import { ItemTitleText, RichText } from './RichText';
import { parseSlideItem, type SlideItemText } from './slideItemText';
import type { PlannedItem } from './slidePlan';

/** Under a picture, a text without a detail is a caption and no title. */
function readCaption({ label, title, ownDetail }: PlannedItem, hasPicture: boolean): SlideItemText {
  if (!hasPicture) return { title, detail: ownDetail };
  const caption = parseSlideItem(label);
  return caption.detail ? caption : { title: '', detail: label };
}

type MediaCardProps = {
  slide: Slide;
  item: PlannedItem;
  /** In the card of another design, which reveals it and carries the item's own look. */
  embedded?: boolean;
};

/** An item with its picture, or with an icon where it has none. */
export function MediaCard({ slide, item, embedded = false }: MediaCardProps) {
  const [missingUrl, setMissingUrl] = useState('');
  const { record, imageUrl } = item;
  const hasPicture = imageUrl !== '' && imageUrl !== missingUrl;
  const caption = readCaption(item, hasPicture);
  const imageStyle = record.image?.style;
  // Never another class for the same item: React would write them anew, without the marks of its reveal step.
  const className = classNames('velmio-media-card', imageUrl && 'velmio-media-card-with-image');
  const content = (
    <>
      {hasPicture ? (
        <div className="velmio-media-image-frame" style={imageFrameStyle(record)}>
          <img
            className="velmio-media-image"
            src={resolveAssetUrl(imageUrl)}
            alt={caption.title || caption.detail || slide.title}
            style={{
              objectFit: imageStyle?.fit || 'contain',
              objectPosition: imageStyle?.position || 'center',
              backgroundColor: imageStyle?.background_color || 'transparent',
            }}
            onError={() => setMissingUrl(imageUrl)}
          />
        </div>
      ) : (
        <div className="velmio-media-fallback-icon">
          <ItemIcon slide={slide} item={item} fallbackKey="idea" />
        </div>
      )}
      {(caption.title || caption.detail) && (
        <div className="velmio-media-caption">
          {caption.title && (
            <strong>
              <ItemTitleText item={item} text={caption.title} />
            </strong>
          )}
          {caption.detail && (
            <p>
              <RichText
                html={record.content_html || (caption.title ? null : record.title_html)}
                text={caption.detail}
              />
            </p>
          )}
        </div>
      )}
    </>
  );
  if (embedded) return <div className={className}>{content}</div>;
  return (
    <ItemElement item={item} className={className} motion="rise">
      {content}
    </ItemElement>
  );
}
