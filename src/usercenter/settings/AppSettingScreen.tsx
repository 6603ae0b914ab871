import { useEffect, useState } from 'react';
import {
  alreadyReported,
  DynamicModules,
  ignoreFailure,
  isWeb,
  linkTo,
  useDispatch,
  useEffectState,
} from '../../app/hub';
import { versionArgs } from '../../app/update/version-args';
import { BasePage, List, Notice, Toast, useDialogs } from '../../kit';
import { clearCache, getCacheSize } from '../../platform/cache';
import { Panel, Panels } from '../Panel';

const BYTES_PER_MB = 1024 * 1024;

export default function AppSettingScreen() {
  return (
    <BasePage title="通用">
      {isWeb ? (
        <Notice picture="missing" text="通用设置仅在App中提供" />
      ) : (
        <Panels>
          <Panel>
            <List.Item arrow="horizontal" link={linkTo('PushSetting')}>
              消息设置
            </List.Item>
            <List.Item arrow="horizontal" link={linkTo('RecommendedSetting')}>
              推荐设置
            </List.Item>
            <VersionRow />
            <CacheRow />
          </Panel>
        </Panels>
      )}
    </BasePage>
  );
}

function VersionRow() {
  const dispatch = useDispatch();
  const { loading } = useEffectState('common/checkAppupdate');
  // If there is a newer version, the app shell shows its update dialog.
  const check = () =>
    dispatch({ type: 'common/checkAppupdate', params: versionArgs() }).then(
      (version) => version || Toast.info('已是最新版本'),
      alreadyReported,
    );
  return (
    <List.Item arrow="horizontal" extra="检查新版本" disabled={loading} onClick={() => void check()}>
      版本更新
    </List.Item>
  );
}

function CacheRow() {
  const { confirm } = useDialogs();
  const [bytes, setBytes] = useState(0);
  useEffect(() => {
    getCacheSize().then(
      (size) => setBytes(size ?? 0),
      // The row then shows a size of 0, and still clears the cache.
      ignoreFailure,
    );
  }, []);

  const clear = async () => {
    const endWait = Toast.loading('正在清除缓存...', 0);
    const outcomes = await Promise.allSettled([
      clearCache(),
      DynamicModules.loadModule('ebookCacheCleaner').then((clean) => clean()),
    ]);
    endWait();
    if (outcomes.some(({ status }) => status === 'rejected')) return Toast.info('清除缓存失败，请重试');
    setBytes(0);
    return Toast.info('清除缓存成功');
  };
  const ask = async () => {
    if (await confirm('提示', '确定清除本地缓存？', '确认')) await clear();
  };
  return (
    <List.Item
      arrow="horizontal"
      extra={`${bytes > 0 ? (bytes / BYTES_PER_MB).toFixed(1) : 0}M`}
      onClick={ask}
    >
      清除缓存
    </List.Item>
  );
}
