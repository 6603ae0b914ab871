import { useDispatch, useShop } from '../../store/hooks';
import WebPage from './WebPageScreen';

/** The travel partner's pages, which get the user's identity once the user has allowed it. */
export default function GoldCardWebpageScreen() {
  const dispatch = useDispatch();
  const userInfo = useShop((state) => state.user.userInfo);
  const checkUserOauth = (params: { appid: string }) =>
    dispatch({ type: 'user/checkUserOauth', payload: { params } });
  return <WebPage account={{ userInfo, checkUserOauth }} />;
}
