/*
 * Registers six screens of the sect with the tutorial. For each, a finger id is mapped to a
 * function that takes the open screen and gives back the button to point at, so the button is
 * looked up when it is needed and not at registration. The views are imported as types only, so
 * registering doesn't load them.
 */
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { NpcConfig } from '@/common/config/NpcConfig';
import { guide } from '@/common/guidedScreens';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SectNpcFunc, SectNpcType } from './SectConst';
import type { SectHallView } from './SectHallView';
import type { SectNpcView } from './SectNpcView';
import type { SectSelectView } from './SectSelectView';
import type { SectSkillItem } from './SectSkillItem';
import type { SectSkillView } from './SectSkillView';
import type { SectTaskItem } from './SectTaskItem';
import type { SectTaskView } from './SectTaskView';
import type { SectView } from './SectView';

/** Enters the screens of the sect into the tutorial. */
export function guideSect(): void {
  const { leader } = SectNpcType;
  guide<SectSelectView>(ViewConst.SectSelect, {
    id: 10202,
    fingers: { [GuideFingerIds.sect_grade]: (screen) => screen.getSectStar1()?.joinBtn },
  });
  guide<SectView>(ViewConst.Sect, {
    id: 10203,
    fingers: {
      [GuideFingerIds.sect_hall]: ({ btnMpdd }) => btnMpdd,
      [GuideFingerIds.sect_library]: ({ btnCjg }) => btnCjg,
    },
  });
  guide<SectNpcView>(ViewConst.SectNpcView, {
    id: 10204,
    // A missing row gives NaN, which equals no place, so an unknown person is never meant.
    isMeant: (npcId) => Number(NpcConfig.getBaseData(Number(npcId))?.sectpos) === leader,
    fingers: { [GuideFingerIds.sect_talk]: ({ btnGroup }) => btnGroup.getBtnById(SectNpcFunc.talk) },
  });
  guide<SectSkillView>(ViewConst.SectSkill, {
    id: 10205,
    fingers: {
      // The list may have no first cell yet; then the finger gets undefined instead of an error.
      [GuideFingerIds.sect_skill]: ({ list }) => (list.cellAt(0) as SectSkillItem | undefined)?.learnBtn,
    },
  });
  guide<SectHallView>(ViewConst.SectHallView, {
    fingers: { [GuideFingerIds.sect_talk]: (screen) => screen.getBtnNpc(leader, SectNpcFunc.talk) },
  });
  guide<SectTaskView>(ViewConst.SectTask, {
    fingers: {
      [GuideFingerIds.sect_task]: ({ list }) => (list.cellAt(0) as SectTaskItem | undefined)?.doBtn,
    },
  });
}
