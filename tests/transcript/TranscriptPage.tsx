import '../../src/pages/index.css';
import './transcript.css';
import { useLayoutEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import type { TranscriptSegment } from '../../src/foundation/records/transcript';
import { useStore } from '../../src/foundation/stores/Store';
import { FollowScroll } from '../../src/meeting_workspace/follow/FollowScroll';
import {
  defaultTranscriptStyle,
  defaultTranslationStyle,
  shownTextStyle,
} from '../../src/meeting_workspace/look/textStyles';
import { normalizeTranscriptOrder } from '../../src/meeting_workspace/look/transcriptOrder';
import { TranscriptList } from '../../src/meeting_workspace/rows/TranscriptList';
import type { TranscriptRowOptions } from '../../src/meeting_workspace/rows/TranscriptRowOptions';

const query = new URLSearchParams(window.location.search);
const rowCount = Number(query.get('rows'));

const sentences = [
  'Agreed.',
  'They find the list easy to read, but the berth numbers could be a little larger for the crane operators.',
  'Can it be done by Wednesday, so that the night shift sees it first?',
];
const translations = [
  '賛成です。',
  '一覧は見やすいそうです。ただ、クレーンの操縦士には、岸壁の番号がもう少し大きいと助かるとのことでした。',
  '夜勤の人たちが最初に見られるように、水曜日までにできますか。',
];

function rowAt(sequence: number, share = 1): TranscriptSegment {
  const said = (texts: string[]) => {
    const text = texts[Math.floor(sequence * 1.7) % texts.length]!;
    return text.slice(0, Math.ceil(text.length * share));
  };
  return {
    id: `row-${sequence}`,
    sequence,
    recording_id: 'meeting',
    project_id: 'project',
    speaker: `Speaker ${(sequence % 4) + 1}`,
    start: sequence * 4,
    end: sequence * 4 + 3,
    text: said(sentences),
    translation_text: said(translations),
    translation_language: 'ja',
    translation_is_final: share === 1,
    is_final: share === 1,
  };
}

const options: TranscriptRowOptions = {
  layout: window.innerWidth <= 768 ? 'phone' : 'desktop',
  language: 'en',
  textStyles: {
    transcriptStyle: defaultTranscriptStyle,
    translationStyle: defaultTranslationStyle,
    transcriptTextStyle: shownTextStyle(defaultTranscriptStyle),
    translationTextStyle: shownTextStyle(defaultTranslationStyle),
  },
  speakerLabels: {},
  expectsTranslation: true,
  isAnimated: () => true,
  revealKeyOf: ({ id }) => `bare-${id}`,
};

const ignore = () => {};
const nothing: ReadonlySet<number> = new Set();
const noNotes = { rows: new Map(), standalone: [] };
const rows: TranscriptSegment[] = [];
const follow = new FollowScroll();
const wordsInRow = 10;

/** A row that has been said to its end stays the same object. */
function rowsAfter(words: number): TranscriptSegment[] {
  const count = rowCount + Math.floor(words / wordsInRow);
  while (rows.length < count) rows.push(rowAt(rows.length));
  const share = (words % wordsInRow) / wordsInRow;
  return share ? [...rows, rowAt(count, share)] : [...rows];
}

/** What the server has of them once the meeting is over. */
const storedRows = () => rows.map((row) => ({ ...row, id: `stored-${row.sequence}` }));

/** The rows of a meeting that goes on, without its screen. Each press of "Speak" says one more word. */
function TranscriptPage() {
  const [words, setWords] = useState(0);
  const [isLive, setLive] = useState(true);
  const [tab, setTab] = useState(query.get('tab') ?? 'transcript');
  const order = normalizeTranscriptOrder(query.get('order'));
  const isTracking = useStore(follow.tracking);
  useLayoutEffect(() => follow.update({ isLive, order, tab }), [isLive, order, tab]);
  return (
    <>
      <header>
        <button onClick={() => setWords(words + 1)}>Speak</button>
        <button onClick={() => setTab('transcript')}>Transcript</button>
        <button onClick={() => setTab('notes')}>Notes</button>
        <button onClick={() => setLive(false)}>End</button>
        <button onClick={() => follow.scrollToSegment(rowAt(20))}>Go to row 21</button>
        <button aria-pressed={isTracking} onClick={follow.toggle}>
          Auto-scroll
        </button>
      </header>
      <section aria-label="Transcript content" ref={follow.scroller}>
        {tab === 'transcript' ? (
          <TranscriptList
            ref={follow.content}
            rows={isLive ? rowsAfter(words) : storedRows()}
            notes={noNotes}
            order={order}
            options={options}
            saving={nothing}
            toggleImportant={ignore}
            isFiltered={false}
            isSpoken
            secondInView={() => follow.secondInView({ isLive, order })}
            hasMore={false}
            isLoadingMore={false}
            loadMore={ignore}
          />
        ) : (
          <p className="Notes">Notes</p>
        )}
      </section>
    </>
  );
}

createRoot(document.getElementById('transcript')!).render(<TranscriptPage />);
