import { fatxan_mc_txtx, jyan_mc_tx } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ChildLearPlay } from './ChildConst';

/** What tells study from play. */
export const STUDY = {
  kind: ChildLearPlay.lear,
  title: 13879,
  picture: 'lt_btn_qfhx_png',
  /** What shows on those that can be raised. */
  light: fatxan_mc_txtx,
  requirement: 13880,
  verb: '学习',
  one: ProtoType.CHILD_STUDY_REQ,
  all: ProtoType.CHILD_STUDYALL_REQ,
};

export const PLAY = {
  kind: ChildLearPlay.play,
  title: 13884,
  picture: 'lt_btn_tzwx_png',
  light: jyan_mc_tx,
  requirement: 13885,
  verb: '玩耍',
  one: ProtoType.CHILD_PLAY_REQ,
  all: ProtoType.CHILD_PLAYALL_REQ,
};
