import { Component, type ContextType, type ReactNode } from 'react';
import { ActiveMeetingContext, isInMeeting } from '../meeting/activeMeeting';
import { followRelease } from '../navigation/followRelease';
import { renewFailedParts } from './preloadable';

type ErrorBoundaryProps = {
  /** The page's address. When it changes, the failed part is drawn again. */
  address: string;
  /** Shown in place of the part that failed. */
  fallback?: ReactNode;
  onError?: () => void;
  children: ReactNode;
};

type ErrorBoundaryState = { address: string; hasFailed: boolean };

/** Keeps a part that fails, or whose code can't be loaded, from taking the whole app with it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  static override contextType = ActiveMeetingContext;
  declare context: ContextType<typeof ActiveMeetingContext>;
  override state = { address: this.props.address, hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ address }: ErrorBoundaryProps, state: ErrorBoundaryState) {
    return address === state.address ? null : { address, hasFailed: false };
  }

  override componentDidCatch() {
    this.props.onError?.();
    renewFailedParts();
    void followRelease(() => this.context !== null && isInMeeting(this.context.getSnapshot()));
  }

  override render() {
    return this.state.hasFailed ? this.props.fallback : this.props.children;
  }
}
