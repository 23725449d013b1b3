/*
 * Shows the state of the shared `readAloudPlayer` and steers it. Each part subscribes to just the
 * piece of the player's state it draws, so a moved volume slider doesn't by itself concern the
 * words or the speed. Clicks call the player directly, and the result comes back through its
 * store; nothing is kept here. The same content goes either into a plain bar or into a floating
 * box.
 */
import './readAloud/readAloud.css';
import { resolveLanguage } from '../foundation/ui_language/uiLanguage';
import { useStore } from '../foundation/stores/Store';
import { IconButton } from '../foundation/widgets/IconButton';
import {
  AudioLines,
  Minus,
  Pause,
  Play,
  Plus,
  Volume2,
  VolumeX,
} from '../foundation/widgets/icons';
import { markAround } from '../foundation/widgets/markAround';
import { Slider } from '../foundation/widgets/fields/Slider';
import { FloatingBox } from './readAloud/FloatingBox';
import { readAloudPlayer, type TtsPlaybackState } from './readAloud/readAloudPlayer';
import { RunningLine } from './readAloud/RunningLine';
import { translationTtsPlaybackControlTexts } from './TranslationTtsPlaybackControl.texts';

type TranslationTtsPlaybackControlProps = {
  /** The language of the interface. */
  language: string;
  /** "mobile" is a bar in the page, "desktop" a box that floats above it. */
  layout: 'mobile' | 'desktop';
};

/**
 * Made once per layout and outside the component, because React detaches and attaches a ref again
 * whenever it gets another function.
 */
const markMeeting = {
  mobile: markAround('.recording-theme-root', 'data-player', 'mobile'),
  desktop: markAround('.recording-theme-root', 'data-player', 'desktop'),
};

type ControlTexts = (typeof translationTtsPlaybackControlTexts)['en'];

/** Shows what is being read aloud, with pause, volume and speed. */
export function TranslationTtsPlaybackControl({
  language,
  layout,
}: TranslationTtsPlaybackControlProps) {
  const texts = translationTtsPlaybackControlTexts[resolveLanguage(language)];
  const isHeld = useStore(readAloudPlayer.state, isPlayerHeld);
  // `isHeld || undefined` removes the attribute when the player isn't held, so that styles can
  // test for its mere presence.
  const box = {
    ref: markMeeting[layout],
    className: 'ReadAloud',
    role: 'group',
    'aria-label': texts.reading,
    'data-translation-tts-layout': layout,
    'data-held': isHeld || undefined,
  };
  // The button follows `isHeld` and not `paused` alone: if the browser still waits for a tap, it
  // offers Play, and that click is the user gesture browsers ask for before sound may start.
  const content = (
    <>
      <IconButton
        className="ReadAloud-play"
        icon={isHeld ? Play : Pause}
        label={isHeld ? texts.resume : texts.pause}
        onClick={() =>
          isHeld ? readAloudPlayer.resumeTtsPlayback() : readAloudPlayer.pauseTtsPlayback()
        }
      />
      <Words texts={texts} />
      <Volume label={texts.volume} />
      <Speed texts={texts} />
    </>
  );
  return layout === 'desktop' ? (
    <FloatingBox {...box}>{content}</FloatingBox>
  ) : (
    <div {...box}>{content}</div>
  );
}

/**
 * Held means that nothing will be read until the user acts, whether by an own pause or because
 * audio must first be activated.
 */
const isPlayerHeld = ({ paused, activationRequired }: TtsPlaybackState) =>
  paused || activationRequired;

/**
 * The order is the priority: what the user must do comes before what the player is doing. A player
 * that is paused and also needs activation reports "activate". The results are keys of the texts,
 * so a renamed text must be renamed here too.
 */
function statusOf(player: TtsPlaybackState): keyof ControlTexts {
  if (player.requiresSilentModeOff) return 'silentMode';
  if (player.activationRequired) return 'activate';
  if (player.paused) return 'paused';
  return player.isSpeechMissing ? 'noSpeech' : 'reading';
}

function Words({ texts }: { texts: ControlTexts }) {
  const status = useStore(readAloudPlayer.state, statusOf);
  // Between two sentences `currentText` is empty, and the latest text stays in view instead.
  const speech = useStore(
    readAloudPlayer.state,
    (player) => player.currentText || player.latestText,
  );
  // A request to the user is too long for the status line, so the running line below repeats it.
  const isAsking = status === 'silentMode' || status === 'activate';
  // The "waiting" text appears only if nothing has to be asked of the user and there is no speech
  // to show yet.
  const text = isAsking ? texts[status] : speech || texts.waiting;
  return (
    <div className="ReadAloud-words">
      <p className="ReadAloud-status">
        <AudioLines size={12} aria-hidden />
        <span className="Truncate">{texts[status]}</span>
      </p>
      {/* The key lets each new text run from its beginning. */}
      <RunningLine key={text} text={text} />
    </div>
  );
}

function Volume({ label }: { label: string }) {
  const volume = useStore(readAloudPlayer.state, (player) => player.volume);
  const VolumeIcon = volume === 0 ? VolumeX : Volume2;
  return (
    <div className="ReadAloud-volume" title={label}>
      <VolumeIcon size={16} aria-hidden />
      <Slider
        aria-label={label}
        min={0}
        max={1}
        step={0.05}
        value={volume}
        onChange={readAloudPlayer.setTtsVolume}
      />
    </div>
  );
}

/**
 * Also the lowest speed at which Minus is disabled: from 0.2 one more step leads to 0.1, and there
 * it ends.
 */
const speedStep = 0.1;

function Speed({ texts }: { texts: ControlTexts }) {
  const speed = useStore(readAloudPlayer.state, (player) => player.speed);
  // Steps add up in floating point: 1.1 + 0.1 gives 1.2000000000000002, which `toFixed(1)` shows
  // as 1.2. The limits are compared with the unrounded speed.
  return (
    <div className="ReadAloud-speed">
      <IconButton
        size="small"
        icon={Minus}
        label={texts.slower}
        disabled={speed <= speedStep}
        onClick={() => readAloudPlayer.setTtsSpeed(speed - speedStep)}
      />
      <span className="ReadAloud-number">{`${speed.toFixed(1)}×`}</span>
      <IconButton
        size="small"
        icon={Plus}
        label={texts.faster}
        disabled={speed >= 4}
        onClick={() => readAloudPlayer.setTtsSpeed(speed + speedStep)}
      />
    </div>
  );
}
