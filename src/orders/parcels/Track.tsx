/*
 * Fetches and shows what a courier has reported about a consignment. `Track` dispatches the
 * request and reads the result from the store, `TrackSteps` converts the times, and `Timeline`
 * draws the entries without knowing where they come from. `ExpressCompany` shows the courier
 * itself and fetches nothing.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { Pending, formatDate, useDispatch, useShop } from '../../app/hub';
import { settings } from '../../base/settings';
import { Image, Steps, Text, createStyles, theme } from '../../kit';
import type { Consignment, ExpressTrack } from '../records';
import { trackKey } from '../state';
import { trackTime } from './track-time';

export interface TimelineEntry {
  title?: string;
  time?: string;
  /** Below the time. */
  extra?: ReactNode;
}

/** A vertical timeline. */
export const Timeline = ({ entries }: { entries: readonly TimelineEntry[] }) => (
  <Steps size="small" current={entries.length}>
    {entries.map(({ title, time, extra }, index) => (
      <Steps.Step
        // oxlint-disable-next-line react/no-array-index-key -- a courier may report a line twice in one second
        key={index}
        title={<Text>{title}</Text>}
        description={
          <>
            {time ? <Text kind="note">{time}</Text> : null}
            {extra}
          </>
        }
      />
    ))}
  </Steps>
);

/** The courier's tracking steps, in the server's order. */
export function TrackSteps({ steps }: { steps?: readonly ExpressTrack[] }) {
  // Read once on mount, so the time beside the empty notice doesn't move with each render.
  const [now] = useState(Date.now);
  // Stays undefined without steps. That case and an empty list both end in the single fallback
  // entry.
  const entries = steps?.map(({ context, formatTime }) => ({
    title: context,
    time: trackTime(formatTime),
  }));
  return (
    <Timeline entries={entries?.length ? entries : [{ title: '暂无物流信息', time: formatDate(now) }]} />
  );
}

/** Loads and shows where a consignment is. Refetched whenever the given record changes. */
export function Track({ consignment }: { consignment: Consignment }) {
  const dispatch = useDispatch();
  // Serves both to find the track in the store and to tell `Pending` which request to follow, so
  // two parcels on their way don't share a state.
  const key = trackKey(consignment);
  const steps = useShop(({ order }) => order.expressTracks[key]);
  const load = () => dispatch({ type: 'order/getExpressTrack', param: consignment });
  // Compares the record by identity. A caller that builds a new object on each render would start
  // a request each time, so pass one that stays the same between renders.
  useEffect(
    () => void dispatch({ type: 'order/getExpressTrack', param: consignment }),
    [dispatch, consignment],
  );
  return (
    <Pending effect="order/getExpressTrack" id={key} retry={load} inline>
      {steps && <TrackSteps steps={steps} />}
    </Pending>
  );
}

/**
 * The courier's code becomes part of the logo's path, so it is encoded: "a/b" turns into "a%2Fb"
 * and adds no path segment.
 */
export const ExpressCompany = ({ corpCode, corpName, trackingNum }: Consignment) => (
  <View style={styles.courier}>
    <Image
      source={{ uri: `${settings.courierLogoHost}/images/all/56/${encodeURIComponent(corpCode ?? '')}.png` }}
      resizeMode="contain"
      style={styles.logo}
    />
    <View style={styles.words}>
      <Text>物流公司：{corpName}</Text>
      <Text selectable>物流单号：{trackingNum}</Text>
    </View>
  </View>
);

/**
 * The logo's radius is half its side, which makes it a circle.
 */
const styles = createStyles({
  courier: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  logo: { width: 38, height: 38, borderRadius: 19 },
  words: { flex: 1 },
});
