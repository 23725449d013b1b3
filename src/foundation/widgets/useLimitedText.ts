import { useRef } from 'react';
import type { ChangeEvent, CompositionEvent } from 'react';
import { truncateToLength } from './textLength';

type TextBox = HTMLInputElement | HTMLTextAreaElement;

/**
 * Handlers of a text box that takes at most `max` code points. While a character is still being put
 * together, as on Japanese keyboards, nothing is cut: that would tear it apart.
 */
export function useLimitedText(value: string, onChange: (text: string) => void, max: number) {
  const valueBefore = useRef(value);
  return {
    onCompositionStart: () => {
      valueBefore.current = value;
    },
    onChange: ({ target, nativeEvent }: ChangeEvent<TextBox>) => {
      const isUnfinished = 'isComposing' in nativeEvent && nativeEvent.isComposing;
      onChange(isUnfinished ? target.value : truncateToLength(target.value, value, max));
    },
    onCompositionEnd: ({ currentTarget }: CompositionEvent<TextBox>) =>
      onChange(truncateToLength(currentTarget.value, valueBefore.current, max)),
  };
}
