import { type ComponentType, lazy, useState } from 'react';

/**
 * A component whose code comes on demand, like `lazy`. What has come before it is drawn appears at
 * once: React holds content back for 300 ms after it has shown anything in its place.
 */
export function preloadable<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let Loaded: ComponentType<Props> | undefined;
  const preload = async () => {
    Loaded = await load();
    return { default: Loaded };
  };
  const Lazy = lazy(preload);

  function Preloadable(props: Props) {
    // Another one later would begin its state anew.
    const [Component] = useState<ComponentType<Props>>(() => Loaded ?? Lazy);
    return <Component {...props} />;
  }
  return Object.assign(Preloadable, { preload });
}
