import { awakeApp } from '../app/hub';
import { Modal } from '../kit';

export const errorMsg = { not_reach_time: '该课程还未开始学习，请耐心等待' };

/** The mobile site plays no video lessons. */
export const offerVideoInApp = () =>
  void Modal.confirm('', '视频仅支持App播放，是否打开Norvel书店网上商城App？', () => awakeApp());
