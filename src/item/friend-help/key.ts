import type { HelpAddress } from './records';

/** Keyed by initiator too, since a friend's campaign and the user's own can be open at once. */
export const helpKey = ({ itemId, userId, activityId }: HelpAddress) => `${itemId}/${userId}/${activityId}`;
