import { Actions } from 'flexlayout-react';
import type { Action, IJsonModel, Model } from 'flexlayout-react';
import { readStored, removeStored, writeStored } from '../../foundation/browserStorage';
import {
  buildRecordingDockModel,
  defaultRecordingDockLayout,
  readRecordingDockLayout,
  withTabScope,
} from './dockLayout';
import type { RecordingDockLayout } from './dockLayout';
import {
  arrangeDockTabs,
  cornerPanelIds,
  interceptDockAction,
  isTranscriptFocused,
  isTranscriptShown,
  showTranscript,
  toggleTranscriptFocus,
} from './dockModel';
import type { DockContents } from './dockModel';
import { layoutWithoutStandIns, openStandIns } from './standIns';
import type { StandIns } from './standIns';

const saveDelayMs = 180;

export type DockArrangementOptions = DockContents & {
  storageKey: string;
  onLayoutPersist?: (record: RecordingDockLayout) => void;
};

const viewOf = (model: Model) => ({
  model,
  isTranscriptFocused: isTranscriptFocused(model),
  isTranscriptShown: isTranscriptShown(model),
  cornerPanelIds: cornerPanelIds(model),
});

/**
 * The arrangement of the panels: the kit's model, and its copy in storage. The copy is read at
 * once, as the default arrangement would otherwise flash up first. Leaves drawing to the component.
 */
export class DockArrangement {
  #options: DockArrangementOptions;
  #view: ReturnType<typeof viewOf>;
  /** The layout as it was read or saved last. */
  #savedText = '';
  #saveTimer: ReturnType<typeof setTimeout> | undefined;
  readonly #standIns: StandIns = new Map();
  readonly #listeners = new Set<() => void>();

  constructor(options: DockArrangementOptions) {
    this.#options = options;
    this.#view = this.#prepare(this.#readStored() ?? this.#buildDefault());
  }

  readonly getSnapshot = () => this.#view;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** Saves what has changed so far. The returned function drops a save that is still waiting. */
  readonly open = (): (() => void) => {
    this.#saveSoon();
    return () => clearTimeout(this.#saveTimer);
  };

  update(options: DockArrangementOptions): void {
    const before = this.#options;
    this.#options = options;
    if (options.storageKey !== before.storageKey) {
      const stored = this.#readStored(this.#view.model);
      if (stored) this.#show(stored);
    }
    const isSame =
      options.language === before.language &&
      options.availablePanelIds.join() === before.availablePanelIds.join();
    if (!isSame) this.#arrange(this.#view.model);
  }

  readonly intercept = (action: Action): Action | undefined =>
    interceptDockAction(this.#view.model, action);

  readonly toggleTranscriptFocus = (): void => toggleTranscriptFocus(this.#view.model);

  readonly showTranscript = (): void => showTranscript(this.#view.model);

  readonly reset = (): void => {
    this.#show(this.#buildDefault(this.#view.model));
    this.#savedText = '';
    this.#save();
  };

  /** Goes back to the default layout when the stored one could be built, but not be drawn. */
  readonly recover = (): void => {
    removeStored(this.#options.storageKey);
    this.#show(this.#buildDefault());
  };

  #build(layout: IJsonModel, current?: Model): Model {
    return buildRecordingDockModel(withTabScope(layout, this.#options.tabScope ?? ''), current);
  }

  #buildDefault(current?: Model): Model {
    return this.#build(defaultRecordingDockLayout(this.#options.language), current);
  }

  #readStored(current?: Model): Model | null {
    const { storageKey } = this.#options;
    const text = readStored(storageKey);
    if (text === null) return null;
    try {
      const layout = readRecordingDockLayout(text);
      return layout && this.#build(layout, current);
    } catch {
      removeStored(storageKey);
      return null;
    }
  }

  #show(model: Model): void {
    this.#view = this.#prepare(model);
    this.#tell();
    this.#saveSoon();
  }

  /** Fits a new model to the screen. It counts as saved, so that only later changes are stored. */
  #prepare(model: Model): ReturnType<typeof viewOf> {
    this.#standIns.clear();
    this.#savedText = JSON.stringify(this.#recordOf(model));
    this.#arrange(model);
    model.addChangeListener(this.#handleChange);
    return viewOf(model);
  }

  #arrange(model: Model): void {
    arrangeDockTabs(model, this.#options);
    openStandIns(model, this.#options.availablePanelIds, this.#standIns);
  }

  readonly #handleChange = (action: Action): void => {
    this.#view = viewOf(this.#view.model);
    this.#tell();
    // A press into a panel only makes its tab set the active one, which is no change of the layout.
    if (action.type !== Actions.SET_ACTIVE_TABSET) this.#saveSoon();
  };

  #tell(): void {
    for (const listener of this.#listeners) listener();
  }

  #saveSoon(): void {
    clearTimeout(this.#saveTimer);
    this.#saveTimer = setTimeout(() => this.#save(), saveDelayMs);
  }

  #save(): void {
    clearTimeout(this.#saveTimer);
    const record = this.#recordOf(this.#view.model);
    const text = JSON.stringify(record);
    if (text === this.#savedText) return;
    this.#savedText = text;
    writeStored(this.#options.storageKey, text);
    this.#options.onLayoutPersist?.(record);
  }

  #recordOf(model: Model): RecordingDockLayout {
    return { version: 1, layout: withTabScope(layoutWithoutStandIns(model, this.#standIns), '') };
  }
}
