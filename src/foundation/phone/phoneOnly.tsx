/*
 * Wraps a component so that it renders only inside a phone shell.
 */
import { type ComponentType, Suspense } from 'react';
import { preloadable } from '../widgets/preloadable';
import { phonePlatform } from './platform';

/** A component that a browser neither shows nor loads. */
export function phoneOnly<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  // Made once per wrapper, outside rendering, so the part keeps its identity between renders.
  const Part = preloadable(load);
  return function PhoneOnly(props: Props) {
    if (!phonePlatform()) return null;
    return (
      <Suspense fallback={null}>
        <Part {...props} />
      </Suspense>
    );
  };
}
