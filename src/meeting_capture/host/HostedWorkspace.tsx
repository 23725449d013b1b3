import {
  type ComponentType,
  memo,
  type ReactNode,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { ActiveMeetingSummary } from '../../foundation/meeting/activeMeeting';
import { goOnAtHeading } from '../../foundation/navigation/usePageFocus';
import type { Recording } from '../../foundation/records/recording';
import { useStore } from '../../foundation/stores/Store';
import { ErrorBoundary } from '../../foundation/widgets/ErrorBoundary';
import { holdBodyClass } from '../../foundation/widgets/holdBodyClass';
import { lockScroll } from '../../foundation/widgets/dialogs/lockScroll';
import { markAround } from '../../foundation/widgets/markAround';
import { layerCount } from '../../foundation/widgets/dialogs/overlayLayers';
import { OverPageContext } from '../../foundation/widgets/dialogs/usePageBack';
import { Spinner } from '../../foundation/widgets/Spinner';
import { useLastingEffect } from '../../foundation/widgets/useLastingEffect';
import { stopTracks } from '../audio/mediaStreams';
import type { ActiveMeetingHost } from './ActiveMeetingHost';

/** What the host gives the screen of its meeting. */
export type HostedWorkspaceProps = {
  recordingId: string;
  initialRecording?: Recording | null;
  /** The microphone that was opened while the meeting was set up. */
  initialAudioStream?: MediaStream | null;
  /** False while the screen is only kept, and another page is shown. */
  mobileViewportActive: boolean;
  onMinimize: () => void;
  onComplete: (recordingId: string) => void;
  onStateChange: (summary: ActiveMeetingSummary) => void;
};

export type LoadWorkspace = {
  (): Promise<ComponentType<HostedWorkspaceProps>>;
  /** The workspace's code if it is loaded already, so that it can be drawn at once. */
  held?: () => ComponentType<HostedWorkspaceProps> | undefined;
};

type HostedWorkspaceOptions = {
  host: ActiveMeetingHost;
  loadWorkspace: LoadWorkspace;
  /** Shown in place of a workspace that broke down or can't be loaded. */
  failure: ReactNode;
};

/**
 * Shows the workspace of the hosted meeting over the whole page. When hidden it stays mounted,
 * since the recording lives in it. Drawn again only when it is opened, hidden or shown.
 */
export const HostedWorkspace = memo(function HostedWorkspace({
  host,
  loadWorkspace,
  failure,
}: HostedWorkspaceOptions) {
  const hosted = useStore(host.state, (state) => state.hosted);
  const hidesTabs = useStore(
    host.state,
    (state) => Boolean(state.hosted?.isVisible) && state.activeMeeting?.state !== 'done',
  );
  useEffect(() => {
    if (hidesTabs) return holdBodyClass('active-meeting-workspace-open');
  }, [hidesTabs]);

  const recordingId = hosted?.request.resumeRecording?.id;
  if (!hosted || !recordingId) return null;
  const { key, isVisible, request } = hosted;
  return (
    <WorkspaceLayer key={key} isVisible={isVisible}>
      <ErrorBoundary address={String(key)} fallback={failure} onError={() => host.fail(key)}>
        <LoadedWorkspace
          load={loadWorkspace}
          recordingId={recordingId}
          initialRecording={request.initialRecording ?? null}
          initialAudioStream={request.initialSetup?.initialAudioStream ?? null}
          mobileViewportActive={isVisible}
          onMinimize={host.minimizeMeetingWorkspace}
          onComplete={(id) => host.complete(key, id)}
          onStateChange={(summary) => host.report(key, summary)}
        />
      </ErrorBoundary>
    </WorkspaceLayer>
  );
});

const hidePage = markAround(':root', 'data-meeting-open');

function WorkspaceLayer({ isVisible, children }: { isVisible: boolean; children: ReactNode }) {
  const layer = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => (isVisible ? hidePage(layer.current) : undefined), [isVisible]);
  useEffect(() => {
    const element = layer.current;
    if (!isVisible || !element) return;
    // The focused element now lies behind the workspace, unless it is in a dialog of the meeting.
    if (layerCount.getSnapshot() === 0 && !element.contains(document.activeElement)) {
      element.focus({ preventScroll: true });
    }
    const unlockScroll = lockScroll();
    return () => {
      unlockScroll();
      const focused = document.activeElement;
      if (focused instanceof HTMLElement && element.contains(focused)) focused.blur();
      goOnAtHeading();
    };
  }, [isVisible]);
  return (
    <div ref={layer} className="MeetingHost" tabIndex={-1} hidden={!isVisible}>
      <OverPageContext value>{children}</OverPageContext>
    </div>
  );
}

/**
 * Loads the workspace without `lazy`, which would delay even loaded code by a third of a second.
 */
function LoadedWorkspace({ load, ...props }: HostedWorkspaceProps & { load: LoadWorkspace }) {
  const [loaded, setLoaded] = useState<{
    Workspace?: ComponentType<HostedWorkspaceProps>;
    error?: unknown;
  }>(() => ({ Workspace: load.held?.() }));
  const isTaken = useRef(loaded.Workspace !== undefined);
  useEffect(() => {
    load().then(
      (Workspace) => {
        isTaken.current = true;
        setLoaded({ Workspace });
      },
      (error: unknown) => setLoaded({ error }),
    );
  }, [load]);
  const { initialAudioStream: stream } = props;
  useLastingEffect(
    () => () => {
      // The microphone was for the workspace, and nobody else would close it.
      if (!isTaken.current && stream) stopTracks(stream);
    },
    [stream],
  );
  if (loaded.error) throw loaded.error;
  return loaded.Workspace ? (
    <loaded.Workspace {...props} />
  ) : (
    <div className="PageMessage">
      <Spinner size={28} />
    </div>
  );
}
