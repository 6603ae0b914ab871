import { useEffect, useState } from 'react';
import { getStore, setStore } from '../../app/hub';

type GuideKey = 'isVideoPageGuideViewed' | 'isVideoGuideViewed' | 'isLivePageGuideViewed';

/**
 * Whether a first-time guide was seen on this device (undefined while loading), and a function to mark it
 * seen.
 */
export function useGuide(key: GuideKey) {
  const [isViewed, setViewed] = useState<boolean>();
  useEffect(() => void getStore(key).then((stored) => setViewed(!!stored)), [key]);
  const finish = () => {
    setViewed(true);
    void setStore(key, true);
  };
  return { isViewed, finish };
}
