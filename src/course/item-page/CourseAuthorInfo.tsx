import { View } from 'react-native';
import { Avatar, SpreadText, Text, createStyles, theme } from '../../kit';

interface CourseAuthorInfoProps {
  docent: string;
  imageUrl: string;
  detail: string;
}

export default function CourseAuthorInfo({ docent, imageUrl, detail }: CourseAuthorInfoProps) {
  return (
    <View style={styles.block}>
      <View style={styles.docent}>
        <Avatar uri={imageUrl} size={36} />
        <Text kind="heading" style={styles.name}>
          {docent}
        </Text>
      </View>
      <SpreadText spreadLines={3} maxSpreadHeight={60} style={styles.detail}>
        {detail}
      </SpreadText>
    </View>
  );
}

const styles = createStyles({
  block: { gap: 8, marginTop: 8, padding: 12, backgroundColor: theme.white },
  docent: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  detail: { color: theme.color_text_secondary },
});
