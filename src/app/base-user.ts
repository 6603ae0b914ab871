/** The signed-in user, as the server knows them. */
export interface BaseUser {
  id?: number;
  username?: string;
  nickname?: string;
  /** `nickname` under the name that some screens read. */
  nickName?: string;
  mobile?: string;
  /** The phone number, encoded for partner pages. */
  encodedMobile?: string;
  avatarUrl?: string;
  birthday?: string;
  /** 0 male, 1 female, 2 undisclosed. */
  gender?: number;
  extra?: { personalIntroduction?: string };
  isPhoneExist?: boolean;
  isPasswordExist?: boolean;
  /** For a guest account only: the device that it belongs to. */
  imei?: string;
}
