import { ignoreFailure, loadPlugin } from './plugins';

/** Calls `listener` whenever the user looks at the app again; returns the end of it. */
export function onAppSeen(listener: () => void): () => void {
  const onVisibility = () => {
    if (document.visibilityState === 'visible') listener();
  };
  document.addEventListener('visibilitychange', onVisibility);
  // Some web views stay "visible" behind a locked screen.
  const subscribed = loadPlugin('App').then(({ App }) =>
    App.addListener('appStateChange', ({ isActive }) => {
      if (isActive) listener();
    }),
  );
  subscribed.catch(ignoreFailure);
  return () => {
    document.removeEventListener('visibilitychange', onVisibility);
    subscribed.then((subscription) => subscription.remove()).catch(ignoreFailure);
  };
}
