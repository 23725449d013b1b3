/**
 * Makes a voice from its name, with the lower-cased name as id: "Grace" becomes `grace`, labelled
 * "Grace". The table below runs its `names` through this and sends out `voices` in their place.
 */
const voice = (id: string) => ({ id: id.toLowerCase(), label: id });

/** What can be read aloud; other languages of a meeting stay silent. */
export const voices = [
  { code: 'en', label: 'English', english_name: 'English', names: ['Grace', 'Henry'] },
  { code: 'ja', label: '日本語', english_name: 'Japanese', names: ['Aoi', 'Haruto'] },
  { code: 'vi', label: 'Tiếng Việt', english_name: 'Vietnamese', names: ['Mai', 'Nam'] },
  { code: 'ko', label: '한국어', english_name: 'Korean', names: ['Jisoo'] },
  { code: 'zh', label: '中文', english_name: 'Chinese', names: ['Lin', 'Wei'] },
  { code: 'fr', label: 'Français', english_name: 'French', names: ['Camille'] },
].map(({ names, ...language }) => ({ ...language, voices: names.map(voice) }));
