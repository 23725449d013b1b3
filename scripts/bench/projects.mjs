/*
 * Generates many projects, then times the phone list and the browser home one after the other on
 * the same page. Each is opened repeatedly first, and the typing then happens in the last one
 * opened.
 */
import { openApp, timeButtons, timeOpenings, timeWriting } from './app.mjs';

const count = 1000;

/** The projects home, as phones and as browsers show it. */
export async function benchProjects(browser, options) {
  const page = await openApp(browser, options);
  await page.context().request.post('/__control/projects/generate', { data: { count } });

  const listOpened = await timeOpenings(page, '/dashboard', '.MobileProjectCard-name');
  await page.getByRole('searchbox').click();
  const listSearched = await timeWriting(page);

  const homeOpened = await timeOpenings(page, '/projects', '.ProjectCard-name');
  // Pressed before the timing starts, so it is no part of the results.
  await page.getByRole('button', { name: 'Filters' }).click();
  await page.getByRole('searchbox').click();
  const homeSearched = await timeWriting(page);
  // Ten presses take turns between the two views, five for each.
  const turned = await timeButtons(page, ['List view', 'Grid view']);
  await page.context().close();
  return {
    [`${count} projects, list: opened`]: listOpened,
    [`${count} projects, list: a letter in the search`]: listSearched,
    [`${count} projects, home: opened`]: homeOpened,
    [`${count} projects, home: a letter in the search`]: homeSearched,
    [`${count} projects, home: grid or list`]: turned,
  };
}
