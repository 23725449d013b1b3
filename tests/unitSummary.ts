import type { Reporter, TestModule } from 'vitest/node';

/** Ends a unit test run with one plain line of totals. */
export default class UnitSummary implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]) {
    const totals = { passed: 0, failed: 0, skipped: 0, pending: 0 };
    for (const module of modules) {
      for (const test of module.children.allTests()) totals[test.result().state] += 1;
    }
    console.log(`unit: ${totals.passed} passed, ${totals.failed} failed`);
  }
}
