/*
 * Shows a picture and a fixed text in place of an empty coupon list, with optional children
 * beneath.
 */
import type { ReactNode } from 'react';
import { Notice } from '../../kit';
import picture from './coupon-empty.png';

export const NoCoupons = ({ children }: { children?: ReactNode }) => (
  <Notice picture={picture} text="暂无优惠券">
    {children}
  </Notice>
);
