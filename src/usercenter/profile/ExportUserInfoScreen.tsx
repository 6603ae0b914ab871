import { useState } from 'react';
import { View } from 'react-native';
import { WithUser, exportUserInfoService } from '../../accounts';
import { isSignedOut } from '../../app/http/answer';
import { mayHaveArrived, useOneAtATime, withoutSent } from '../../app/hub';
import { BasePage, Button, ControlledTextInput, FormScroll, Toast, createStyles, theme } from '../../kit';
import { ProfileRows } from './ProfileRows';
import { isEmail } from './rules';

const title = '导出个人资料';

export default function ExportUserInfoScreen() {
  const [email, setEmail] = useState('');
  const { isBusy, oneAtATime } = useOneAtATime();
  const sendEmail = oneAtATime(async () => {
    if (!isEmail(email)) return Toast.info(email ? '请输入正确的邮箱格式' : '请输入邮箱');
    try {
      await exportUserInfoService(email);
    } catch (failure) {
      if (mayHaveArrived(failure) || isSignedOut(failure)) throw failure;
      return Toast.info('导出失败');
    }
    Toast.info('导出成功, 请查看邮箱');
    return setEmail(withoutSent(email));
  });
  return (
    <WithUser title={title}>
      {(user) => (
        <BasePage title={title}>
          <FormScroll>
            <View style={styles.content}>
              <ProfileRows user={user} />
              <ControlledTextInput
                name="导出邮箱"
                placeholder="请输入导出邮箱"
                content="email"
                returnKeyType="send"
                value={email}
                onChange={setEmail}
                onSubmitEditing={sendEmail}
                style={styles.input}
              />
              <Button type="primary" size="large" loading={isBusy} onClick={sendEmail}>
                发送到邮箱
              </Button>
            </View>
          </FormScroll>
        </BasePage>
      )}
    </WithUser>
  );
}

const styles = createStyles({
  content: { padding: theme.space_md, gap: theme.space_md },
  input: {
    height: theme.list_item_height,
    paddingHorizontal: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
});
