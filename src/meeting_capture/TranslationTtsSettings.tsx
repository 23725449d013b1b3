/*
 * Draws the switch for reading translations aloud, the voice fields and a preview button. The
 * catalogue of languages is loaded on mount and read from a shared store; together with the
 * owner's values it gives the choices that are shown. Values that don't fit the catalogue are
 * reported back through the same callbacks as the user's own changes, so the owner remains the
 * only holder of the selection. While the catalogue loads, an expected one takes its place in the
 * voice fields.
 */
import './readAloud/readAloud.css';
import { type ReactNode, useEffect, useId } from 'react';
import { resolveLanguage } from '../foundation/ui_language/uiLanguage';
import type { TtsLanguageSettings, TranslationMode } from '../foundation/records/meetingSettings';
import { useStore } from '../foundation/stores/Store';
import { Button } from '../foundation/widgets/Button';
import { classNames } from '../foundation/widgets/classNames';
import { AudioLines } from '../foundation/widgets/icons';
import { Notice } from '../foundation/widgets/Notice';
import { Switch } from '../foundation/widgets/fields/Switch';
import { languageCatalog, loadTtsLanguageCatalog } from './readAloud/LanguageCatalog';
import { correctSelection, expectedCatalog, readAloudChoices } from './readAloud/readAloudChoices';
import { readAloudPlayer } from './readAloud/readAloudPlayer';
import { useVoicePreview } from './readAloud/useVoicePreview';
import { OneWayVoice, TwoWayVoices } from './readAloud/VoiceFields';
import { translationTtsSettingsTexts } from './TranslationTtsSettings.texts';

type TranslationTtsSettingsProps = {
  /** The language of the interface. */
  language: string;
  /**
   * While false, the switch shows as off and can't be moved, whatever `enabled` says, and the
   * voice fields are hidden.
   */
  translationEnabled: boolean;
  enabled: boolean;
  onEnabledChange: (enabled: boolean) => void;
  /** The language and the voice of one-way translation. */
  readLanguage: string;
  onReadLanguageChange: (code: string) => void;
  voice: string;
  onVoiceChange: (id: string) => void;
  /** The voices of two-way translation. */
  languageSettings?: TtsLanguageSettings;
  onLanguageSettingsChange?: (settings: TtsLanguageSettings) => void;
  translationMode: TranslationMode;
  translationLanguage: string;
  translationLanguageA: string;
  translationLanguageB: string;
  className?: string;
};

/**
 * One shared object as the default, so that the settings don't become a new object with each
 * render.
 */
const noSettings: TtsLanguageSettings = {};
const noLanguages = [] as const;

/**
 * Lets the user choose whether translations are read aloud, and by which voices. The owner holds
 * the values; this component corrects what the speech server doesn't offer.
 */
