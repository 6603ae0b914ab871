import { useEffect, useState } from 'react';
import { getStore, setStore } from '../../app/hub';

type GuideKey = 'isVideoPageGuideViewed' | 'isVideoGuideViewed' | 'isLivePageGuideViewed';

/** Whether a first-time guide has been seen on this device (nothing until that is known), and the way to end it. */
export function useGuide(key: GuideKey) {
  const [isViewed, setViewed] = useState<boolean>();
  useEffect(() => void getStore(key).then((stored) => setViewed(!!stored)), [key]);
  const finish = () => {
    setViewed(true);
    void setStore(key, true);
  };
  return { isViewed, finish };
}
