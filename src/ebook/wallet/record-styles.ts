import { createStyles, theme } from '../../kit';

/** Row styles shared by the recharge and expense lists. */
export const styles = createStyles({
  record: {
    gap: 6,
    paddingVertical: 14,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderColor: theme.color_border,
    backgroundColor: theme.white,
  },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: theme.space_md },
  wide: { flex: 1 },
  unit: { fontSize: theme.font_size_caption, fontWeight: '400' },
});
