import { randomUUID } from 'node:crypto';
import {
  type APIRequestContext,
  test as base,
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  expect,
  type Locator,
  type Page,
} from '@playwright/test';
import type { MeetingChange } from '../local_service/meeting/meetingControl.ts';
import type { ColleaguesChange, PastActivity } from '../local_service/project/projectControl.ts';
import type { ReadAloudDesk } from '../local_service/readAloud/ReadAloudDesk.ts';
import type { SpeechFault } from '../local_service/readAloud/speechStream.ts';
import type { JournalEntry } from '../local_service/records.ts';
import type { Rule } from '../local_service/rules.ts';
import type { WorkPace } from '../local_service/WorkClock.ts';
import { sampleEmail, samplePassword } from '../local_service/seed/people.ts';
import type { SessionGrant } from '../src/foundation/records/account.ts';
import { GuestControl } from './guestControl.ts';
import { SpeechControl, type Transport } from './speechControl.ts';

export { expect };

/** The halves of this double click are as far apart as a hand's, however long the machine takes for them. */
export async function doubleClick(button: Locator, meanwhile?: () => Promise<unknown>) {
  await button.click({ trial: true });
  const { x, y, width, height } = (await button.boundingBox())!;
  const place = { x: x + width / 2, y: y + height / 2 };
  const line = await button.page().context().newCDPSession(button.page());
  const press = async (clickCount: number, atMs: number) => {
    const click = { ...place, button: 'left', clickCount } as const;
    const send = (type: 'mousePressed' | 'mouseReleased', ms: number) =>
      line.send('Input.dispatchMouseEvent', { ...click, type, timestamp: ms / 1000 });
    await send('mousePressed', atMs);
    await send('mouseReleased', atMs + 50);
  };
  const startedMs = Date.now();
  await press(1, startedMs);
  await meanwhile?.();
  await press(2, startedMs + 170);
}

