/**
 * A page that nobody listens in on. Playwright has every message of a server reported to it, and with a
 * long transcript that takes longer than the app's own work.
 */
export async function openBarePage(browser) {
  const devtools = await browser.newBrowserCDPSession();
  const { targetId } = await devtools.send('Target.createTarget', { url: 'about:blank' });
  const { sessionId } = await devtools.send('Target.attachToTarget', { targetId });
  const answers = new Map();
  devtools.on('Target.receivedMessageFromTarget', ({ message }) => {
    const { id, result } = JSON.parse(message);
    answers.get(id)?.(result);
    answers.delete(id);
  });
  let sent = 0;
  const send = (method, params = {}) =>
    new Promise((resolve) => {
      sent += 1;
      answers.set(sent, resolve);
      const message = JSON.stringify({ id: sent, method, params });
      void devtools.send('Target.sendMessageToTarget', { sessionId, message });
    });
  return {
    send,
    async evaluate(run, argument) {
      const expression = `(${String(run)})(${JSON.stringify(argument)})`;
      const { result } = await send('Runtime.evaluate', { expression, returnByValue: true });
      return result.value;
    },
    close: () => devtools.send('Target.closeTarget', { targetId }),
  };
}
