import { useRef } from 'react';
import type { ChangeEvent, CompositionEvent } from 'react';
import { truncateToLength } from './textLength';

type TextBox = HTMLInputElement | HTMLTextAreaElement;

/**
 * Handlers for a text box that takes at most `max` code points. While a character is being composed, as on
 * Japanese keyboards, the text is not cut: that would break the composition off.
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
