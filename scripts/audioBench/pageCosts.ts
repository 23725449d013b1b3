import type { CDPSession, Page } from '@playwright/test';

/** What a page uses, as the browser counts it. */
export class PageCosts {
  readonly #session: CDPSession;

  private constructor(session: CDPSession) {
    this.#session = session;
  }

  static async of(page: Page) {
    const session = await page.context().newCDPSession(page);
    await session.send('Performance.enable');
    return new PageCosts(session);
  }

  async mainThreadMs() {
    return 1000 * (await this.#metric('TaskDuration'));
  }

  /** After everything that nobody needs any more is gone. */
  async heapMegabytes() {
    await this.#session.send('HeapProfiler.collectGarbage');
    return (await this.#metric('JSHeapUsedSize')) / 2 ** 20;
  }

  async #metric(wanted: string) {
    const { metrics } = await this.#session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === wanted)!.value;
  }
}
