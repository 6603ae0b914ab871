import { useState } from 'react';
import { alreadyReported, isWeb, linkTo, useDispatch } from '../../app/hub';
import { BasePage, DatePopup, GenderPopup, Modal, Toast, usePhotoPopInit } from '../../kit';
import { Panels } from '../Panel';
import { useFreshUser } from '../use-fresh-user';
import { ProfileRows } from './ProfileRows';

export default function InfoSettingScreen() {
  const dispatch = useDispatch();
  const user = useFreshUser();
  const [sheet, setSheet] = useState<'birthday' | 'gender'>();
  const close = () => setSheet(undefined);

  const putInfo = (changeInfo: Record<string, unknown>, isQuiet = false) => {
    close();
    dispatch({ type: 'user/updateProfile', payload: { changeInfo } }).then(
      () => isQuiet || Toast.info('更新成功'),
      alreadyReported,
    );
  };
  // On a phone, the picker already shows a toast.
  const updateAvatar = usePhotoPopInit((avatarUrl) => putInfo({ avatarUrl }, !isWeb));

  return (
    <BasePage title="个人资料" handleRefresh={() => dispatch({ type: 'user/getUserInfo' })}>
      <Panels>
        <ProfileRows
          user={user}
          actions={{
            avatar: { onClick: () => void updateAvatar() },
            nickname: { link: linkTo('UpdateName') },
            birthday: { onClick: () => setSheet('birthday') },
            gender: { onClick: () => setSheet('gender') },
            introduction: { link: linkTo('UpdateDescription') },
          }}
        />
      </Panels>
      <Modal popup maskClosable name="生日" visible={sheet === 'birthday'} onClose={close}>
        <DatePopup
          initValue={user.birthday}
          setBirthday={(date) => putInfo({ birthday: date.join('-') })}
          onClose={close}
        />
      </Modal>
      <Modal popup maskClosable name="性别" visible={sheet === 'gender'} onClose={close}>
        <GenderPopup setGender={(gender) => putInfo({ gender })} onClose={close} />
      </Modal>
    </BasePage>
  );
}
