import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { addressDeep, defaultDivisionIds, useDispatch } from '../../app/hub';
import {
  ActivityIndicator,
  Button,
  Modal,
  PickerBar,
  PickerView,
  Text,
  createStyles,
  theme,
  useRetryOnReconnect,
} from '../../kit';
import { fillCascade, namesIn, openCascade, turnWheel, type Cascade } from './cascade';

interface AddressPopupProps {
  visible: boolean;
  /** How many levels: province, city, district, street. */
  itemCount?: number;
  /** The initial region, one id per level. */
  value?: readonly string[] | null;
  /** One name and id per level, empty where the region lacks that level. The parent must close the sheet. */
  returnCityInfo(names: string[], ids: string[]): void;
  onClose(): void;
  maskClosable?: boolean;
}

const levels = ['省份', '城市', '区县', '街道'];
const usual = [...defaultDivisionIds.split(','), '110105001'];

/** Chooses a region, level by level. */
export default function AddressPopup(props: AddressPopupProps) {
  const { visible, onClose, maskClosable } = props;
  return (
    <Modal popup visible={visible} name="选择地区" onClose={onClose} maskClosable={maskClosable}>
      <Wheels {...props} />
    </Modal>
  );
}

/** Mounted only while the sheet is open, so that each opening starts from `value`. */
function Wheels({ itemCount = addressDeep, value, returnCityInfo, onClose }: AddressPopupProps) {
  const dispatch = useDispatch();
  const [ids] = useState(() => {
    const given = value?.length ? value : usual;
    return Array.from({ length: itemCount }, (_, level) => String(given[level] ?? ''));
  });
  const [cascade, setCascade] = useState<Cascade>({ ids, lists: ids.map(() => []) });
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  const fetch = (id: string) => dispatch({ type: 'common/getCityList', payload: { id } });
  const [task, setTask] = useState({ run: () => openCascade(ids, fetch) });
  /** Only the latest wheel change counts: the results of earlier tasks are ignored. */
  useEffect(() => {
    let isLatest = true;
    task.run().then(
      (next) => {
        if (!isLatest) return;
        setCascade(next);
        setState('ready');
      },
      () => isLatest && setState('failed'),
    );
    return () => {
      isLatest = false;
    };
  }, [task]);
  const start = (run: () => Promise<Cascade>) => {
    setState('loading');
    setTask({ run });
  };

  useRetryOnReconnect(() => state === 'failed' && start(task.run));

  const turn = (chosen: string[], level: number) => {
    const turned = turnWheel(cascade, level, chosen[level]!);
    setCascade(turned);
    start(() => fillCascade(turned, level, fetch));
  };
  // A wheel always highlights a row, so a level without a selection needs a placeholder row.
  const data = cascade.lists.map((list, level) =>
    list.length && !cascade.ids[level] ? [{ label: '请选择', value: '' }, ...list] : list,
  );
  return (
    <>
      <PickerBar
        title="选择地区"
        onCancel={onClose}
        canConfirm={state === 'ready'}
        onConfirm={() => returnCityInfo(namesIn(cascade), [...cascade.ids])}
      />
      <View>
        <PickerView
          data={data}
          value={cascade.ids}
          names={levels.slice(0, itemCount)}
          onChange={turn}
          itemStyle={styles.region}
        />
        {state === 'loading' && <ActivityIndicator style={styles.over} />}
        {state === 'failed' && (
          <View style={[styles.over, styles.failure]}>
            <Text>地区加载失败</Text>
            <Button size="small" type="ghost" onClick={() => start(task.run)}>
              重试
            </Button>
          </View>
        )}
      </View>
    </>
  );
}

const styles = createStyles({
  region: { fontSize: theme.font_size_heading },
  over: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  failure: { gap: 12, backgroundColor: theme.white, pointerEvents: 'auto' },
});
