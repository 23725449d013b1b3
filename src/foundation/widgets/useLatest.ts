import { type RefObject, useLayoutEffect, useRef } from 'react';

/** The value as last drawn, for what goes on after an answer has come. */
export function useLatest<Value>(value: Value): RefObject<Value> {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
