import { lengthen, openApp, timeButtons, timeOpenings, timeWriting } from './app.mjs';

const count = 500;

/** The same tasks again and again, each time as tasks of their own. */
function longPlan(plan) {
  const tasks = Array.from({ length: count }, (_, place) => {
    const task = plan.tasks[place % plan.tasks.length];
    const round = Math.floor(place / plan.tasks.length);
    const own = (id) => (round ? `${id}-${round}` : id);
    const [phase, ...rest] = task.wbs_code.split('.');
    return {
      ...task,
      id: own(task.id),
      dependency_task_ids: task.dependency_task_ids.map(own),
      wbs_code: [Number(phase) + round * 10, ...rest].join('.'),
    };
  });
  return { ...plan, tasks, task_count: count };
}

/** A project's plan in its three views. */
export async function benchPlan(browser, options) {
  const page = await openApp(browser, options);
  await lengthen(page, '**/schedules/harbour-logistics-plan-2', longPlan);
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
