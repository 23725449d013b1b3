/*
 * Plays a leader's whole day as one test in one browser: a project, documents, a translated
 * meeting, its summary, a plan and a shared deck. The steps run in order on the same page and lean
 * on each other. The first step leaves the new project open, whose tabs the later ones use, and
 * the meeting held in the third is looked for in the summary and as the source of the plan. A
 * single dialog locator is shared between the steps. Just the last step leaves this browser, to
 * open the deck's link as a customer.
 */
import type { Locator, Page } from '@playwright/test';
import { samplePassword } from '../local_service/seed/people.ts';
import { expect as expectSoon, test } from './journey.ts';
import { toneMicrophone } from './live/toneMicrophone.ts';

/** A whole day is long on a busy machine. */
const expect = expectSoon.configure({ timeout: 30_000 });

// Launch options belong to the whole browser and not to one page, so Playwright takes them at the
// top level of a file but not inside a describe group. The steps find their controls by Japanese
// labels, so the locale has to stay in keeping with them.
test.use({
  viewport: { width: 1440, height: 900 },
  locale: 'ja-JP',
  timezoneId: 'Asia/Tokyo',
  launchOptions: toneMicrophone(),
});

/**
 * Without exact, Playwright takes any name that contains the text. A click also fails when two
 * buttons match, so the place narrows the search to one dialog or card.
 */
const press = (place: Page | Locator, name: string) =>
  place.getByRole('button', { name, exact: true }).click();

const openTab = (page: Page, name: string) =>
  page.getByRole('link', { name, exact: true }).first().click();

/** Notes whenever the first sentence is missing, however briefly. */
const watchFirstSentence = (page: Page) =>
  page.evaluate(() => {
    // A missing row counts as not shown: the optional chain then gives undefined, which becomes
    // false.
    const isFirstShown = () =>
      document.querySelector('.TranscriptRow')?.textContent.includes('00:00') ?? false;
    // The mark on the body is never taken off, so a gap too short for an assertion to catch can
    // still be found later. Only added and removed nodes are observed, so setting the attribute
    // does not call the observer again.
    new MutationObserver(() => {
      if (!isFirstShown()) document.body.setAttribute('data-lost-words', '');
    }).observe(document.body, { subtree: true, childList: true });
  });

