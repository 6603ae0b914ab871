import { useCallback } from 'react';
import { getUrlForUrlJump, openGoldUrlModal, urlJump, useNavigation, useShop } from '../../app/hub';

const originOf = (address: string) => /^https?:\/\/[^/?#]+/i.exec(address)?.[0].toLowerCase();

/** Opens the links of a designed page: screens, other sites in the app's own web page, the partner's channel. */
export function useGotoPage() {
  const navigation = useNavigation();
  const goldCardUrl = useShop(({ common }) => common.goldCardUrl);
  return useCallback(
    (link: string | null | undefined) => {
      const target = getUrlForUrlJump(link);
      if (!target) return;
      const { truthUrl, isInnerUrl } = target;
      const origin = originOf(truthUrl);
      if (origin && origin === originOf(goldCardUrl ?? '')) openGoldUrlModal(navigation, truthUrl);
      else
        void urlJump(truthUrl, isInnerUrl, navigation.dispatch, {
          webPageOption: { title: ' ', uri: truthUrl, useRules: ['oauth'] },
        });
    },
    [navigation, goldCardUrl],
  );
}
