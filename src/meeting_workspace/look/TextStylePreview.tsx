import { shownTextStyle } from './textStyles';
import type { TranscriptTextStyle } from './textStyles';
import type { TranscriptDisplayTexts } from './TranscriptDisplayDialog.texts';

type TextStylePreviewProps = {
  texts: TranscriptDisplayTexts;
  kind: 'transcript' | 'translation';
  style: TranscriptTextStyle;
};

export function TextStylePreview({ texts, kind, style }: TextStylePreviewProps) {
  const [first, second] =
    kind === 'transcript' ? texts.previewTranscript : texts.previewTranslation;
  return (
    <div className="DisplaySettings-preview">
      <p className="DisplaySettings-caption">{texts.preview}</p>
      {style.display && (
        <p className="DisplaySettings-sample" data-kind={kind} style={shownTextStyle(style)}>
          {first}
          <br />
          {second}
        </p>
      )}
    </div>
  );
}
