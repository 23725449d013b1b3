/*
 * Fills a project's plan with many tasks, then times opening it, typing in its search and
 * switching views, all on one page. The tasks are added before the first opening, so every time is
 * for the full plan.
 */
import { openApp, timeButtons, timeOpenings, timeWriting } from './app.mjs';

const count = 500;

/** A project's plan in its three views. */
export async function benchPlan(browser, options) {
  const page = await openApp(browser, options);
  const grow = '/__control/plans/harbour-logistics/grow';
  await page.context().request.post(grow, { data: { tasks: count } });
  const path = '/projects/detail?id=harbour-logistics&tab=schedule';
  const opened = await timeOpenings(page, path, '.TimelineBar');
  await page.getByLabel('Search tasks').click();
  const searched = await timeWriting(page);
  const turned = await timeButtons(page, ['WBS', 'Kanban', 'Timeline']);
  await page.context().close();
  return {
    [`plan of ${count} tasks: opened`]: opened,
    [`plan of ${count} tasks: a letter in the search`]: searched,
    [`plan of ${count} tasks: another view`]: turned,
  };
}
