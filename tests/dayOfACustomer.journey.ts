/*
 * Plays a guest's day on a laptop and on a phone: a shared meeting that the host must open, then a
 * shared deck behind a password. A colleague's meeting is started through the service, and its id
 * links the steps, since the guests' admission, the speech and the end are all steered by it. A
 * stranger is turned away before the customer knocks, and the customer's page goes on to the deck.
 */
import { expect as expectSoon, test } from './journey.ts';

/** A whole day is long on a busy machine. */
const expect = expectSoon.configure({ timeout: 30_000 });

const devices = [
  { name: 'a laptop', viewport: { width: 1440, height: 900 } },
  { name: 'a phone', viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true },
];

// The name serves only the title; the rest are browser options, used for the test's own page and
// for the stranger's context.
for (const { name, ...device } of devices) {
  test.describe(`on ${name}`, () => {
    test.use({ ...device, locale: 'vi-VN', timezoneId: 'Asia/Ho_Chi_Minh' });

    test('a customer’s day: a meeting and a deck, each behind a closed door at first', async ({
      page,
      browser,
      service,
    }) => {
      // The limit for the whole test must leave room for several waits of up to thirty seconds.
      test.setTimeout(120_000);
      const { id } = await service.speech.startColleaguesMeeting();
      const meeting = `/recordings/share/${await service.guests.share(id)}`;
      // A decision names the meeting and not the guest, so the steps keep to one waiting guest at
      // a time.
      const decide = (action: 'accept' | 'reject') => service.guests.decide(id, action);

      await test.step('somebody whom the host does not know stays outside', async () => {
        // A separate context shares no cookies or storage with the customer's page, so the refusal
        // leaves no trace there.
        const strangers = await browser.newContext({ ...device, locale: 'vi-VN' });
        await service.admit(strangers);
        const stranger = await strangers.newPage();
        await stranger.goto(meeting);
        await stranger.getByPlaceholder('Tên của bạn').fill('Ai đó');
        await stranger.keyboard.press('Enter');
        // The request must have arrived before it can be decided, and this heading shows that it
        // has.
        await expect(stranger.getByRole('heading', { name: 'Đang chờ duyệt' })).toBeVisible();
        await decide('reject');
        await expect(stranger.getByText('Yêu cầu đã bị từ chối')).toBeVisible();
        await strangers.close();
      });

      await test.step('the customer is let in, reads along and sees the meeting end', async () => {
        await page.goto(meeting);
        await page.getByPlaceholder('Tên của bạn').fill('Phạm Thu Hà');
        await page.keyboard.press('Enter');
        await expect(page.getByRole('heading', { name: 'Đang chờ duyệt' })).toBeVisible();
        await decide('accept');
        await expect(page.getByRole('heading', { name: 'Đang chờ duyệt' })).toHaveCount(0);
        await service.speech.letColleague(id, { type: 'speak', seconds: 45 });
        // Leaves out the row that is still being spoken, so only finished sentences are counted.
        // The 45 seconds of speech below give 15 of them, one for every three seconds.
        const sentences = page.locator('.TranscriptRow:not([data-speaking])');
        await expect(sentences).toHaveCount(15);
        await service.speech.letColleague(id, { type: 'end' });
        await expect(page.getByText(/^Cuộc họp đã kết thúc/)).toBeVisible();
        // The end of the meeting must neither take sentences away nor add one.
        await expect(sentences).toHaveCount(15);
      });

      await test.step('the deck opens at the second password', async () => {
        await page.goto('/presentations/share/night-training');
        const password = page.getByLabel('Mật khẩu');
        await password.fill('cold last');
        await page.keyboard.press('Enter');
        await expect(page.getByRole('alert')).toHaveText('Mật khẩu không đúng.');
        // After the wrong password the field has the focus again, so the next try needs no click.
        await expect(password).toBeFocused();
        await password.fill('cold first');
        await page.keyboard.press('Enter');
        await expect(page.locator('section.present h1')).toBeVisible();
        await page.getByRole('button', { name: 'Trang sau' }).click();
        // The deck opens on its first page, so one step forward must show 02.
        await expect(page.locator('section.present .velmio-page-num')).toContainText('02');
      });
    });
  });
}
