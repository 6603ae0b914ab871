import type { HelpAddress } from './records';

/** Each initiator's assist is kept apart: a friend's and the user's own can be open at once. */
export const helpKey = ({ itemId, userId, activityId }: HelpAddress) => `${itemId}/${userId}/${activityId}`;
