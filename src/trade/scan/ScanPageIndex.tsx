import { useEffectEvent, useLayoutEffect, useState, type ReactNode } from 'react';
import { isWeb, useIsFocused, useNavigation } from '../../app/hub';
import { BasePage, HeaderButton, Modal } from '../../kit';
import { isCameraAllowed } from '../../platform/camera';
import { useReading, type CodeHandler } from './use-reading';
import { Viewfinder } from './Viewfinder';

interface ScanPageIndexProps {
  onCode: CodeHandler;
  /** Under the line that says where the code goes. */
  moreNotice?: ReactNode;
  /** Over the foot of the camera's picture. */
  extra?: ReactNode;
  bottomBar?: ReactNode;
}

/** The scanner, a whole screen with torch and album. The mobile site has neither these nor a camera. */
export default function ScanPageIndex({ onCode, bottomBar, ...slots }: ScanPageIndexProps) {
  const { readCode, openAlbum } = useReading(onCode);
  const isFilming = useMayFilm();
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
      <Viewfinder isFilming={isFilming} onRead={readCode} {...slots} />
      {bottomBar}
    </BasePage>
  );
}

/** Only the screen on top holds the camera. Without the permission it says so and leads back. */
function useMayFilm() {
  const isFocused = useIsFocused();
  const { goBack } = useNavigation();
  const [isAllowed, setAllowed] = useState(false);
  const refuse = useEffectEvent(() =>
    Modal.alert('', '请在设置中开启相机权限', [{ text: '确定', onPress: goBack }]),
  );
  useLayoutEffect(() => {
    if (isWeb || !isFocused) return undefined;
    let stillFocused = true;
    void isCameraAllowed()
      .catch(() => false)
      .then((answer) => {
        if (!stillFocused) return;
        setAllowed(answer);
        if (!answer) refuse();
      });
    return () => void (stillFocused = false);
  }, [isFocused]);
  return isAllowed && isFocused;
}
