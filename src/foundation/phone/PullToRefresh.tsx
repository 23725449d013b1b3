/*
 * Shows the badge of a pull and runs the gesture behind it. The gesture reports through the state
 * setter, and position, opacity and rotation follow from the reported distance. When a meeting or
 * a recording begins, the effect's cleanup stops the gesture, which also puts the badge to rest.
 */
import { useEffect, useState } from 'react';
import { isInMeeting, useActiveMeeting } from '../meeting/activeMeeting';
import { useStore } from '../stores/Store';
import { RefreshCw } from '../widgets/icons';
import { isDeviceRecording } from './deviceRecording';
import { phonePlatform } from './platform';
import { pullAtRest, PullGesture } from './PullGesture';

/** Reloads the page when it is pulled down and let go. While a talk is recorded there is no pulling. */
export function PullToRefresh({ onRefresh }: { onRefresh: () => void }) {
  const [{ distance, ready, refreshing }, draw] = useState(pullAtRest);
  const isLive = useActiveMeeting(isInMeeting);
  const isRecording = useStore(isDeviceRecording);
  const isIOS = phonePlatform() === 'ios';

  useEffect(() => {
    // A new onRefresh function also rebuilds the gesture and drops a pull or a waiting refresh, so
    // callers should pass a stable one.
    if (isLive || isRecording) return;
    const gesture = new PullGesture({ isIOS, draw, refresh: onRefresh });
    return () => gesture.stop();
  }, [isLive, isRecording, isIOS, onRefresh]);

  // The web view's own bounce would pull the page away from under the badge.
  useEffect(() => {
    if (!isIOS) return;
    const { classList } = document.documentElement;
    classList.add('velmio-ios-pull-to-refresh');
    return () => classList.remove('velmio-ios-pull-to-refresh');
  }, [isIOS]);

  if (distance === 0 && !refreshing) return null;
  // At the refreshing distance of 48 the offset is 24 px on iOS and 0 on Android, where smaller
  // distances are negative.
  const offset = isIOS ? Math.max(0, distance - 24) : distance - 48;
  return (
    <output
      className="PullToRefresh"
      aria-label={refreshing ? 'Refreshing page' : 'Pull to refresh'}
      data-ready={ready || undefined}
      data-refreshing={refreshing || undefined}
      style={{ opacity: Math.min(1, distance / 24), transform: `translate(-50%, ${offset}px)` }}
    >
      <RefreshCw
        className="PullToRefresh-icon"
        aria-hidden
        size={20}
        style={refreshing ? undefined : { rotate: `${distance * 4}deg` }}
      />
    </output>
  );
}
