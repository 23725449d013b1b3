/*
 * Draws a sample of the edited element on the slide's background. A picture is shown in its frame
 * with its own fit and position; everything else is shown as sample text, styled from the item's
 * style with that of the scope laid over it. It keeps no state, so each change of the draft is
 * seen at once.
 */
import type { CSSProperties } from 'react';
import { resolveAssetUrl } from '../../../foundation/api/assetUrl';
import type { SlideItem } from '../../../foundation/records/presentation';
import type { PresentationPropertiesCopy } from '../presentationProperties.texts';
import type { SlideItemScope } from '../../editing/slideItems';
import { imageFrameStyle } from '../../slides/imageFrameStyle';
import { type ElementDefaults, sampleTextCss, styleOf } from './elementStyle';

type StylePreviewProps = ElementDefaults & {
  copy: PresentationPropertiesCopy;
  /** Names a picture without words of its own. */
  title: string;
  /**
   * Partial because a bare style arrives in an item that has nothing else.
   */
  item: Partial<SlideItem>;
  scope: SlideItemScope;
  background: CSSProperties;
};

/** The element as it will look, on the slide's own background. */
export function StylePreview({
  copy,
  title,
  item,
  scope,
  background,
  ...defaults
}: StylePreviewProps) {
  // An image scope whose picture has no address falls through to the sample text, like the other
  // scopes.
  const picture = scope === 'image' ? item.image : null;
  // What the whole item sets holds for its title and content, too.
  const text = { ...item.style, ...styleOf(item, scope) };
  // A line height of 2 doubles the sample text onto a second line; without a number there is just
  // one.
  return (
    <figure className="StylePreview">
      <figcaption className="StylePreview-caption">{copy.stylePreview}</figcaption>
      <div className="StylePreview-slide" style={background}>
        {picture?.url ? (
          <div className="StylePreview-frame" style={imageFrameStyle(item)}>
            <img
              src={resolveAssetUrl(picture.url)}
              alt={item.title || item.content || title}
              style={{
                objectFit: picture.style?.fit || 'contain',
                objectPosition: picture.style?.position || 'center',
                backgroundColor: picture.style?.background_color,
              }}
            />
          </div>
        ) : (
          <div className="StylePreview-text" style={sampleTextCss(text, defaults)}>
            {copy.stylePreviewContent}
            {/* Two lines show how far they stand apart. */}
            {Number.isFinite(text.line_height) && (
              <>
                <br />
                {copy.stylePreviewContent}
              </>
            )}
          </div>
        )}
      </div>
    </figure>
  );
}
