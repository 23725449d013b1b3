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

const secrets: [RegExp, string][] = [
  // {"token": "…"}, also as text within text
  [
    new RegExp(String.raw`((?:${key})${quote}${colon}(${quote}))(?:(?!\2)(?:\\.|[^]))*`, 'gi'),
    '$1[redacted]',
  ],
  // token: …
  [
    new RegExp(String.raw`((?:${key})${quote}?${colon})(?!${quote})[^\s,;&}]+`, 'gi'),
    '$1[redacted]',
  ],
  // ?token=…&
  [new RegExp(String.raw`((?:${key})=)[^&\s]*`, 'gi'), '$1[redacted]'],
  // The same address inside another one, where "&" is encoded as often as "=".
  [new RegExp(String.raw`((?:${key})%((?:25)*)3d)(?:(?!%\2(?:26))[^&\s])*`, 'gi'), '$1[redacted]'],
  [
    new RegExp(String.raw`(\bbearer${blank}+)(?:(?!%(?:25)*2[26])[^\s"'\\,;&<>])+`, 'gi'),
    '$1[redacted]',
  ],
  // A signed token by itself
  [/\beyJ[\w-]+\.[\w-]+\.[\w-]*/g, '[redacted]'],
];

/** Takes every token out of a text that leaves the page or is written down. */
export const redactTokens = (text: string): string =>
  secrets.reduce((clean, [pattern, replacement]) => clean.replace(pattern, replacement), text);
