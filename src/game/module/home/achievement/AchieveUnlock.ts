import { noteNews, takeAttention, tellNewsAlone } from '@/common/attention';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { tween } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BasePart } from '@/framework/view/BasePart';
import { LayerManager } from '@/framework/view/layers';
import { AchievementConfig } from './AchievementConfig';

const MOTION = [
  ['rect', { alpha: 0 }, [300, { alpha: 0.5 }], 2100, [530, { alpha: 0 }]],
  ['nameImg', { alpha: 0 }, 600, [10, { alpha: 1 }], 1510, [200, { alpha: 0 }]],
  ['nameImg', { scale: 0.3 }, 600, [190, { scale: 1 }]],
  ['nameImg', { y: 8 }, 790, [800, { y: -5 }], [530, { y: -2 }], [200, { y: 0 }]],
] as const satisfies KeyframeRow[];

/** The burst of light behind the name. */
const CLIP = { scale: 1.5, offsetX: 162, offsetY: 158 };
const CLIP_DELAY = 400;

class Banner extends skinned(BasePart, 'AchieveUnlockSkin') {
  protected override childrenCreated(): void {
    growFromMiddle(this.nameImg);
  }
}

/** Announces achievements above everything, one after the other. */
export class AchieveUnlock {
  /** What is reached by a victory must not give that away while the fight still plays, nor cover what it has brought. */
  playUnLock(id: number): void {
    tellNewsAlone(() => this.#play(id));
  }

  #play(id: number): void {
    const banner = new Banner();
    banner.nameImg.source = AchievementConfig.getAchieveUnLockImg(id);
    LayerManager.UI_Tips.addChild(banner);
    banner.once('removed', noteNews());
    takeAttention({ own: (free) => banner.once('removed', free) && free });
    tween(banner.clipGp)
      .wait(CLIP_DELAY)
      .call(() => MCUtils.getInstance().addUIEffectS(banner.clipGp, 'cj_mc_brfs', { ...CLIP, playNum: 1 }));
    playKeyframes(banner, MOTION, { onEnd: () => banner.destroy({ children: true }) });
  }
}
