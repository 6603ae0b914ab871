import { View } from 'react-native';
import { Svg } from '../icons/Svg';
import { Text } from '../basics/Text';
import first from '../icons/first.json';
import shop from '../icons/shop.json';
import study from '../icons/study.json';
import type { IconName } from '../icons/table';
import { createStyles } from '../styles';
import { Sections } from './Sections';

const names = Object.keys({ ...first, ...shop, ...study }).filter((name) => name !== 'viewBox') as IconName[];

const Icons = () => (
  <View style={styles.icons}>
    {names.map((name) => (
      <View key={name} style={styles.icon}>
        <Svg type={name} size={24} />
        <Text numberOfLines={1} style={styles.iconName}>
          {name}
        </Text>
      </View>
    ))}
  </View>
);

/** Every icon by its name. */
export default function AllIcons() {
  return (
    <Sections
      of={{
        图标: Icons,
      }}
    />
  );
}

const styles = createStyles({
  icons: { flexDirection: 'row', flexWrap: 'wrap' },
  icon: { width: '20%', height: 56, alignItems: 'center', justifyContent: 'center', gap: 4 },
  iconName: { fontSize: 10, lineHeight: 12, maxWidth: '100%' },
});
