/*
 * Plays a banner with an achievement's name picture on the tips layer. Each request first goes
 * through tellAfterFight and then into one PopupQueue, whose next entry waits for the promise of
 * the running one. That promise settles when the banner leaves its layer.
 */
import { PopupQueue } from '@/common/PopupQueue';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { tween } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { MCUtils } from '@/framework/effects/MCUtils';
import { services } from '@/framework/services';
import { BasePart } from '@/framework/view/BasePart';
import { LayerManager } from '@/framework/view/layers';
import { AchievementConfig } from './AchievementConfig';

/**
 * Bare numbers are waits and pairs are steps, in milliseconds. The rect row is the longest, 300 +
 * 2100 + 530 = 2930, so it decides when the banner ends.
 */
const MOTION = [
  ['rect', { alpha: 0 }, [300, { alpha: 0.5 }], 2100, [530, { alpha: 0 }]],
  ['nameImg', { alpha: 0 }, 600, [10, { alpha: 1 }], 1510, [200, { alpha: 0 }]],
  ['nameImg', { scale: 0.3 }, 600, [190, { scale: 1 }]],
  ['nameImg', { y: 8 }, 790, [800, { y: -5 }], [530, { y: -2 }], [200, { y: 0 }]],
] as const satisfies KeyframeRow[];

/** The burst of light behind the name. */
const CLIP = { scale: 1.5, offsetX: 162, offsetY: 158 };
/**
 * The clip starts 200 ms before the name appears at 600.
 */
const CLIP_DELAY = 400;

class Banner extends skinned(BasePart, 'AchieveUnlockSkin') {
  protected override childrenCreated(): void {
    growFromMiddle(this.nameImg);
  }
}

/** Announces achievements above everything, one after the other. */
export class AchieveUnlock {
  readonly #banners = new PopupQueue();

  /** What is reached by a victory must not give that away while the fight still plays. */
  playUnLock(id: number): void {
    services.tellAfterFight(() => this.#banners.add(() => this.#play(id)));
  }

  #play(id: number): Promise<unknown> {
    const banner = new Banner();
    banner.nameImg.source = AchievementConfig.getAchieveUnLockImg(id);
    LayerManager.UI_Tips.addChild(banner);
    tween(banner.clipGp)
      .wait(CLIP_DELAY)
      .call(() => MCUtils.getInstance().addUIEffectS(banner.clipGp, 'cj_mc_brfs', { ...CLIP, playNum: 1 }));
    playKeyframes(banner, MOTION, { onEnd: () => banner.destroy({ children: true }) });
    // Waits for the removal and not for onEnd: if the layer is cleared and the tweens are dropped,
    // onEnd never comes, yet the queue must go on.
    return new Promise((end) => banner.once('removed', end));
  }
}
