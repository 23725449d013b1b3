/*
 * Checks how the start of a live meeting ends when the microphone, the sound or the sign-in fails.
 * Each test creates a meeting on the service, opens the bare live page to resume it, arranges one
 * fault and presses Start. It then compares what the screen shows with the steps that reached the
 * service's capture log.
 */
import { expect, test } from './journey.ts';
import { LiveMeetingPage } from './live/LiveMeetingPage.ts';

test.use({ baseURL: 'http://127.0.0.1:4174' });

test.beforeEach(async ({ context, service }) => {
  await service.signIn(context);
});

const startFails = 'Khởi động ghi âm thất bại';

for (const [name, fault, code, step] of [
  ['a refused microphone', 'NotAllowedError', 530, `${startFails}: The microphone failed.`],
  ['a missing device', 'NotFoundError', 531, `${startFails}: The microphone failed.`],
  [
    'a question that nobody answers',
    'unanswered',
    530,
    `${startFails}: Audio permission request timed out after 15 seconds.`,
  ],
] as const) {
  test(`${name} ends the start with code ${code}`, async ({ page, service }) => {
    // The clock must be in place before the page opens, so that `runFor` can carry the page's
    // timers over the 15 seconds without really waiting.
    await page.clock.install();
    const { id, project_id: projectId } = await service.speech.createMeeting();
    const meeting = new LiveMeetingPage(page);
    await meeting.open({ projectId, resumeRecordingId: id });
    // Must follow `open`: the fault is kept on the page's window, and loading the page sets it to
    // null.
    await meeting.failMicrophones(fault);
    await meeting.press('Start');
    await page.clock.runFor(15_000);
    await expect(meeting.error).toHaveText(`RECORDING_ERROR:${code}`);
    await expect(meeting.state).toHaveText('idle');
    await expect(meeting.events).toHaveText([`start-error ${code}`]);

    // Nobody waits for the reports, so they may arrive after the screen has changed.
    await expect(async () => {
      const { sessions, steps } = await service.speech.captureLog(id);
      // Cuts each line up to its last " - ", so that only the step's own text is compared.
      expect(steps.map((line) => line.replace(/^.* - /, ''))).toEqual([
        'Bắt đầu resume cuộc họp',
        'Đang kết nối microphone',
        step,
      ]);
      expect(sessions).toMatchObject([{ result: 'error', error_code: code }]);
    }).toPass({ timeout: 5000 });
  });
}

test('a device without any sound ends the meeting with code 532', async ({ page, service }) => {
  const { speech } = service;
  const { id, project_id: projectId } = await speech.createMeeting();
  const meeting = new LiveMeetingPage(page);
  await meeting.open({ projectId, resumeRecordingId: id });
  // Set before Start, because it applies to the next connection. The late "ready" leaves time to
  // silence the sound first.
  await speech.nextOpening({ type: 'ready_late', forMs: 1000 });
  await meeting.press('Start');
  await expect.poll(async () => (await speech.journal()).length).toBe(1);
  // Acts on the newest audio context, so one must exist by now; hence the wait for the journal's
  // first entry.
  await meeting.silence();
  await expect(meeting.error).toHaveText('RECORDING_ERROR:532', { timeout: 10_000 });
  await expect(meeting.events).toHaveText([/owner_connection/, 'start-error 532', `done ${id}`]);

  await expect
    .poll(async () => (await speech.captureLog(id)).steps.at(-1))
    .toMatch(/Không gửi được âm thanh sau khi Soniox sẵn sàng: Audio input did not start\.$/);
});

test('a refused token ends the start, and is shown to nobody', async ({ page, service }) => {
  const { speech } = service;
  const { id, project_id: projectId } = await speech.createMeeting();
  const meeting = new LiveMeetingPage(page);
  await meeting.open({ projectId, resumeRecordingId: id });
  await service.answer({ method: 'POST', path: '/api/v1/auth/refresh', status: 401 });
  await speech.nextOpening({ type: 'close', code: 4001 });
  await meeting.press('Start');
  // The pattern wants "…" directly between `token=` and `&name=`, so a token written out there
  // would not match.
  await expect(meeting.error).toHaveText(
    /^Authentication failed — token expired, please refresh the page\. Tried: ws:.*\?token=…&name=/,
  );
  await expect(meeting.state).toHaveText('idle');
  await expect
    .poll(async () => (await speech.captureLog(id)).steps.at(-1))
    .toContain('token expired');
});
