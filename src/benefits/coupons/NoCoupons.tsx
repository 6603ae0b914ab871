import type { ReactNode } from 'react';
import { Notice, createStyles } from '../../kit';
import picture from './coupon-empty.png';

export const NoCoupons = ({ children }: { children?: ReactNode }) => (
  <Notice picture={picture} text="暂无优惠券" style={styles.notice}>
    {children}
  </Notice>
);

const styles = createStyles({
  notice: { flex: 0, flexBasis: 'auto', paddingTop: 56, backgroundColor: 'transparent' },
});
