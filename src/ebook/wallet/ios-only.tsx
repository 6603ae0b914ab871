import type { ComponentType } from 'react';
import { showWallet } from '../../app/hub';
import { BasePage, Notice } from '../../kit';

/** Coins exist only in the iOS app, but a link to their pages can be opened anywhere. */
export const iosOnly = (title: string, Screen: ComponentType): ComponentType =>
  showWallet
    ? Screen
    : () => (
        <BasePage title={title}>
          <Notice picture="missing" text="钱包仅在iOS客户端中提供" />
        </BasePage>
      );
