import { ActivityIndicator, createStyles } from '../../kit';

const styles = createStyles({ spinner: { flex: 1, justifyContent: 'center' } });

/** The `placeholder` of the course screens' `Pending`. */
export const spinner = <ActivityIndicator size="large" style={styles.spinner} />;
export const NO_COURSE_TEXT = '抱歉，没有找到该课程';
