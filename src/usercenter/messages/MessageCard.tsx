import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { UserMessage } from '../../accounts/user-data/records';
import { fromNow, linkTo, linkToUrl, openLink, useNavigation } from '../../app/hub';
import { settings } from '../../base/settings';
import { AgreeButton, Avatar, Badge, Image, Pressable, Svg, Text, createStyles, theme } from '../../kit';
import {
  hasLikes,
  interactionOf,
  isFromAdmin,
  senderOf,
  type InteractiveMessageContent,
} from './interaction';

const LARGE_PICTURE = 1;

export function MessageCard({ message }: { message: UserMessage }) {
  const interaction = interactionOf(message.messageType, message.messageContent);
  return (
    <View style={styles.row}>
      <Text kind="tiny" style={styles.time}>
        {fromNow(message.sendTime)}
      </Text>
      {interaction ? (
        <Interaction message={message} interaction={interaction} />
      ) : (
        <Plain message={message} />
      )}
    </View>
  );
}

interface CardProps {
  url?: string;
  words: (string | undefined)[];
  children: ReactNode;
}

function Card({ url, words, children }: CardProps) {
  const { dispatch } = useNavigation();
  const open = (uri: string) =>
    void openLink(uri, dispatch, { webPageOption: { title: ' ', uri, useRules: ['oauth'] } });
  const link = linkToUrl(url, open);
  if (!link) return <View style={styles.card}>{children}</View>;
  return (
    <Pressable name={words.filter(Boolean).join('，')} link={link} feedback="shade" style={styles.card}>
      {children}
    </Pressable>
  );
}

const Arrow = () => <Svg type="arrowright" size={14} color={theme.gray} />;

function Plain({ message }: { message: UserMessage }) {
  const { messageTitle, messageContent, imageUrl, imageSize, redirectUrl } = message;
  const isLarge = imageSize === LARGE_PICTURE;
  return (
    <Card url={redirectUrl} words={[messageTitle, messageContent]}>
      {imageUrl && isLarge ? (
        <Image source={{ uri: imageUrl }} resizeMode="contain" style={styles.large} />
      ) : null}
      <View style={styles.line}>
        <Text kind="heading" style={styles.fill}>
          {messageTitle}
        </Text>
        {redirectUrl ? <Arrow /> : null}
      </View>
      <View style={styles.body}>
        {imageUrl && !isLarge ? <Image source={{ uri: imageUrl }} style={styles.small} /> : null}
        <Text style={[styles.fill, styles.content]}>{messageContent}</Text>
      </View>
    </Card>
  );
}

function Interaction({
  message,
  interaction,
}: {
  message: UserMessage;
  interaction: InteractiveMessageContent;
}) {
  const { title, evaluatedContent, avatar, size } = interaction;
  const sender = senderOf(interaction);
  const reply = interaction.messageContent || interaction.content;
  return (
    <Card
      url={message.redirectUrl}
      words={[
        sender,
        title,
        hasLikes(interaction) && size ? `+${size}` : undefined,
        reply,
        evaluatedContent,
        message.unread ? '未读' : undefined,
      ]}
    >
      <View style={styles.line}>
        {/* A button, because the card is a link and links can't be nested. */}
        <Pressable
          role="button"
          name={`${sender}，我的帖子`}
          onPress={linkTo('MyPost').open}
          style={styles.sender}
        >
          <Avatar uri={isFromAdmin(interaction) ? settings.brandPicture : avatar} size={24} />
          <Text numberOfLines={1} style={styles.name}>
            {sender}
          </Text>
        </Pressable>
        <Text kind="note" numberOfLines={1} style={styles.fill}>
          {title}
        </Text>
        {hasLikes(interaction) && (
          <AgreeButton isInteractiveNews hasAgree={message.unread} agreeNumber={size} />
        )}
        {message.redirectUrl ? <Arrow /> : null}
      </View>
      {reply ? <Text numberOfLines={2}>{reply}</Text> : null}
      {evaluatedContent ? (
        <Text kind="note" numberOfLines={1} style={styles.quoted}>
          {evaluatedContent}
        </Text>
      ) : null}
      {message.unread ? <Badge dot style={styles.unread} /> : null}
    </Card>
  );
}

const styles = createStyles({
  row: { paddingHorizontal: theme.space_md },
  time: { paddingTop: theme.space_lg, paddingBottom: theme.space_sm, textAlign: 'center' },
  card: {
    padding: theme.space_md,
    gap: theme.space_sm,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  fill: { flex: 1 },
  body: { flexDirection: 'row', gap: 10 },
  content: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
  large: { width: 327, height: 135, borderRadius: theme.radius_sm },
  small: { width: 75, height: 75, borderRadius: theme.radius_sm },
  sender: { maxWidth: 150, flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  name: { flexShrink: 1, fontWeight: '500' },
  quoted: { padding: theme.space_sm, borderRadius: theme.radius_sm, backgroundColor: theme.fill_grey },
  unread: { position: 'absolute', top: 6, right: 6 },
});
