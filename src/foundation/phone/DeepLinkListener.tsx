import { useEffect } from 'react';
import { listenForShareLinks } from '../navigation/shareLinks';
import { useRouter } from '../navigation/useRouter';
import { ignoreFailure, loadPlugin } from './plugins';

/** Opens the shared meetings whose links the phone hands to the app. */
export function DeepLinkListener(): null {
  const router = useRouter();
  useEffect(() => {
    const listening = loadPlugin('App').then(({ App }) => listenForShareLinks(App, router.push));
    listening.catch(ignoreFailure);
    return () => void listening.then((stop) => stop()).catch(ignoreFailure);
  }, [router]);
  return null;
}
