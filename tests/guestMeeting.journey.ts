/*
 * Follows guests who open a meeting by its link: they knock, wait, are let in or turned away, and
 * read along, with translation and speech if they wish. Most of the tests start from
 * joinColleague, which brings a guest into a colleague's running meeting and returns `speak` to
 * make sentences come. `service.guests` decides on those who wait and causes faults on the guests'
 * side, `service.speech` on the meeting's. The expected counts rest on one finished sentence for
 * every three seconds of speech.
 */
import type { Browser, Page } from '@playwright/test';
import { expect, type ServiceControl, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

test.use({
  viewport: { width: 1440, height: 900 },
  launchOptions: toneMicrophone(),
});

/**
 * One width on either side of the 500 px at which the tests below tell a phone from a desktop.
 */
const widths = [1440, 390];

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).click();

const linkTo = (token: string) => `/recordings/share/${token}`;

/** Somebody else's browser, with no account in it. */
async function openVisitor(browser: Browser, service: ServiceControl, width = 1440) {
  // A width of 390 gets the height 844, and 1440 gets 900.
  const context = await browser.newContext({
    viewport: { width, height: width < 500 ? 844 : 900 },
  });
  await service.admit(context);
  return context.newPage();
}

async function knock(page: Page, token: string, name = 'An') {
  await page.goto(linkTo(token));
  await page.getByRole('textbox', { name: 'Your name' }).fill(name);
  await press(page, 'Request to join');
  // Returning only when the waiting room shows lets callers decide straight away, as a decision
  // answers those who already wait.
  await expect(page.getByRole('heading', { name: 'Waiting for approval' })).toBeVisible();
}

/** A running meeting of a colleague, in which a guest was let in. */
async function joinColleague(page: Page, service: ServiceControl) {
  const { id } = await service.speech.startColleaguesMeeting();
  // The order is fixed: the link needs the meeting, the knock needs the link, and the decision
  // needs somebody waiting. The closing wait makes sure that the guest is inside before the first
  // sentence is spoken.
  const token = await service.guests.share(id);
  await knock(page, token);
  await service.guests.decide(id, 'accept');
  await expect(page.getByText('Waiting for transcript...')).toBeVisible();
  const speak = (seconds: number) => service.speech.letColleague(id, { type: 'speak', seconds });
  return { id, speak };
}

const finals = (page: Page) => page.locator('.TranscriptRow:not([data-speaking])');

for (const width of widths) {
  test(`a visitor is let in by the host and reads along to the end, at ${width} px`, async ({
    page: host,
    context,
    browser,
    service,
  }) => {
    const { id } = await service.speech.createMeeting();
    const token = await service.guests.share(id);
    await service.signIn(context);
    // The setting has to be stored before the page's own scripts run. The id is passed as an
    // argument because the function runs in the browser and cannot see the test's variables.
    await host.addInitScript((meeting) => {
      localStorage.setItem(`velmio.meetingSetup.${meeting}`, JSON.stringify({ autoStart: true }));
    }, id);
    await host.goto(`/recordings/detail?id=${id}`);
    // A meeting that starts by itself is silent until its page is pressed.
    await host.mouse.click(5, 5, { delay: 50 });
    await expect(finals(host).first()).toBeVisible({ timeout: 15_000 });

    const guest = await openVisitor(browser, service, width);
    await guest.goto(linkTo(token));
    // Asking without a name must bring a message and not a request.
    await press(guest, 'Request to join');
    await expect(guest.getByRole('alert')).toHaveText('Enter your name to join.');
    // knock opens the link again, and so begins with a fresh form. Spaces around the name must not
    // hinder the request.
    await knock(guest, token, '  An ');
    await host
      .locator('.ParticipantCard', { hasText: 'An' })
      .getByRole('button', { name: 'Accept' })
      .click();
    await expect(finals(guest).first()).toBeVisible();

    await finals(guest).first().getByRole('button', { name: 'Mark important' }).click();
    // Reloading shows two things: the guest comes back to the transcript without knocking again,
    // and the mark outlives the page's memory.
    await guest.reload();
    const star = finals(guest).first().getByRole('button', { name: 'Mark important' });
    await expect(star).toHaveAttribute('aria-pressed', 'true');

    await press(host, 'Pause');
    await expect(guest.getByText('The host paused the meeting recording.')).toBeVisible();
    await press(host, 'Resume');
    await expect(guest.getByText('The host resumed the meeting recording.')).toBeVisible();

    // This closes lines of the meeting itself, not those that `service.guests.now` would befall.
    // The guest has to see the waiting and then the return.
    await service.speech.now({ type: 'close', code: 1011 });
    await expect(guest.getByRole('img', { name: 'Waiting' })).toBeVisible();
    await expect(guest.getByRole('img', { name: 'Live meeting' })).toBeVisible();
    // Counted after the meeting is live again, so that a higher count proves that new sentences
    // arrive.
    const heard = await finals(guest).count();
    await expect.poll(() => finals(guest).count()).toBeGreaterThan(heard);

    await press(host, 'Stop');
    await host.getByRole('dialog').getByRole('button', { name: 'End meeting' }).click();
    await expect(guest.getByText('The meeting has ended.')).toBeVisible();
    await expect(guest.getByRole('img', { name: 'Completed' })).toBeVisible();
    // The same locator now finds the row in the ended meeting, where the mark must still be set.
    await expect(star).toHaveAttribute('aria-pressed', 'true');
    await expect(guest.getByRole('alert')).toHaveCount(0);
    // On the narrow screen the participants are behind a tab of their own.
    if (width < 500) await guest.getByRole('tab', { name: 'Participants' }).click();
    await expect(guest.locator('.ParticipantCard').first()).toContainText(/Joined \d\d:\d\d:\d\d/);
    await guest.context().close();
  });

  test(`the door stays shut for some, at ${width} px`, async ({ page, service }) => {
    await page.setViewportSize({ width, height: 844 });
    await page.goto(linkTo('gone'));
    await expect(page.getByRole('alert')).toBeVisible();
    // A page that is still loading has no text field either, so this comes after the alert.
    await expect(page.getByRole('textbox')).toHaveCount(0);

    const { id } = await service.speech.startColleaguesMeeting();
    const token = await service.guests.share(id);
    await knock(page, token);
    await service.guests.decide(id, 'reject');
    const refusal = page.getByRole('heading', { name: 'Request rejected' });
    await expect(refusal).toBeVisible();
    await page.reload();
    // The refusal must outlast a reload, and offer no field for asking again.
    await expect(refusal).toBeVisible();
    await expect(page.getByRole('textbox')).toHaveCount(0);
  });
}

