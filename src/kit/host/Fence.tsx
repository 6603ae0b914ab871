import { Component, Suspense } from 'react';
import type { ReactNode } from 'react';

interface FenceProps {
  /** Takes the failed content away. React has reported the failure by then. */
  onFailure(): void;
  children: ReactNode;
}

/** Content above the page that fails, or whose code is still on its way, must not take the page with it. */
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
