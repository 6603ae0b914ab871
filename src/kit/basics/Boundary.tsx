import { Component } from 'react';
import type { ReactNode } from 'react';

interface BoundaryProps {
  /** What the content is drawn from: when it changes, failed content gets another try. */
  resetKey?: unknown;
  /** In place of failed content; nothing unless given. */
  fallback?: ReactNode;
  onFailure?(): void;
  children: ReactNode;
}
interface BoundaryState {
  resetKey?: unknown;
  failed: boolean;
}

/** A side block or a row that fails to draw leaves the screen standing. React reports the error itself. */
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
