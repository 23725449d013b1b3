import { script, type ScriptLanguage } from './script.ts';
import { bytesPerSecond } from './ReceivedSound.ts';

export type RecognitionSettings = {
  speech_languages: readonly string[];
  translation_mode: 'one_way' | 'two_way';
  translation_language: string | null;
  translation_language_a: string | null;
  translation_language_b: string | null;
};

type SpokenSegment = {
  type: 'partial_segment' | 'segment';
  id: string;
  speaker: string;
  text: string;
  start: number;
  end: number;
  source_language: string;
  translation_text?: string;
  translation_language?: string;
  translation_is_final?: boolean;
};

const stepBytes = bytesPerSecond / 2;
const stepsPerSentence = 6;

const words = new Intl.Segmenter(undefined, { granularity: 'word' });

/** The first words of a sentence, as many as have been said. */
function beginningOf(sentence: string, share: number) {
  const pieces = Array.from(words.segment(sentence), ({ segment }) => segment);
  return pieces.slice(0, Math.round(pieces.length * share)).join('');
}

const inScript = (language: string): ScriptLanguage =>
  language === 'ja' || language === 'vi' ? language : 'en';

/** Says what the script says, as fast as sound comes in: nothing is heard while nothing is sent. */
export class Recognizer {
  settings: RecognitionSettings;
  readonly finals: SpokenSegment[] = [];
  #heardBytes = 0;
  #steps = 0;
  #sentence = 0;
  /** The step before the sentence's first one. */
  #sentenceBegan = 0;

  constructor(settings: RecognitionSettings) {
    this.settings = settings;
  }

  /** Of the meeting so far. */
  get seconds() {
    return this.#heardBytes / bytesPerSecond;
  }

  /** What the server says about this much more sound. */
  hear(byteCount: number): SpokenSegment[] {
    this.#heardBytes += byteCount;
    const heard: SpokenSegment[] = [];
    while ((this.#steps + 1) * stepBytes <= this.#heardBytes) {
      this.#steps += 1;
      const isComplete = this.#steps - this.#sentenceBegan === stepsPerSentence;
      heard.push(isComplete ? this.#endSentence() : this.#segment({ isFinal: false }));
    }
    return heard;
  }

  /** The sentence in which the meeting ended, as far as it was said. */
  finish(): SpokenSegment[] {
    return this.#steps > this.#sentenceBegan ? [this.#endSentence()] : [];
  }

  #endSentence() {
    const segment = this.#segment({ isFinal: true });
    this.finals.push(segment);
    this.#sentence += 1;
    this.#sentenceBegan = this.#steps;
    return segment;
  }

  #segment({ isFinal }: { isFinal: boolean }): SpokenSegment {
    const texts = script[this.#sentence % script.length]!; // the remainder is always within the list
    const { spoken, translated } = this.#languages();
    const said = this.#steps - this.#sentenceBegan;
    // Translation follows speech at a short distance, and catches up at the end.
    const translatedSteps = isFinal ? said : said - 1;
    return {
      type: isFinal ? 'segment' : 'partial_segment',
      id: `segment-${this.#sentence + 1}`,
      speaker: `Speaker ${(this.#sentence % 2) + 1}`,
      text: beginningOf(texts[inScript(spoken)], said / stepsPerSentence),
      start: (this.#sentenceBegan * stepBytes) / bytesPerSecond,
      end: (this.#steps * stepBytes) / bytesPerSecond,
      source_language: spoken,
      ...(translated && {
        translation_text: beginningOf(
          texts[inScript(translated)],
          translatedSteps / stepsPerSentence,
        ),
        translation_language: translated,
        translation_is_final: isFinal,
      }),
    };
  }

  #languages() {
    const { speech_languages: languages, translation_mode: mode, ...translation } = this.settings;
    const { translation_language_a: a, translation_language_b: b } = translation;
    const spoken = languages[this.#sentence % Math.max(1, languages.length)] ?? 'en';
    const other = spoken === a ? b : a;
    const target = mode === 'one_way' ? translation.translation_language : other;
    return { spoken, translated: target === spoken ? null : target };
  }
}
