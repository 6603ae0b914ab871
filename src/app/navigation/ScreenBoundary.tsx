/*
 * Catches an error thrown while its children render, logs it and shows a failure page in their
 * place until a retry clears the flag and mounts them afresh.
 */
import { Component, type ReactNode } from 'react';
import { ScreenFailure } from './ScreenFailure';

/** An error in one screen doesn't affect the others. */
export class ScreenBoundary extends Component<{ children: ReactNode }, { broken: boolean }> {
  override state = { broken: false };

  static getDerivedStateFromError() {
    return { broken: true };
  }
  override componentDidCatch(error: unknown) {
    console.error('[screen]', error);
  }
  override render() {
    if (!this.state.broken) return this.props.children;
    return <ScreenFailure onRetry={() => this.setState({ broken: false })} />;
  }
}
