import { Empty } from '../../kit';
import { ScreenFrame } from './ScreenFrame';
import { useNavigation } from './hooks';

/** Stands where the shop has a route but no screen yet. */
export function UnbuiltScreen() {
  const { routeName } = useNavigation().route;
  return (
    <ScreenFrame title={routeName}>
      <Empty uri="missing" text="这里还在布置，先去别处逛逛吧" button={{}} />
    </ScreenFrame>
  );
}
