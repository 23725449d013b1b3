/** The characters of a name, each as itself or percent-encoded, however often. */
const spelled = (name: string) =>
  Array.from(name, (character) => {
    const codes = [character, character.toUpperCase()].map((one) => one.charCodeAt(0).toString(16));
    return `(?:${character}|%(?:25)*(?:${codes.join('|')}))`;
  }).join('');

/** "token" also ends accessToken, refresh_token and the like. */
const key = `${spelled('token')}|${spelled('api')}[_-]?${spelled('key')}`;
const quote = String.raw`(?:\\*["']|%(?:25)*22)`;
const blank = String.raw`(?:\s|\+|%(?:25)*20)`;
const colon = `${blank}*(?::|%(?:25)*3a)${blank}*`;

/** Each pattern finds a secret; its first group, the text before the secret, is kept. */
const secrets: RegExp[] = [
  // {"token": "…"}, also as text within text
  new RegExp(String.raw`((?:${key})${quote}${colon}(${quote}))(?:(?!\2)(?:\\.|[^]))*`, 'gi'),
  // token: …
  new RegExp(String.raw`((?:${key})${quote}?${colon})(?!${quote})[^\s,;&}]+`, 'gi'),
  // ?token=…&
  new RegExp(String.raw`((?:${key})=)[^&\s]*`, 'gi'),
  // The same address inside another one, where "&" is encoded as often as "=".
  new RegExp(String.raw`((?:${key})%((?:25)*)3d)(?:(?!%\2(?:26))[^&\s])*`, 'gi'),
  new RegExp(String.raw`(\bbearer${blank}+)(?:(?!%(?:25)*2[26])[^\s"'\\,;&<>])+`, 'gi'),
  // A signed token by itself
  /()\beyJ[\w-]+\.[\w-]+\.[\w-]*/g,
];

/** Takes every token out of a text that leaves the page, is written down or is shown. */
export const redactTokens = (text: string, mark = '[redacted]'): string =>
  secrets.reduce((clean, secret) => clean.replace(secret, `$1${mark}`), text);
