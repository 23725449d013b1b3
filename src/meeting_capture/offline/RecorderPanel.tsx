/*
 * Shows a talk in progress with its time, its sound level and the buttons that pause, resume or
 * end it. The panel keeps no state of its own: `state` picks labels and icons, clicks go straight
 * to the recorder, and their effect has to come back through the props. Time and level go around
 * the panel, since its two children subscribe to the recorder's stores themselves.
 */
import { useLayoutEffect, useRef } from 'react';
import { formatElapsed } from '../../foundation/format/formatElapsed';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Mic, Pause, Play, Square } from '../../foundation/widgets/icons';
import { levelBarHeights } from '../levelBars';
import type { LevelMeter } from '../live/LevelMeter';
import { offlineMeetingsTexts } from './offlineMeetings.texts';
import type { OfflineRecorder } from './OfflineRecorder';

type RecorderPanelProps = {
  language: UiLanguage;
  recorder: OfflineRecorder;
  state: 'recording' | 'paused' | 'saving';
};

export function RecorderPanel({ language, recorder, state }: RecorderPanelProps) {
  const texts = offlineMeetingsTexts[language];
  const isPaused = state === 'paused';
  const isSaving = state === 'saving';
  // While saving, the first button still reads as pause but is disabled, and `data-paused` is set
  // as well, since only `recording` leaves it out. `pause` and `resume` are handed over without
  // their recorder, so they must work when called detached from it.
  return (
    <section
      className="OfflineRecorder"
      aria-label={texts.recorderTitle}
      data-paused={state !== 'recording' || undefined}
    >
      <h2 className="OfflineRecorder-head" aria-live="polite">
        <Mic size={18} aria-hidden />
        {texts.recorderTitle}
        <i className="OfflineRecorder-dot" aria-hidden />
      </h2>
      <ElapsedTime recorder={recorder} />
      <Waveform levels={recorder.levels} label={texts.waveform} />
      <div className="OfflineRecorder-actions">
        <Button
          icon={isPaused ? Play : Pause}
          disabled={isSaving}
          onClick={isPaused ? recorder.resume : recorder.pause}
        >
          {isPaused ? texts.resume : texts.pause}
        </Button>
        <Button variant="stop" icon={Square} busy={isSaving} onClick={() => void recorder.stop()}>
          {isSaving ? texts.saving : texts.stopAndSave}
        </Button>
      </div>
    </section>
  );
}

/** A component of its own, so that the panel is not drawn anew every second. */
function ElapsedTime({ recorder }: { recorder: OfflineRecorder }) {
  return (
    <time className="OfflineRecorder-time">{formatElapsed(useStore(recorder.elapsedSeconds))}</time>
  );
}

/** Sets the heights without React, since they change many times a second. */
function Waveform({ levels, label }: { levels: LevelMeter; label: string }) {
  const bars = useRef<HTMLDivElement>(null);
  // Runs before the browser paints, so the bars are not seen without their heights. When another
  // meter comes in, the returned function ends the old subscription first.
  useLayoutEffect(() => {
    const draw = () => {
      // Heights and bars are matched by position; a height without a bar is passed over.
      for (const [index, height] of levelBarHeights(levels.getSnapshot()).entries()) {
        const bar = bars.current?.children[index];
        if (bar instanceof HTMLElement) bar.style.height = `${height}%`;
      }
    };
    draw();
    return levels.subscribe(draw);
  }, [levels]);
  // The empty list is asked only for the number of bars. They get no `style` here, so drawing the
  // component anew leaves the heights set by the effect alone.
  return (
    // An image made of elements.
    // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
    <div ref={bars} className="OfflineRecorder-wave" role="img" aria-label={label}>
      {levelBarHeights([]).map((_height, index) => (
        <i key={index} />
      ))}
    </div>
  );
}
