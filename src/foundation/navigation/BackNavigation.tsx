import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { useLocation } from 'react-router';
import { useActiveMeeting } from '../meeting/activeMeeting';
import { ignoreFailure, loadPlugin } from '../phone/plugins';
import { useAuthContext } from '../session/AuthProvider';
import { useAppShellContext } from '../shell/appShellContext';
import { unreachable } from '../unreachable';
import { consumeBackPress, isModalDialogVisible } from './backActions';
import { decideBackAction } from './backDecision';
import { watchEdgeSwipes } from './edgeSwipe';
import { emptyHistory, followNavigation } from './inAppHistory';
import { isRecordingPath } from './routes';
import { stayUnderLayers } from './stayUnderLayers';
import { pageNumber, useRouter } from './useRouter';

/** Hears the phone's back button; in a browser there is none. Returns the stop. */
function watchBackButton(onPress: () => void): () => void {
  const subscribed = loadPlugin('App').then(({ App }) => App.addListener('backButton', onPress));
  subscribed.catch(ignoreFailure);
  return () => {
    subscribed.then((listener) => listener.remove()).catch(ignoreFailure);
  };
}

/**
 * Decides what "back" means, in place of the web view. Owns the in-app history, the back button and
 * swipes from the screen's edges; what is open above the page takes a press first, and so it does from
 * the browser's own buttons.
 */
export function BackNavigation(): null {
  const { pathname: path, search: query, hash, key } = useLocation();
  const { isAuthenticated } = useAuthContext();
  const workspaceVisible = useActiveMeeting((meeting) => meeting.workspaceVisible);
  const minimizeWorkspace = useActiveMeeting((meeting) => meeting.minimizeMeetingWorkspace);
  const { backHref } = useAppShellContext().config;
  const router = useRouter();

  const history = useRef(emptyHistory);
  const wasAuthenticated = useRef(false);
  useEffect(() => {
    const hasSignedOut = wasAuthenticated.current && !isAuthenticated;
    wasAuthenticated.current = isAuthenticated;
    const before = hasSignedOut ? emptyHistory : history.current;
    history.current = followNavigation(before, path + query, pageNumber());
  }, [path, query, key, isAuthenticated]);

  const goBack = useEffectEvent(() => {
    if (consumeBackPress()) return;
    const { entries, index } = history.current;
    const decision = decideBackAction({
      path,
      query,
      backHref,
      previousUrl: entries[index - 1],
      isModalVisible: isModalDialogVisible(),
      isWorkspaceVisible: workspaceVisible,
    });
    switch (decision.type) {
      case 'none':
        return;
      case 'minimize-workspace':
        return minimizeWorkspace();
      case 'navigate':
        return router.push(decision.target);
      default:
        return unreachable(decision);
    }
  });

  const goForward = useEffectEvent(() => {
    const { entries, index } = history.current;
    const next = entries[index + 1];
    if (next && !workspaceVisible && !isModalDialogVisible()) router.push(next);
  });

  useEffect(() => watchBackButton(() => goBack()), []);
  useEffect(() => watchEdgeSwipes((swipe) => (swipe === 'back' ? goBack() : goForward())), []);

  // A meeting on its own page covers none: it is hidden when the browser goes back from there.
  const isCovered = useEffectEvent(
    () => isModalDialogVisible() || (workspaceVisible && !isRecordingPath(path)),
  );
  const shownPage = useEffectEvent(() => ({
    number: history.current.pageNumber ?? NaN,
    key,
    address: path + query + hash,
  }));
  // A layout effect: the router begins to listen after those of its children, and must hear of it last.
  useLayoutEffect(
    () =>
      stayUnderLayers({
        shown: () => shownPage(),
        isCovered: () => isCovered(),
        onBack: () => goBack(),
      }),
    [],
  );

  return null;
}
