import { useEffect, useState } from 'react';
import { linkToUrl, parseTime } from '../../app/hub';
import { rem } from '../../kit';
import type { DesignProps } from '../page/contract';
import { useFrameWidth } from '../page/frame-style';
import { DesignPicture, type PictureRecord } from './DesignPicture';

interface Settings {
  /** The opening period, as date-time strings. */
  range: [start?: string, end?: string];
  openImg: PictureRecord;
  closeImg: PictureRecord;
  link: string;
}

// Timeouts longer than about 24 days fire at once, and the phone's clock may change in the meantime.
const MAX_TIMER_MS = 3_600_000;

/** Whether the floor is open, and after how long to check again. */
export function floorAt(now: number, [start = '', end = '']: Settings['range']) {
  const [from, until] = [parseTime(start), parseTime(end)];
  if (!from || !until) return {};
  const isOpen = from <= now && now <= until;
  const change = isOpen ? until - now : from - now;
  // The floor closes one millisecond after the end of its range.
  return { isOpen, recheckInMs: change >= 0 ? Math.min(change + 1, MAX_TIMER_MS) : undefined };
}

/** `design/second-floor`: a picture that is an active link only during a given period. */
export default function SecondFloor({ designContext, gotoPage }: DesignProps<Settings>) {
  const { range = [], openImg, closeImg, link } = designContext;
  const [start, end] = range;
  const [isOpen, setOpen] = useState(() => floorAt(Date.now(), range).isOpen);
  const size = { width: useFrameWidth(designContext), height: rem(200) };

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const check = () => {
      const floor = floorAt(Date.now(), [start, end]);
      setOpen(floor.isOpen);
      if (floor.recheckInMs !== undefined) timer = setTimeout(check, floor.recheckInMs);
    };
    check();
    return () => clearTimeout(timer);
  }, [start, end]);

  const picture = isOpen ? openImg : closeImg;
  if (isOpen === undefined || !picture) return null;
  return <DesignPicture picture={picture} {...size} link={isOpen ? linkToUrl(link, gotoPage) : undefined} />;
}
