import type { JSHandle, Page } from '@playwright/test';
import { pitchOf } from '../../local_service/readAloud/tone.ts';
import { type HeardSound, listen } from './listen.ts';

type Player = typeof import('../../src/meeting_capture/readAloud/readAloudPlayer.ts');
type Preview = typeof import('../../src/meeting_capture/readAloud/speechPreview.ts');

const modules = '/src/meeting_capture/readAloud';

/** Somebody who hears what a page reads aloud. Call `begin` before the page is opened. */
export class Listener {
  readonly #page: Page;
  readonly warnings: string[] = [];

  constructor(page: Page) {
    this.#page = page;
    page.on('console', (message) => {
      if (message.text().includes('[Velmio TTS]')) this.warnings.push(message.text());
    });
  }

  begin() {
    return this.#page.addInitScript(listen);
  }

  /** The page's own player, which its screens use too. */
  player() {
    return this.#page.evaluateHandle(`import('${modules}/readAloudPlayer.ts')`) as Promise<
      JSHandle<Player>
    >;
  }

  preview() {
    return this.#page.evaluateHandle(`import('${modules}/speechPreview.ts')`) as Promise<
      JSHandle<Preview>
    >;
  }

  async state() {
    return (await this.player()).evaluate(({ readAloudPlayer }) =>
      readAloudPlayer.state.getSnapshot(),
    );
  }

  sounds(): Promise<HeardSound[]> {
    return this.#page.evaluate(() => window.heardSounds);
  }

  /** The texts among `candidates` that were heard, in their order; their lengths must lie well apart. */
  async texts(candidates: readonly string[]): Promise<(string | undefined)[]> {
    const heard = (await this.sounds()).map(({ pitch }) =>
      candidates.find((text) => Math.abs(pitchOf(text) - pitch) < 40),
    );
    return heard.filter((text, at) => text !== heard[at - 1]);
  }
}