export function TranslationTtsSettings({
  languageSettings = noSettings,
  ...props
}: TranslationTtsSettingsProps) {
  const { enabled, translationEnabled } = props;
  const language = resolveLanguage(props.language);
  const texts = translationTtsSettingsTexts[language];
  const selection = { ...props, languageSettings };
  const catalog = useLanguageCatalog();
  const isLoading = catalog.status === 'loading';
  const hasFailed = catalog.status === 'failed';
  // Empty both while loading and after a failure, so an empty list alone doesn't mean that the
  // language is unsupported; the notices below check the status as well.
  const languages = catalog.status === 'loaded' ? catalog.languages : noLanguages;
  const choices = readAloudChoices(languages, selection);
  const isAvailable = choices.languages.length > 0;
  const isSilenced = useStore(readAloudPlayer.state, (player) => player.requiresSilentModeOff);

  // Runs after every render, as it has no dependency list. It comes to rest only because a
  // corrected selection needs no further correction: a `correctSelection` that kept returning
  // values would make owner and component render each other without end. It is called with an
  // empty list too, while loading or after a failure, and must cope with that.
  useEffect(() => {
    const correction = correctSelection(languages, selection);
    // Compared with undefined because false is a correction as well: it turns reading aloud off.
    if (correction.enabled !== undefined) props.onEnabledChange(correction.enabled);
    if (correction.readLanguage !== undefined) props.onReadLanguageChange(correction.readLanguage);
    if (correction.voice !== undefined) props.onVoiceChange(correction.voice);
    if (correction.languageSettings) props.onLanguageSettingsChange?.(correction.languageSettings);
  });

  function turn(on: boolean) {
    if (on) {
      // Called first and without waiting, while the user's click is still being handled, since
      // browsers allow audio to be unlocked only from a user gesture.
      void readAloudPlayer.unlockTtsAudio();
      const { selected } = choices;
      const isOther = selected && selected.code !== props.readLanguage;
      // The fields may show another language than the owner holds. If "ja" is selected among the
      // choices while the owner still has "en", turning on reports "ja" before `onEnabledChange`,
      // so that what is read is what was shown. Two-way translation doesn't use this single
      // language and skips the step.
      if (isOther && props.translationMode !== 'two_way') props.onReadLanguageChange(selected.code);
    }
    props.onEnabledChange(on);
  }

  // Both components are given the same props, so each must accept all of them even if it needs
  // only some.
  const Fields = props.translationMode === 'two_way' ? TwoWayVoices : OneWayVoice;
  // Only the voice fields use the expected catalogue. The switch and the preview go by the real
  // one.
  const shown = isLoading ? readAloudChoices(expectedCatalog(selection), selection) : choices;
  // While loading, the switch keeps the owner's value and can be used. Once loading has ended
  // without a usable language, it shows as off and is disabled, and one of two notices tells why:
  // a failed load or an unsupported language.
  return (
    <section
      className={classNames('ReadAloudSettings', props.className)}
      data-dimmed={!translationEnabled || !isAvailable || undefined}
    >
      <EnabledSwitch
        title={texts.title}
        description={texts.description}
        checked={translationEnabled && enabled && (isLoading || isAvailable)}
        disabled={!translationEnabled || (!isLoading && !isAvailable)}
        onChange={turn}
      />
      {hasFailed && <Notice tone="error">{texts.unavailable}</Notice>}
      {!isLoading && !hasFailed && !isAvailable && (
        <Notice tone="warning">{texts.unsupported}</Notice>
      )}
      {enabled && isSilenced && <Notice tone="warning">{texts.silentMode}</Notice>}
      {translationEnabled && enabled && shown.languages.length > 0 && (
        <div className="ReadAloudSettings-voices" data-loading={isLoading || undefined}>
          <Fields
            language={language}
            choices={shown}
            voice={props.voice}
            onReadLanguageChange={props.onReadLanguageChange}
            onVoiceChange={props.onVoiceChange}
            onSettingsChange={props.onLanguageSettingsChange}
          />
        </div>
      )}
      <Preview
        texts={texts}
        voices={choices.samples}
        note={isLoading && <output>{texts.loading}</output>}
      />
    </section>
  );
}

function useLanguageCatalog() {
  // The empty list makes this run once per mount; later changes arrive through the store.
  useEffect(() => {
    // The failure is in the catalogue's store, from which it is shown.
    loadTtsLanguageCatalog().catch(() => {});
  }, []);
  return useStore(languageCatalog);
}

type EnabledSwitchProps = {
  title: string;
  description: string;
  checked: boolean;
  disabled: boolean;
  onChange: (on: boolean) => void;
};

function EnabledSwitch({ title, description, ...control }: EnabledSwitchProps) {
  // Unique per instance, so that label, switch and description stay tied together if the settings
  // are on the page twice.
  const id = useId();
  return (
    <div className="ReadAloudSettings-head">
      <label className="ReadAloudSettings-title" htmlFor={id}>
        {title}
      </label>
      <Switch {...control} id={id} aria-describedby={`${id}-text`} />
      <p className="ReadAloudSettings-text" id={`${id}-text`}>
        {description}
      </p>
    </div>
  );
}

type PreviewProps = {
  texts: (typeof translationTtsSettingsTexts)['en'];
  /**
   * Taken from the signature of `play`, so the type follows the hook without being declared again.
   */
  voices: Parameters<ReturnType<typeof useVoicePreview>['play']>[0];
  note: ReactNode;
};

function Preview({ texts, voices, note }: PreviewProps) {
  // The state belongs to this preview alone; a failure shows a notice below the button, which
  // stays usable for another try as long as there are voices.
  const { state, play } = useVoicePreview();
  const isPlaying = state === 'playing';
  return (
    <>
      <div className="ReadAloudSettings-preview" data-playing={isPlaying || undefined}>
        <Button
          size="small"
          icon={AudioLines}
          disabled={voices.length === 0}
          onClick={() => void play(voices)}
        >
          <span aria-live="polite">{isPlaying ? texts.playing : texts.preview}</span>
        </Button>
        {note}
      </div>
      {state === 'failed' && <Notice tone="error">{texts.previewUnavailable}</Notice>}
    </>
  );
}
