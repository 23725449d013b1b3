/*
 * Joins the guest's settings, the segment translations, the read-aloud voice and the summary into
 * one object for the guest's page. `settings` is the shared state: `target` is derived from it,
 * and each row's store combines that target with the guest's own translation of its segment.
 * Access to the translate service arrives through `begin` or with the config fetched for the
 * summary, and `dispose` takes it away again. `changeSettings` keeps a fixed order, so that no row
 * pairs a new target with an old translation.
 */
import type { UiLanguage } from '../../../foundation/ui_language/uiLanguage';
import type { TranscriptSegment } from '../../../foundation/records/transcript';
import { derive, type Readable, Store } from '../../../foundation/stores/Store';
import { isMicrophoneInUse, readAloudPlayer } from '../../../meeting_capture/translationTts';
import { activeTarget, baseLanguageCode, type GuestSettings } from '../guestSettings';
import type { GuestTranslator, GuestTranslatorOptions, RowTranslation } from '../GuestTranslator';
import { GuestReadAloud, type GuestVoice } from './GuestReadAloud';
import { GuestSummary } from './GuestSummary';
import { type ClientTranslation, SegmentTranslations } from './SegmentTranslations';
import {
  isReadAloudOn,
  loadShareGuestSettings,
  repairStoredTarget,
  saveShareGuestSettings,
  summaryTarget,
} from './shareGuestSettings';
import {
  fetchShareTranslationConfig,
  normalizeShareTranslationConfig,
} from './shareTranslationConfig';
import { shareSegmentIdentity } from './shareTranslationKey';

type Surroundings = {
  /** Whether the visitor records a meeting of their own, whose voice must stay as it is. */
  isOwnSessionLive?: () => boolean;
  voice?: GuestVoice;
};

/**
 * A change to one of these restarts reading aloud. `targetLanguage` is not among them, so a new
 * target alone causes no restart here.
 */
const heardFields = ['translationEnabled', 'ttsEnabled', 'ttsLanguage', 'ttsVoice'] as const;

/** The guest's own translation where there is one, else the server's if it is in the right language. */
function shownTranslation(
  segment: TranscriptSegment,
  own: ClientTranslation | null,
  target: string,
): RowTranslation | null {
  // With an empty target the guest's own translation is passed over and the server's is shown,
  // whatever its language.
  if (target && own?.text.trim()) return { ...own, isStreamed: true };
  const { translation_text: text, translation_language, translation_is_final } = segment;
  const isWanted = !target || baseLanguageCode(translation_language) === target;
  if (!text?.trim() || !isWanted) return null;
  // Only an explicit `false` marks the server's text as unfinished; a missing flag counts as
  // final.
  const isFinal = translation_is_final !== false;
  return { text, language: translation_language ?? '', isFinal, isStreamed: false };
}

export function createGuestTranslator(
  { api, language: startLanguage }: GuestTranslatorOptions,
  { isOwnSessionLive = isMicrophoneInUse, voice = readAloudPlayer }: Surroundings = {},
): GuestTranslator {
  let language: UiLanguage = startLanguage;
  let isOpen = false;
  const settings = new Store(loadShareGuestSettings(startLanguage));
  const target = derive([settings], activeTarget);
  // A counter whose value means nothing by itself: each step, such as 0 to 1, just tells
  // subscribers that translations have settled or were cleared.
  const settled = new Store(0);
  // Keyed by the segment object, not its id, so a replaced segment gets a new store and the old
  // entry can be garbage collected with its segment.
  const rows = new WeakMap<TranscriptSegment, Readable<RowTranslation | null>>();

  const readAloud = new GuestReadAloud({
    token: api.token,
    voice,
    isOwnSessionLive,
    settings: settings.getSnapshot,
  });
  const tellSettled = () => settled.set(settled.getSnapshot() + 1);
  const segments = new SegmentTranslations({ readAloud, onSettled: tellSettled });
  const summary = new GuestSummary({
    api,
    // A function rather than a value, because both the summary setting and `language` can change
    // after construction.
    target: () => summaryTarget(settings.getSnapshot().summaryLanguage, language),
    fetchConfig: async () => {
      const config = await fetchShareTranslationConfig(api);
      // The answer may arrive after `dispose`, which has set the access to null; without this
      // check it would be put back. A config without DRAVIK sets null here too.
      if (isOpen) segments.access = config.dravik;
      return config;
    },
  });

  return {
    settings,
    changeSettings: (change) => {
      const before = settings.getSnapshot();
      const next = { ...before, ...change };
      const isChanged = (field: keyof GuestSettings) => next[field] !== before[field];
      // Setting a field to the value it already has ends here: nothing is stored, cleared or
      // restarted.
      if (!Object.keys(next).some((field) => isChanged(field as keyof GuestSettings))) return;
      // Cleared first: rows told of the new language would find a translation into the old one.
      const isOtherTarget = activeTarget(next) !== activeTarget(before);
      if (isOtherTarget) segments.clear();
      settings.set(next);
      saveShareGuestSettings(next, before);
      // Comes after `settings.set`, so that whoever reacts to it already reads the new target.
      if (isOtherTarget) tellSettled();
      if (heardFields.some(isChanged)) readAloud.restart();
      if (isChanged('summaryLanguage')) summary.translate();
    },
    setLanguage: (next) => {
      const before = language;
      language = next;
      // `language` is assigned before this call because the summary's target is read from it. A
      // summary in a fixed language does not depend on the interface, so it is left alone.
      if (next !== before && settings.getSnapshot().summaryLanguage === 'ui') summary.translate();
    },

    open: () => {
      if (isOpen) return;
      isOpen = true;
      // The store was filled when the translator was created, but storage is corrected only once
      // it is opened.
      repairStoredTarget(settings.getSnapshot());
      readAloud.restart();
    },
    unlockSound: () => {
      if (isReadAloudOn(settings.getSnapshot())) readAloud.unlock();
    },

    begin: (access) => {
      segments.access = normalizeShareTranslationConfig(access.translation).dravik;
      readAloud.useAccess(access.readAloud);
    },
    end: readAloud.forgetTexts,
    hearTranslated: (segment) => readAloud.speak(segment, shareSegmentIdentity(segment)),
    translate: (segment, targetLanguage) => {
      const wanted = baseLanguageCode(targetLanguage);
      // A request for a language that is no longer the target is dropped: after a switch from "ja"
      // to "vi", a late call for "ja" starts nothing.
      if (wanted === target.getSnapshot()) void segments.translate(segment, wanted);
    },

    translationOf: (segment) => {
      // Repeated calls with the same segment object return the same store, so subscribers keep
      // their subscription across renders.
      const held = rows.get(segment);
      if (held) return held;
      const row = derive([segments.of(segment), target], (own, wanted) =>
        shownTranslation(segment, own, wanted),
      );
      rows.set(segment, row);
      return row;
    },
    settled,

    summarise: summary.take,
    summary: summary.text,

    dispose: () => {
      if (!isOpen) return;
      // Set before the access is removed; from here on a config still being fetched can no longer
      // restore it. A later `open` starts again with the same settings.
      isOpen = false;
      segments.clear();
      segments.access = null;
      summary.take(null);
      readAloud.silence();
    },
  };
}
