import { safeJsonParse, showNickName } from '../../app/hub';
import type { MessageType } from '../../accounts/user-data/records';

/** What others did with the user's posts, or a note from the administrator. */
export interface InteractiveMessageContent {
  messageType?: number;
  nickName?: string;
  mobile?: string;
  avatar?: string;
  /** What happened. */
  title?: string;
  messageContent?: string;
  content?: string;
  /** The text that was replied to or liked. */
  evaluatedContent?: string;
  /** The number of likes. */
  size?: number;
}

const INTERACTIONS = '互动消息';
const FROM_ADMIN = 6;
const WITH_LIKES = [1, 2, 3, 5];

export const isFromAdmin = ({ messageType }: InteractiveMessageContent) => messageType === FROM_ADMIN;
export const hasLikes = ({ messageType = 0 }: InteractiveMessageContent) => WITH_LIKES.includes(messageType);
export const senderOf = (interaction: InteractiveMessageContent) =>
  isFromAdmin(interaction) ? '管理员' : showNickName(interaction.nickName, interaction.mobile);

/**
 * Parses an interaction message. Undefined for other types and for non-JSON content, which is shown as plain
 * text.
 */
export function interactionOf(typeName: string, content?: string): InteractiveMessageContent | undefined {
  if (typeName !== INTERACTIONS) return undefined;
  const decoded = safeJsonParse<unknown>(content ?? '');
  return decoded && typeof decoded === 'object' && Object.keys(decoded).length ? decoded : undefined;
}

/** A type's latest message in one line. */
export function latestLine({ messageType, latestMessageContent }: MessageType) {
  const interaction = interactionOf(messageType, latestMessageContent);
  if (!interaction) return latestMessageContent ?? '';
  if (isFromAdmin(interaction)) return interaction.messageContent ?? '';
  return `${senderOf(interaction)}${interaction.title ?? ''}`;
}
