import { useState } from 'react';
import { View } from 'react-native';
import Forms from './Forms';
import Controls from './Controls';
import Icons from './Icons';
import MovingThings from './Moving';
import Lists from './Lists';
import Pieces from './Pages';
import Pickers from './Pickers';
import { Header } from '../page/Header';
import { ScrollView } from '../basics/ScrollView';
import { createStyles } from '../styles';
import { Tabs } from '../tabs/Tabs';
import { theme } from '../theme';

const tabs = [
  { title: '控件', Shelf: Controls },
  { title: '弹层', Shelf: MovingThings },
  { title: '表单', Shelf: Forms },
  { title: '选择', Shelf: Pickers },
  { title: '页面', Shelf: Pieces },
  { title: '列表', Shelf: Lists },
  { title: '图标', Shelf: Icons },
];

/** Every control of the kit in its states. */
export default function Gallery() {
  const [page, setPage] = useState(0);
  return (
    <View style={styles.page}>
      <Header title="控件一览" />
      <Tabs tabs={tabs} page={page} goToPage={setPage}>
        {({ Shelf }) => (
          <ScrollView key={page} style={styles.shelf}>
            <Shelf />
          </ScrollView>
        )}
      </Tabs>
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  shelf: { flex: 1 },
});