/** The local service as one test sees it: a world of its own, with people and projects as seeded. */
export class ServiceControl {
  readonly #request: APIRequestContext;
  readonly #worldCookie: { name: string; value: string; url: string };
  readonly #transport: Transport = {
    post: (path, body) => this.#post(path, body),
    get: (path) => this.#get(path),
  };
  readonly speech = new SpeechControl(this.#transport);
  readonly guests = new GuestControl(this.#transport);

  constructor(
    request: APIRequestContext,
    worldCookie: { name: string; value: string; url: string },
  ) {
    this.#request = request;
    this.#worldCookie = worldCookie;
  }

  /** Lets another browser, say that of a second person, into this test's world. Call it before its first page. */
  admit(context: BrowserContext) {
    return context.addCookies([this.#worldCookie]);
  }

  /** Signs this browser in without its sign-in screen. Call it before its first page. */
  async signIn(context: BrowserContext, email = sampleEmail) {
    const answer = await context.request.post('/api/v1/auth/login', {
      data: { email, password: samplePassword },
    });
    expect(answer.ok(), await answer.text()).toBe(true);
    const grant = (await answer.json()) as SessionGrant;
    await context.addInitScript((session) => {
      if (localStorage.getItem('velmio_user')) return;
      localStorage.setItem('velmio_access_token', session.access_token);
      localStorage.setItem('velmio_refresh_token', session.refresh_token ?? '');
      localStorage.setItem('velmio_user', JSON.stringify(session.user));
    }, grant);
  }

  /** A page of another person, or of the same one on another device, in this test's world. */
  async openAs(browser: Browser, email = sampleEmail, device: BrowserContextOptions = {}) {
    const context = await browser.newContext(device);
    await this.admit(context);
    await this.signIn(context, email);
    return context.newPage();
  }

  /** Signs in on the page that an ended session has opened. */
  async signInAgain(page: Page) {
    await page.getByLabel('Email').fill(sampleEmail);
    await page.getByLabel('Password', { exact: true }).fill(samplePassword);
    await this.forgetRules();
    await page.getByRole('button', { name: 'Sign in', exact: true }).click();
  }

  enableAccount(email: string) {
    return this.#post('accounts/enable', { email });
  }

  /** All access tokens issued so far stop working; refresh tokens stay good. */
  expireTokens() {
    return this.#post('tokens/expire', {});
  }

  /** From now on each refresh token is good for one renewal, which brings the next one. */
  replaceRefreshTokens() {
    return this.#post('tokens/replace', {});
  }

  /** Answers matching requests in another way, until the rule is spent or `forgetRules`. */
  answer(rule: Rule) {
    return this.#post('rules', rule);
  }

  async forgetRules() {
    await this.#request.delete('/__control/rules');
  }

  /** Every request to the backend so far, the oldest first. */
  async journal(): Promise<JournalEntry[]> {
    return JSON.parse((await this.#get('journal')).toString()) as JournalEntry[];
  }

  /** The token of a sign-in code that this person shows on another device. */
  async showQrLogin(email: string) {
    const { token }: { token: string } = await this.#post('qr-logins', { email });
    return token;
  }

  decideQrLogin(token: string, decision: 'approved' | 'rejected' | 'expired') {
    return this.#post('qr-logins/decide', { token, decision });
  }

  /** Changes a project behind the user's back, as a colleague would. */
  changeProject(projectId: string, change: ColleaguesChange) {
    return this.#post(`projects/${projectId}/change`, change);
  }

  /** Changes a task, an issue or a column of the plan in use, as a colleague would. */
  changePlan(projectId: string, what: 'task' | 'issue' | 'column', title: string, fields: object) {
    return this.#post(`plans/${projectId}/${what}`, { title, fields });
  }

  /** The next move of a task tells the id of its new issue, but doesn't bring it. */
  holdNextIssue(projectId: string) {
    return this.#post(`plans/${projectId}/hold-next-issue`, {});
  }

  /** Fills the plan in use up to so many tasks. */
  growPlan(projectId: string, tasks: number) {
    return this.#post(`plans/${projectId}/grow`, { tasks });
  }

  /** Puts a meeting into any state, say "error". */
  changeMeeting(meetingId: string, change: MeetingChange) {
    return this.#post(`meetings/${meetingId}`, change);
  }

  /** A meeting of the sample account that is over and has so many pieces of transcript. */
  addFinishedMeeting(segments: number): Promise<{ id: string }> {
    return this.#post('meetings/finished', { segments });
  }

  /** The next summary of a meeting is not written: the answer says so, and holds no text. */
  skipMeetingSummary() {
    return this.#post('meetings/skip-summary', {});
  }

  /** Ends the reading of a document, well or not. */
  endReading(projectId: string, name: string, outcome: 'done' | 'error') {
    return this.#post(`projects/${projectId}/documents`, { name, outcome });
  }

  /** Ends the making of the deck or design of that title, well or not. */
  endGeneration(title: string, outcome: 'done' | 'error') {
    return this.#post('generations', { title, outcome });
  }

  /** From now on nothing but this has ever happened in any project; the latest first. */
  rewriteHistory(activities: PastActivity[]) {
    return this.#post('activities', activities);
  }

  /** How fast documents are read, summaries written and questions answered: "held" not at all, "hurried" at once. */
  setWorkPace(pace: WorkPace) {
    return this.#post('work', { pace });
  }

  /** As if so much time had gone by for the work that has begun. */
  letWorkPass(seconds: number) {
    return this.#post('work', { seconds });
  }

  /** Befalls the next text that is to be read aloud; several calls befall as many. */
  nextReadText(fault: SpeechFault) {
    return this.#post('read-aloud/next-text', fault);
  }

  /** What was to be read aloud so far, and which samples of voices. */
  async readTexts() {
    const answer = (await this.#get('read-aloud')).toString();
    return JSON.parse(answer) as Pick<ReadAloudDesk, 'spoken' | 'previewed'>;
  }

  generateProjects(count: number) {
    return this.#post('projects/generate', { count });
  }

  async #get(path: string) {
    const answer = await this.#request.get(`/__control/${path}`);
    expect(answer.ok(), `${path}: ${answer.status()}`).toBe(true);
    return answer.body();
  }

  async #post(path: string, data: object) {
    const answer = await this.#request.post(`/__control/${path}`, { data });
    expect(answer.ok(), `${path}: ${await answer.text()}`).toBe(true);
    return answer.json();
  }
}

export const test = base.extend<{ service: ServiceControl }>({
  service: [
    async ({ context, playwright, baseURL }, use) => {
      const name = 'velmio-world';
      const value = randomUUID();
      const request = await playwright.request.newContext({
        baseURL,
        extraHTTPHeaders: { [name]: value },
      });
      const service = new ServiceControl(request, { name, value, url: baseURL ?? '' });
      await service.admit(context);
      const refusals: string[] = [];
      context.on('console', (message) => {
        if (message.text().includes('Content Security Policy')) refusals.push(message.text());
      });

      await use(service);

      const breaches = (await service.journal()).filter(({ breach }) => breach);
      await request.dispose();
      expect(breaches, 'requests that break the contract').toEqual([]);
      // Meant to be refused: a page laid around the app, and handlers hidden in stored texts. At port
      // 8002 a page on this machine looks for a developer's own speech server.
      const isMeant = /frame-ancestors|inline event handler|:8002\//;
      const unmeant = refusals.filter((text) => !isMeant.test(text));
      expect(unmeant, 'what the content policy has refused').toEqual([]);
    },
    { auto: true },
  ],
});