test('a waiting room that failed once leaves no error behind', async ({ page, service }) => {
  const { id } = await service.speech.startColleaguesMeeting();
  const token = await service.guests.share(id);
  // Queued before the knock, so that it meets the waiting room's first line.
  await service.guests.nextOpening({ type: 'refuse' });
  await knock(page, token);
  await expect(page.getByRole('alert')).toHaveText(/^Could not connect to the waiting room/);
  await service.guests.decide(id, 'accept');
  await expect(page.getByText('Waiting for transcript...')).toBeVisible();
  // Being let in has to clear the message about the failed line, not just cover it with the
  // transcript.
  await expect(page.getByRole('alert')).toHaveCount(0);

  await service.setWorkPace('hurried');
  await page.getByRole('tab', { name: 'AI chat' }).click();
  await page.getByRole('textbox', { name: 'Type your question' }).fill('Which bay is next?');
  await page.keyboard.press('Enter');
  await expect(page.locator('.meeting-chat-panel__bubble.is-assistant')).toHaveText(/\w/);
});

test('a line that drops twice loses no sentence and doubles none', async ({ page, service }) => {
  const { speak } = await joinColleague(page, service);
  await speak(6);
  // Six seconds make two sentences. The first round brings 12 seconds in all, so 4 sentences, then
  // 15, so 5; the second brings 18, so 6 and, with the next three, 21, so 7, each joined by what
  // the closed line had left to finish.
  await expect(finals(page)).toHaveCount(2);
  for (const count of [5, 8]) {
    await service.guests.now({ type: 'close', code: 1011 });
    // Said while nobody listens.
    await speak(6);
    await expect(finals(page)).toHaveCount(count - 1);
    await speak(3);
    await expect(finals(page)).toHaveCount(count);
  }
  // allTextContents does not wait, which is why the count is settled first. The numbers then rule
  // out a sentence that came twice or in the wrong place.
  const numbers = await finals(page).locator('.TranscriptRow-number').allTextContents();
  expect(numbers).toEqual(['01', '02', '03', '04', '05', '06', '07', '08']);
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a member whose guest call is refused is still signed in', async ({
  page,
  context,
  service,
}) => {
  await service.signIn(context);
  const { id } = await service.speech.startColleaguesMeeting();
  const token = await service.guests.share(id);
  // A 401 on a member's own call could mean that the session is over. Here it concerns the link
  // alone, so the dashboard must open afterwards without a new sign-in.
  await service.answer({ path: `/api/v1/recordings/share/${token}`, method: 'GET', status: 401 });
  await page.goto(linkTo(token));
  await expect(page.getByRole('alert')).toBeVisible();
  // Without this the rule could still answer when the link is opened again below.
  await service.forgetRules();
  await page.goto('/dashboard');
  await expect(page.getByRole('heading', { name: 'Projects' }).first()).toBeVisible();
  await page.goto(linkTo(token));
  // A name already filled in shows that the page still knows the member.
  await expect(page.getByRole('textbox', { name: 'Your name' })).not.toHaveValue('');
});

async function chooseJapanese(page: Page, field: string) {
  // A name given as a string matches any part of the label, so the button is found whichever
  // language stands after the colon.
  await page.getByRole('button', { name: `${field}:` }).click();
  const picker = page.getByRole('dialog', { name: field });
  await picker.getByRole('searchbox').fill('Japanese');
  await picker.getByRole('option').first().click();
  await picker.getByRole('button', { name: 'Back' }).click();
}

