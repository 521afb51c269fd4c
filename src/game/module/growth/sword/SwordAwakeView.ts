/*
 * Shows the awakening of the chosen sword: its skill text now and after a change, the attributes
 * gathered so far, and the cost of the next level. The shared panel does the drawing, and an
 * answered request is followed by the fire effect.
 */
import { heroPlace } from '@/common/growth/heroPlace';
import { step } from '@/common/growth/step';
import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { playFire } from '@/game/module/growth/shared/experience';
import { SwordConfig } from './SwordConfig';
import { SwordPage } from './SwordPage';
import { namedCost } from './swordLooks';

const TITLE = 13148;
const AWAKEN = 1646;
const STATE = 13147;
const NONE = 9053;

/** Awakens a sword, and now and then its skill with it. */
export class SwordAwakeView extends skinned(SwordPage, 'SwordAwakeViewSkin') {
  override refresh(): void {
    const { sword } = this;
    const { tid, w } = sword;
    const state = SwordConfig.getSkillState(tid, w);
    const now = SwordConfig.getSkillRouseConfig(tid, state);
    // The second text appears only if the next level exists and changes the skill state. If level
    // 4 has state 1 and level 5 state 2, both are listed at level 4; with equal states only the
    // current one is.
    const next = SwordConfig.isShowNext(sword) && SwordConfig.getSkillRouseConfig(tid, state + 1);
    this.skillImg.source = SwordConfig.getSkillData(sword)?.icon ?? '';
    this.skillLb.textFlow = joinRich([
      now ? trRich(STATE, state, new Rich(now.desc)) : trRich(STATE, 0, trRich(NONE)),
      ...(next ? [trRich(STATE, state + 1, new Rich(next.desc))] : []),
    ]);
    // `next` is tied to the existence of a row for `w + 1`. Past the last level the sum would
    // still find all earlier rows and repeat the current attributes as if there were more to gain.
    this.panel.show({
      step: this.model.awakeStep(tid),
      heading: trRich(TITLE, w),
      now: SwordConfig.getRouseCurrAllAttr(tid, w),
      next: SwordConfig.getRouseConfig(tid, w + 1) && SwordConfig.getRouseCurrAllAttr(tid, w + 1),
      zeros: 'fill',
      costText: namedCost,
      button: { label: AWAKEN, needs: step({}), run: () => void this.#awaken() },
      top: { image: 'yj_fonts_ymj_png' },
    });
  }

  async #awaken(): Promise<void> {
    if (await this.answerTo(this.applyFunc(ProtoType.SWORD_WAKE_REQ, this.chosen)))
      playFire(this, heroPlace(this));
  }
}
