/*
 * Switches between the consent dialog and the browsing page through `isAsking`. Disagreeing only
 * changes that state, so the user can go back and forth without starting anything. Agreeing runs
 * `start`, which leaves the screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { guideShow } from '../../../base/constants';
import { theme } from '../../../kit';
import { useNavigation } from '../../navigation/hooks';
import { startupInit } from '../../startup';
import { useDispatch } from '../../store/hooks';
import { agree } from '../../tracking/consent';
import { ConsentDialog } from './ConsentDialog';
import { Drawing } from './Drawing';
import { PrivacyBrowseScreen } from './PrivacyBrowseScreen';
import { launchPicture } from './pictures/launch';

/** The first screen of every new version: asks for consent, or shows a few books without it. */
export default function PrivacyScreen() {
  // This is the store's dispatch; navigation has its own functions below.
  const dispatch = useDispatch();
  const { navigate, replace, goHome } = useNavigation();
  const [isAsking, setAsking] = useState(true);

  // `agree` is called before the start-up work that depends on consent. None of the calls is
  // awaited, so the next screen does not wait for them.
  const start = () => {
    void agree();
    void startupInit();
    // Fetches the advertisement for the next start.
    void dispatch({ type: 'common/getAdImageFromServer' });
    if (guideShow) replace('Guide');
    else goHome();
  };
  const browse = () => {
    console.log('您不同意本隐私政策和用户协议我们将无法为您提供服务');
    setAsking(false);
  };

  // This return has to stay below the hooks, which must run in the same order on every render.
  if (!isAsking) return <PrivacyBrowseScreen onShowPrivacy={() => setAsking(true)} />;
  return (
    <View style={styles.page}>
      <Drawing svg={launchPicture} />
      <View style={[StyleSheet.absoluteFill, styles.mask]} />
      <ConsentDialog
        onRead={(article, title) => navigate('ArticleWebView', { article, title, reloadBack: true })}
        onAgree={start}
        onDisagree={browse}
      />
    </View>
  );
}

/**
 * `mask` lies between the picture and the dialog, dimming the first but not the second.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  mask: { backgroundColor: theme.fill_mask },
});
