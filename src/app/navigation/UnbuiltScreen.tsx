import { Empty } from '../../kit';
import { ScreenFrame } from './ScreenFrame';

/** Stands where the shop has a route but no screen yet. */
export const UnbuiltScreen = () => (
  <ScreenFrame>
    <Empty uri="missing" text="这里还在布置，先去别处逛逛吧" button={{}} />
  </ScreenFrame>
);
