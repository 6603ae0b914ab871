import { Text, createStyles } from '../../kit';
import { ScreenFrame } from './ScreenFrame';
import { useRoute } from './hooks';

/** Stands where the shop has a route but no screen yet. */
export function UnbuiltScreen() {
  const { routeName } = useRoute();
  return (
    <ScreenFrame title={routeName}>
      <Text kind="note" style={styles.text}>
        {routeName}
      </Text>
    </ScreenFrame>
  );
}

const styles = createStyles({ text: { margin: 24, textAlign: 'center' } });
