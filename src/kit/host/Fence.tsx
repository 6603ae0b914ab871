import { Component, Suspense } from 'react';
import type { ReactNode } from 'react';

interface FenceProps {
  /** Takes the failed content away. React has reported the failure by then. */
  onFailure(): void;
  children: ReactNode;
}

/** An error and suspense boundary for overlays, so that a failing one leaves the page intact. */
export class Fence extends Component<FenceProps, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override componentDidCatch() {
    this.props.onFailure();
  }

  override render() {
    return this.state.failed ? null : <Suspense fallback={null}>{this.props.children}</Suspense>;
  }
}