for (const provider of ['GOOGLE', 'DRAVIK'] as const) {
  test(`a guest reads the meeting in Japanese, translated by ${provider}`, async ({
    page,
    service,
  }) => {
    // Chosen before the guest joins, so that the whole visit runs with one provider.
    await service.guests.translateWith(provider);
    const { id, speak } = await joinColleague(page, service);
    await press(page, 'Share settings');
    await press(page, /Live translation/);
    await page.getByRole('switch', { name: 'Enable live translation' }).click();
    await chooseJapanese(page, 'Target language');
    // Leads out of the translation settings, back to where the summary language is chosen.
    await press(page, 'Back');
    await chooseJapanese(page, 'Summary language');
    await press(page, 'Done');

    await speak(3);
    const translation = page.locator('.TranscriptTexts-translation');
    await expect(translation.first()).toHaveText(/。$/);
    await expect(translation.first()).toHaveAttribute('lang', /^ja/);
    await speak(3);
    await expect(finals(page)).toHaveCount(2);
    // Searches by the first six characters of the translation. One of two rows must remain, which
    // shows that the search also looks at translated text.
    await page.getByRole('searchbox').fill((await translation.first().textContent())!.slice(0, 6));
    await expect(finals(page)).toHaveCount(1);

    // The summary is given in English, yet the guest has to read its Japanese form.
    await service.speech.letColleague(id, { type: 'summarise', text: 'What was said' });
    await expect(page.getByText('話し合ったこと')).toBeVisible();
  });
}

for (const provider of ['GOOGLE', 'DRAVIK'] as const) {
  test(`each new piece is read aloud once, translated by ${provider}`, async ({
    page,
    service,
  }) => {
    await page.addInitScript(() => {
      // Stored ahead of the page's scripts, as if the guest had chosen them on an earlier visit:
      // translation and reading aloud are on, both in Japanese.
      for (const name of ['TranslationEnabled', 'TtsEnabled'])
        localStorage.setItem(`velmio.share${name}`, 'true');
      for (const name of ['TranslationLanguage', 'TtsLanguage'])
        localStorage.setItem(`velmio.share${name}`, 'ja');
    });
    await service.guests.translateWith(provider);
    const { speak } = await joinColleague(page, service);
    await speak(3);
    const translations = page.locator('.TranscriptTexts-translation');
    // Joins all that was sent to be spoken. A piece sent twice would make this longer than the
    // text on the page.
    const spoken = async () =>
      (await service.readTexts()).spoken.map(({ input }) => input.trim()).join('');
    let shown = '';
    // The words appear one after the other.
    await expect(async () => {
      // textContent expects a single match, which holds as long as just one sentence has been
      // translated.
      shown = (await translations.textContent()) ?? '';
      expect(shown).toMatch(/。$/);
      expect(await spoken()).toBe(shown);
    }).toPass({ timeout: 15_000 });
    await service.guests.now({ type: 'close', code: 1011 });
    await speak(3);
    await expect(finals(page)).toHaveCount(2);
    // Splitting at the first sentence counts it: two parts mean that it was spoken once, one part
    // not at all, three parts twice. Coming back after the closed line must not have it read
    // again.
    expect((await spoken()).split(shown)).toHaveLength(2);
  });
}

test('where a translation fails, the words stand alone', async ({ page, service }) => {
  await page.addInitScript(() => {
    localStorage.setItem('velmio.shareTranslationEnabled', 'true');
    localStorage.setItem('velmio.shareTranslationLanguage', 'ja');
  });
  await service.guests.translateWith('DRAVIK');
  // What is said before the server knows the guest's language is not translated.
  const isLanguageKnown = new Promise<void>((resolve) => {
    // Listening starts before the page opens its lines, otherwise the frame could be sent
    // unnoticed.
    page.on('websocket', (socket) =>
      socket.on('framesent', ({ payload }) => {
        if (payload.toString().includes('set_translation_language')) resolve();
      }),
    );
  });
  const { speak } = await joinColleague(page, service);
  await isLanguageKnown;
  await service.guests.nextTranslation({ type: 'error' });
  await speak(3);
  // Waiting for the first order makes sure that the fault is spent on the first sentence before
  // the second is spoken.
  await expect.poll(() => service.guests.translated()).toHaveLength(1);
  await speak(3);
  const translations = page.locator('.TranscriptTexts-translation');
  await expect(finals(page).nth(1).locator(translations)).toHaveText(/。$/);
  // One translation for two rows, and it was just found in the second: the first stands without
  // one.
  await expect(translations).toHaveCount(1);
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('a guest who turns a tablet reads on, though the code of its other layout does not come', async ({
  page,
  service,
}) => {
  const code = /GuestDesktop.*\.js/;
  // Blocked before the guest joins. At 768 px the page does without this code, and the turn to
  // 1024 px asks for it.
  await page.route(code, (route) => route.abort());
  await page.setViewportSize({ width: 768, height: 1024 });
  const { speak } = await joinColleague(page, service);
  // The wait is set up before the window changes, as a failure that came earlier would be missed.
  const failed = page.waitForEvent('requestfailed', (request) => code.test(request.url()));
  await page.setViewportSize({ width: 1024, height: 768 });
  await failed;
  await speak(10);
  await expect(finals(page).first()).toBeVisible();
});
