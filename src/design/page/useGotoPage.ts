import { useCallback } from 'react';
import {
  DynamicModules,
  getUrlForUrlJump,
  urlJump,
  useNavigation,
  useShop,
  type Navigation,
} from '../../app/hub';

const originOf = (address: string) => /^https?:\/\/[^/?#]+/i.exec(address)?.[0].toLowerCase();

/** Opens the links of a designed page: screens, other sites in the app's own web page, the partner's channel. */
export function useGotoPage() {
  const navigation = useNavigation();
  const goldCardUrl = useShop(({ common }) => common.goldCardUrl);
  return useCallback(
    (link: string | null | undefined) => {
      const target = getUrlForUrlJump(link);
      if (target) void open(target, navigation, goldCardUrl);
    },
    [navigation, goldCardUrl],
  );
}

async function open(
  { truthUrl, isInnerUrl }: { truthUrl: string; isInnerUrl: boolean },
  navigation: Navigation,
  goldCardUrl: string,
) {
  const origin = originOf(truthUrl);
  if (origin && origin === originOf(goldCardUrl ?? '')) {
    type AskFirst = (navigation: Navigation, address: string) => void;
    const openGoldUrlModal = await DynamicModules.loadModule<AskFirst>('openGoldUrlModal');
    if (openGoldUrlModal) return openGoldUrlModal(navigation, truthUrl);
  }
  return urlJump(truthUrl, isInnerUrl, navigation.dispatch, {
    webPageOption: { title: ' ', uri: truthUrl, useRules: ['oauth'] },
  });
}
