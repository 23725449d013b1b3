/** Whether a speaker would take a breath after the text: it ends with a mark, maybe inside quotes. */
export const endsWithPause = (text: string): boolean =>
  /[,.!?;:…，。！？、；：][\s"'”’»›)}\]】）〕〉》」』〗〙〛］｝]*$/u.test(text);
