import { bytesPerSecond } from './ReceivedSound.ts';
import { spokenId, type SpokenSegment } from './SpokenSegment.ts';
import type { RecognitionSettings, Talk } from './talk.ts';

const stepBytes = bytesPerSecond / 2;
const stepsPerSentence = 6;

const words = new Intl.Segmenter(undefined, { granularity: 'word' });

/** The first words of a sentence, as many as have been said. */
function beginningOf(sentence: string, share: number) {
  const pieces = Array.from(words.segment(sentence), ({ segment }) => segment);
  return pieces.slice(0, Math.round(pieces.length * share)).join('');
}

type Beginning = {
  settings: RecognitionSettings;
  talk: Talk;
  /** What the meeting already holds. */
  sentences: number;
  seconds: number;
};

/** Says what its talk says, as fast as sound comes in: nothing is heard while nothing is sent. */
export class Recognizer {
  settings: RecognitionSettings;
  readonly #talk: Talk;
  #heardBytes: number;
  #steps: number;
  #sentence: number;
  /** The step before the sentence's first one. */
  #sentenceBegan: number;

  constructor({ settings, talk, sentences, seconds }: Beginning) {
    this.settings = settings;
    this.#talk = talk;
    this.#sentence = sentences;
    this.#steps = Math.ceil((seconds * bytesPerSecond) / stepBytes);
    this.#sentenceBegan = this.#steps;
    this.#heardBytes = this.#steps * stepBytes;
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
    this.#sentence += 1;
    this.#sentenceBegan = this.#steps;
    return segment;
  }

  #segment({ isFinal }: { isFinal: boolean }): SpokenSegment {
    const { speaker, text, language, translation } = this.#talk(this.#sentence, this.settings);
    const said = this.#steps - this.#sentenceBegan;
    // Translation follows speech at a short distance, and catches up at the end.
    const translatedSteps = isFinal ? said : said - 1;
    return {
      type: isFinal ? 'segment' : 'partial_segment',
      id: spokenId(this.#sentence),
      speaker,
      text: beginningOf(text, said / stepsPerSentence),
      start: (this.#sentenceBegan * stepBytes) / bytesPerSecond,
      end: (this.#steps * stepBytes) / bytesPerSecond,
      source_language: language,
      ...(translation && {
        translation_text: beginningOf(translation.text, translatedSteps / stepsPerSentence),
        translation_language: translation.language,
        translation_is_final: isFinal,
      }),
    };
  }
}
