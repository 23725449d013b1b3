import { type ComponentType, lazy, useState } from 'react';

const renewals = new Set<() => void>();

/** `lazy` never asks again for code that failed to come: it is asked for when its part is next shown. */
export function renewFailedParts(): void {
  for (const renew of renewals) renew();
  renewals.clear();
}

/**
 * A component whose code is loaded on demand, as by `lazy`. Code that was preloaded is drawn at once: with
 * `lazy` alone, React would show the fallback first, and keep it for 300 ms.
 */
export function preloadable<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let Loaded: ComponentType<Props> | undefined;
  const preload = async () => {
    Loaded = await load();
    return { default: Loaded };
  };
  const waitForCode = () =>
    lazy(() =>
      preload().catch((failure: unknown) => {
        renewals.add(() => {
          Lazy = waitForCode();
        });
        throw failure;
      }),
    );
  let Lazy = waitForCode();

  function Preloadable(props: Props) {
    // Chosen once: a later change from `Lazy` to `Loaded` would throw the component's state away.
    const [Component] = useState<ComponentType<Props>>(() => Loaded ?? Lazy);
    return <Component {...props} />;
  }
  return Object.assign(Preloadable, { preload });
}
