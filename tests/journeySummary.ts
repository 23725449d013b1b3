import type { Reporter, TestCase } from '@playwright/test/reporter';

/** Ends a browser run with one plain line of totals; a retried test counts once. */
export default class JourneySummary implements Reporter {
  private readonly tests = new Map<string, TestCase>();

  onTestEnd(test: TestCase) {
    this.tests.set(test.id, test);
  }

  onEnd() {
    const outcomes = [...this.tests.values()].map((test) => test.outcome());
    const failed = outcomes.filter((outcome) => outcome === 'unexpected').length;
    const skipped = outcomes.filter((outcome) => outcome === 'skipped').length;
    for (const test of this.tests.values()) {
      if (test.outcome() === 'flaky') console.log(`only at the second try: ${test.title}`);
    }
    console.log(`browser: ${outcomes.length - failed - skipped} passed, ${failed} failed`);
  }
}
