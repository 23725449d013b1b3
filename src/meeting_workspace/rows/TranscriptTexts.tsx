import type { TranscriptSegment } from '../../foundation/records/transcript';
import { Store, useStore } from '../../foundation/stores/Store';
import type { RowTranslation } from '../guest/GuestTranslator';
import { RevealText } from '../reveal/RevealText';
import { transcriptRowTexts } from './TranscriptRow.texts';
import type { TranscriptRowOptions } from './TranscriptRowOptions';

type TranscriptTextsProps = {
  /** The id of the element with the spoken words. */
  id?: string;
  row: TranscriptSegment;
  options: TranscriptRowOptions;
};

/** What was said and its translation, as far as the reader wants to see them. */
export function TranscriptTexts({ id, row, options }: TranscriptTextsProps) {
  const { transcriptStyle, transcriptTextStyle } = options.textStyles;
  return (
    <>
      {transcriptStyle.display && (
        <p
          id={id}
          className="TranscriptTexts-source"
          data-boxed={transcriptTextStyle.backgroundColor ? true : undefined}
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
  const translation = useTranslation(row, options);
  const isComing = options.expectsTranslation && row.is_final === false;
  const className = 'TranscriptTexts-translation';

  if (!translationStyle.display || (!translation && !isComing)) {
    return transcriptStyle.display ? null : <p {...{ className, style }}>{texts.noTranslation}</p>;
  }
  if (!translation) return <p {...{ className, style }}>{texts.translating}</p>;

  const { text, language, isFinal, isStreamed } = translation;
  return (
    <>
      {!isFinal && options.layout === 'desktop' && (
        <span className="TranscriptTexts-translating">
          <span>{texts.translating}</span>
        </span>
      )}
      <p
        {...{ className, style }}
        data-partial={!isFinal || undefined}
        lang={language || undefined}
      >
        <RevealText
          text={text}
          cacheKey={options.revealKeyOf(row, translation)}
          animate={!isStreamed && options.isAnimated(row)}
          animateInitial={options.animatesFirst}
          isFinal={isFinal}
        />
      </p>
    </>
  );
}

const none = new Store(null);

function useTranslation(
  row: TranscriptSegment,
  { translationOf }: TranscriptRowOptions,
): RowTranslation | null {
  const own = useStore<RowTranslation | null>(translationOf?.(row) ?? none);
  if (translationOf) return own;
  const text = row.translation_text?.trim();
  const language = row.translation_language ?? '';
  const isFinal = row.translation_is_final !== false;
  return text ? { text, language, isFinal, isStreamed: false } : null;
}
