import { useEffectEvent, useState, type ReactNode } from 'react';
import { isWeb, useIsFocused, useNavigation, useWhileFocused } from '../../app/hub';
import { BasePage, HeaderButton, useDialogs } from '../../kit';
import { isCameraAllowed } from '../../platform/camera';
import { useReading, type CodeHandler } from './use-reading';
import { Viewfinder } from './Viewfinder';

interface ScanPageIndexProps {
  onCode: CodeHandler;
  /** Shown below the aiming hint. */
  moreNotice?: ReactNode;
  /** Overlays the bottom of the camera view. */
  extra?: ReactNode;
  bottomBar?: ReactNode;
}

/** The full-screen scanner, with torch and album. The mobile site has no camera, torch or album. */
export default function ScanPageIndex({ onCode, bottomBar, ...slots }: ScanPageIndexProps) {
  const { readCode, openAlbum } = useReading(onCode);
  const isCameraOn = useCameraAllowed();
  return (
    <BasePage
      title="扫一扫"
      rightContent={
        !isWeb && (
          <HeaderButton primary onPress={openAlbum}>
            相册
          </HeaderButton>
        )
      }
      worksOffline
    >
      <Viewfinder isCameraOn={isCameraOn} onRead={readCode} {...slots} />
      {bottomBar}
    </BasePage>
  );
}

/** Only the focused screen uses the camera. If the permission is denied, shows an alert and goes back. */
function useCameraAllowed() {
  const isFocused = useIsFocused();
  const { goBack } = useNavigation();
  const { alert } = useDialogs();
  const [isAllowed, setAllowed] = useState(false);
  const refuse = useEffectEvent(() =>
    alert('', '请在设置中开启相机权限', [{ text: '确定', onPress: goBack }]),
  );
  useWhileFocused(() => {
    if (isWeb) return undefined;
    let stillFocused = true;
    void isCameraAllowed()
      .catch(() => false)
      .then((answer) => {
        if (!stillFocused) return;
        setAllowed(answer);
        if (!answer) refuse();
      });
    return () => void (stillFocused = false);
  }, []);
  return isAllowed && isFocused;
}
