import { expect, test } from './journey';

const harbour = '/projects/detail?id=harbour-logistics';

for (const width of [1440, 900, 390]) {
  test(`${width} px wide: a project opens from the home, and its tabs by their address`, async ({
    page,
    context,
    service,
  }) => {
    await service.signIn(context);
    await page.setViewportSize({ width, height: 844 });
    await page.goto('/dashboard');
    await page.getByRole('link', { name: 'Harbour logistics rollout' }).click();
    await expect(page).toHaveURL(`${harbour}&tab=meetings`);

    const tab = (name: string) => page.getByRole('link', { name, exact: true });
    await tab('Settings').click();
    await expect(page).toHaveURL(`${harbour}&tab=settings`);
    await expect(tab('Settings')).toHaveAttribute('aria-current', 'page');
    await page.reload();
    await expect(tab('Settings')).toBeInViewport();
    await page.goBack();
    await expect(tab('Meetings')).toHaveAttribute('aria-current', 'page');
    await page.goBack();
    await expect(page).toHaveURL('/dashboard');
  });
}

test('a subproject leads back to the subprojects of its parent, and has none itself', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/projects/detail?id=harbour-logistics-part-1&tab=subprojects');
  await expect(page).toHaveURL(/part-1&tab=meetings$/);
  await expect(page.getByRole('link', { name: 'Subprojects', exact: true })).toHaveCount(0);
  await page.getByRole('link', { name: 'Back' }).click();
  await expect(page).toHaveURL(`${harbour}&tab=subprojects`);
});

test('a project that does not open says why, and shows a way on', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  await page.goto('/projects/detail?id=unknown');
  await expect(page.getByRole('alert')).toContainText('does not exist');
  await page.getByRole('link', { name: 'Go to projects' }).click();
  await expect(page).toHaveURL('/dashboard');

  await service.answer({ method: 'GET', path: '/api/v1/projects/harbour', drop: true, times: 1 });
  await page.goto(`${harbour}&tab=documents`);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('heading', { name: 'Harbour logistics rollout' })).toBeVisible();
});
