import {
  createContext,
  useContext,
  useEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import type { CSSProperties, RefObject } from 'react';
import { classNames } from '../../foundation/widgets/classNames';
import { AudioLines } from '../../foundation/widgets/icons';
import type { DockPanelId } from './dockPanels';
import { liveWaveScales, shownPanelCount } from './tabLabels';

/** The microphone's loudness: numbers from 0 to 1 that change many times a second. */
export type AudioLevels = {
  subscribe: (listener: () => void) => () => void;
  getSnapshot: () => readonly number[];
};

export type DockTabFacts = {
  panelCounts?: Partial<Record<DockPanelId, number>>;
  /** Present only while the microphone is on. */
  audioLevels?: AudioLevels;
};

/** Each label reads this by itself: props would draw the tab strips anew for every count. */
export const DockTabFactsContext = createContext<DockTabFacts>({});

export function DockTabLabel({ panelId, title }: { panelId: DockPanelId; title: string }) {
  const { panelCounts, audioLevels } = useContext(DockTabFactsContext);
  const count = shownPanelCount(panelCounts?.[panelId]);
  const isTranscript = panelId === 'transcript';
  const label = useRef<HTMLSpanElement>(null);
  const isCut = useIsCut(label);
  return (
    <span
      ref={label}
      className={classNames(
        'recording-dock-tab-label',
        isTranscript && 'recording-dock-tab-label--transcript',
      )}
    >
      {isTranscript && <RecordingDockLiveWave levels={audioLevels} />}
      <span className="recording-dock-tab-name">{title}</span>
      {count !== null && <span className="recording-dock-tab-count">{count}</span>}
      {/* Hides the tab by its style, and makes the kit measure the tabs anew. */}
      {isCut && <span className="recording-dock-tab-cut" />}
    </span>
  );
}

/** Whether the strip cuts this tab off: it is then hidden, and in the menu behind the arrow. */
function useIsCut(label: RefObject<HTMLElement | null>): boolean {
  const [isCut, setIsCut] = useState(false);
  useEffect(() => {
    const strip = label.current?.closest('.flexlayout__tabset_tabbar_inner');
    if (!label.current || !strip) return;
    const observer = new IntersectionObserver(
      (entries) => setIsCut((entries.at(-1)?.intersectionRatio ?? 1) < 0.98),
      { root: strip, threshold: [0, 0.5, 0.98, 1] },
    );
    observer.observe(label.current);
    return () => observer.disconnect();
  }, [label]);
  return isCut;
}

const silence: readonly number[] = [];
const noLevels: AudioLevels = { subscribe: () => () => {}, getSnapshot: () => silence };

function RecordingDockLiveWave({ levels: source = noLevels }: { levels?: AudioLevels }) {
  const levels = useSyncExternalStore(source.subscribe, source.getSnapshot);
  if (levels.length === 0) {
    return <AudioLines className="recording-dock-tab-icon" size={14} aria-hidden />;
  }
  return (
    <span className="recording-dock-live-wave" aria-hidden>
      {liveWaveScales(levels).map((scale, bar) => (
        <span
          key={bar}
          className="recording-dock-live-wave-bar"
          style={{ '--recording-wave-scale': scale } as CSSProperties}
        />
      ))}
    </span>
  );
}
