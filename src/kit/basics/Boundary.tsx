import { Component } from 'react';
import type { ReactNode } from 'react';

interface BoundaryProps {
  /** The data that the content renders. When it changes, content that crashed is rendered again. */
  resetKey?: unknown;
  /** Shown in place of crashed content; nothing by default. */
  fallback?: ReactNode;
  onFailure?(): void;
  children: ReactNode;
}
interface BoundaryState {
  resetKey?: unknown;
  failed: boolean;
}

/** An error boundary, so that a crashing row or side block doesn't take down the screen. React logs the error. */
export class Boundary extends Component<BoundaryProps, BoundaryState> {
  override state: BoundaryState = { resetKey: this.props.resetKey, failed: false };

  static getDerivedStateFromProps({ resetKey }: BoundaryProps, state: BoundaryState) {
    return Object.is(resetKey, state.resetKey) ? null : { resetKey, failed: false };
  }
  static getDerivedStateFromError() {
    return { failed: true };
  }
  override componentDidCatch() {
    this.props.onFailure?.();
  }
  override render() {
    return this.state.failed ? this.props.fallback : this.props.children;
  }
}
