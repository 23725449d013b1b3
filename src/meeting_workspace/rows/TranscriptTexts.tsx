import type { TranscriptSegment } from '../../foundation/records/transcript';
import { RevealText } from '../reveal/RevealText';
import { transcriptRowTexts } from './TranscriptRow.texts';
import type { TranscriptRowOptions } from './TranscriptRowOptions';

type TranscriptTextsProps = { row: TranscriptSegment; options: TranscriptRowOptions };

/** What was said and its translation, as far as the reader wants to see them. */
export function TranscriptTexts({ row, options }: TranscriptTextsProps) {
  const { transcriptStyle, transcriptTextStyle } = options.textStyles;
  return (
    <>
      {transcriptStyle.display && (
        <p
          className="TranscriptTexts-source"
          data-boxed={transcriptTextStyle.background ? true : undefined}
          data-partial={row.is_final === false || undefined}
          lang={options.spokenLanguageOf?.(row)}
          style={transcriptTextStyle}
        >
          {row.text}
        </p>
      )}
      <Translation row={row} options={options} />
    </>
  );
}

function Translation({ row, options }: TranscriptTextsProps) {
  const { transcriptStyle, translationStyle, translationTextStyle: style } = options.textStyles;
  const texts = transcriptRowTexts[options.language];
  const translation = row.translation_text?.trim();
  const isComing = options.expectsTranslation && row.is_final === false;
  const className = 'TranscriptTexts-translation';

  if (!translationStyle.display || (!translation && !isComing)) {
    return transcriptStyle.display ? null : <p {...{ className, style }}>{texts.noTranslation}</p>;
  }
  if (!translation) return <p {...{ className, style }}>{texts.translating}</p>;

  const isPartial = row.translation_is_final === false;
  return (
    <>
      {isPartial && options.layout === 'desktop' && (
        <span className="TranscriptTexts-translating">
          <span>{texts.translating}</span>
        </span>
      )}
      <p
        {...{ className, style }}
        data-partial={isPartial || undefined}
        lang={row.translation_language ?? undefined}
      >
        <RevealText
          text={translation}
          cacheKey={options.revealKeyOf(row)}
          animate={options.isAnimated(row)}
          isFinal={!isPartial}
        />
      </p>
    </>
  );
}