test('a leader’s day in Osaka: from an empty project to a deck that a customer sees', async ({
  page,
  browser,
  service,
}) => {
  test.setTimeout(180_000);
  await service.setWorkPace('hurried');
  // Looked up anew at each use, so it follows whichever dialog is last in the page at that moment,
  // such as one opened over another.
  const dialog = page.getByRole('dialog').last();
  const project = '南港 第二倉庫の立ち上げ';

  await test.step('signs in and creates a project with three people', async () => {
    await page.goto('/');
    await page.getByLabel('メールアドレス').fill('yui@velmio.example');
    await page.getByLabel('パスワード', { exact: true }).fill(samplePassword);
    await page.keyboard.press('Enter');
    await press(page, 'プロジェクトを作成');
    await dialog.getByLabel('プロジェクト名').fill(project);
    await dialog.getByRole('button', { name: 'プロジェクトメンバー' }).click();
    const search = page.getByRole('searchbox', { name: '名前またはメールで検索...' });
    for (const name of ['高橋 大輔', 'Minh Nguyễn', 'Lena Fischer']) {
      await search.fill(name);
      await search.press('Enter');
      // The button carries the person's name, so this click also waits until the search has found
      // that person.
      await press(dialog, `追加 ${name}`);
    }
    await press(dialog, '戻る');
    await press(dialog, 'プロジェクト作成');
    await page.getByRole('main').getByText(project).click();
  });

  await test.step('uploads documents', async () => {
    await openTab(page, '資料');
    const files = ['設備一覧.xlsx', '契約書.pdf'];
    // Both files hold the same few bytes and state no type, so nothing but the name tells a
    // spreadsheet from a contract here.
    await page
      .locator('input[type=file]')
      .first()
      .setInputFiles(
        files.map((name) => ({ name, mimeType: '', buffer: Buffer.from('四月一日') })),
      );
    for (const name of files) {
      await expect(page.getByRole('row').filter({ hasText: name })).toContainText('利用可能');
    }
  });

  await test.step('holds a translated meeting and ends it with a note', async () => {
    await openTab(page, '会議');
    await press(page, '会議を開始');
    await dialog.getByLabel('会議名', { exact: true }).fill('キックオフ');
    await press(dialog, '次へ');
    await dialog.getByLabel('ライブ翻訳を有効化').check();
    // The press above left step 1, and translation was switched on in step 2. These two presses
    // leave steps 2 and 3.
    for (const _step of [2, 3]) await press(dialog, '次へ');
    await press(dialog, '会議を作成');

    const rows = page.locator('.TranscriptRow');
    await expect(rows.first()).toContainText('おはようございます');
    // Must wait for the first row: started earlier, the watcher would take the still empty list
    // for a lost sentence.
    await watchFirstSentence(page);
    await service.speech.now({ type: 'replay', speechSeconds: 120, forMs: 300 });
    // Counted from zero, so this waits for the fortieth row. Attached is enough, as a row may be
    // scrolled out of sight.
    await expect(rows.nth(39)).toBeAttached();
    // A count of zero is also true before anything has happened, so this check has to follow the
    // wait for the replayed rows.
    await expect(page.locator('[data-lost-words]')).toHaveCount(0);

    await press(page, '終わり');
    // The keyboard types into whatever has the focus, so the note would go astray if the dialog
    // did not focus its text field.
    await expect(dialog.getByRole('textbox')).toBeFocused();
    await page.keyboard.type('契約書は来週までに確認する。');
    await press(dialog, '終了する');
  });

  await test.step('reads its summary', async () => {
    await expect(page.getByRole('heading', { name: '話し合ったこと' })).toBeVisible();
    await expect(page.getByText('契約書は来週までに確認する。')).toBeVisible();
    await press(page, '戻る');
    await expect(page.locator('.MeetingRow')).toContainText('キックオフ');
  });

  await test.step('makes a plan from it and moves a task', async () => {
    await openTab(page, 'スケジュール');
    await press(page, 'スケジュールを作成');
    await expect(dialog.getByRole('checkbox', { name: 'キックオフ' })).toBeChecked();
    await press(dialog, '生成');
    await press(page, 'Kanban');
    const card = page.getByRole('listitem').filter({ hasText: '目的と範囲を決める' });
    await press(card, '→ 進行中');
    await press(dialog, '確定');
    const moved = page.getByRole('region', { name: '進行中', exact: true }).getByRole('listitem');
    // After the move the focus has to be on the card in its new column. The check accepts a single
    // match, so the task must be the only one there with such a button.
    await expect(moved.getByRole('button', { name: /^詳細を見る/ })).toBeFocused();
  });

  await test.step('orders a deck, edits it and gives a customer its link', async () => {
    await openTab(page, 'プレゼン');
    await page.getByRole('button', { name: 'Presentation 作成' }).first().click();
    await dialog.getByLabel('Presentation名').fill('ご提案');
    await press(dialog, 'Presentation 作成');
    const deck = page.getByRole('article').filter({ hasText: 'ご提案' });
    await expect(deck.getByText('完了')).toBeVisible();
    await deck.getByRole('button', { name: 'Velmio presentation' }).click();
    await dialog.getByRole('tab', { name: 'Content' }).click();
    await dialog.getByRole('textbox', { name: 'スライドタイトル' }).fill('四月一日に動かします');
    await press(dialog, '保存');
    await expect(dialog.getByText('保存済み')).toBeVisible();
    await press(dialog, '閉じる');

    await deck.getByRole('button', { name: /^その他の操作/ }).click();
    await page.getByRole('menuitem', { name: '共有' }).click();
    await dialog.getByLabel('パスワード（任意）').fill('nanko-4');
    await press(dialog, '共有リンクを有効化');
    const link = await dialog.getByText(/^http.*\/presentations\/share\//).innerText();

    // A context of its own shares no cookies or storage with the leader's, so the leader's session
    // cannot be what opens the deck.
    const customers = await browser.newContext({ locale: 'ja-JP' });
    await service.admit(customers);
    const customer = await customers.newPage();
    await customer.goto(link);
    await customer.getByLabel('パスワード').fill('nanko-4');
    await customer.keyboard.press('Enter');
    // This is the title typed in the editor, so the link has to show the saved edit and not the
    // deck as it was first made.
    await expect(customer.getByRole('heading', { name: '四月一日に動かします' })).toBeVisible();
    await customers.close();
  });
});
