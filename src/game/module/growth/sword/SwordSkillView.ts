/*
 * Fills a skill tip with the levels of a sword's skill, held and still ahead, in one of two lists.
 * A button switches between stars and awakening by flipping a flag and refreshing; the refresh
 * picks the texts and the list that belong to the flag. Both lists leave out what the sword has
 * already passed.
 */
import type { Container } from 'pixi.js';
import { BaseButton } from '@/common/button/BaseButton';
import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { SkillLine } from '@/game/module/growth/shared/ChildZhuSkillDesItem';
import { SkillLevelsTip } from '@/game/module/growth/shared/SkillLevelsTip';
import { SwordConfig } from './SwordConfig';
import type { SwordVo } from './SwordModel';
import { skillTitle, swordModel } from './swordLooks';

const STARS = { level: 11250, held: 711, ahead: 11268, toOther: 1646 };
const AWAKENING = { level: 13147, held: 13150, ahead: 13149, toOther: 11420 };

/** What the skill of a sword does and will do: by stars, and for the finer swords by awakening. */
export class SwordSkillView extends SkillLevelsTip {
  readonly switchBtn = this.bodyGp.addChild(Object.assign(new BaseButton(), { size: 20, height: 52 }));
  #tid = 0;
  #showsAwakening = false;

  override open(tid: number, tapped?: Container): void {
    super.open(tid, tapped);
    this.#tid = tid;
    // Each opening begins with the stars, whatever list was shown before.
    this.#showsAwakening = false;
    this.tip.hangAt(tapped, 'left');
    this.tap(this.switchBtn, () => {
      this.#showsAwakening = !this.#showsAwakening;
      this.refresh();
    });
  }

  override refresh(): void {
    const sword = swordModel().sword(this.#tid);
    const { icon, skillname: name, skilllv } = SwordConfig.getSkillData(sword) ?? {};
    const state = SwordConfig.getSkillState(sword.tid, sword.w);
    // Swords below the quality that awakening asks for get no button, and as the flag starts false
    // they stay on the stars.
    setShown(this.switchBtn, sword.quality >= SwordConfig.getInitNumber('rouseQuality'));
    // The caption comes from the list on show but names the way to the other one.
    this.switchBtn.textId = (this.#showsAwakening ? AWAKENING : STARS).toOther;
    if (this.#showsAwakening)
      this.showSkill(
        { icon, name, level: trRich(AWAKENING.level, state, '') },
        awakeningLines(sword.tid, state, name),
      );
    else this.showSkill({ icon, name, level: trRich(STARS.level, skilllv) }, starLines(sword));
  }
}

function starLines({ tid, star }: SwordVo): SkillLine[] {
  // Keeps the held star and those above it. At 3 stars the rows of 1 and 2 drop out, 3 gets the
  // held title and 4 and up the one for stars ahead.
  const rows = SwordConfig.skill.where('swordid', tid).filter((row) => toNumber(row.star) >= star);
  return rows.map((row) => ({
    title: trRich(toNumber(row.star) === star ? STARS.held : STARS.ahead, skillTitle(row), row.star),
    des: new Rich(row.desc),
  }));
}

function awakeningLines(tid: number, held: number, name: string | undefined): SkillLine[] {
  // One row may give one line or none, hence `flatMap`.
  return SwordConfig.skillRouse.where('swordid', tid).flatMap(({ skillstate, desc }) => {
    const state = toNumber(skillstate);
    const title = trRich(
      state === held ? AWAKENING.held : AWAKENING.ahead,
      name,
      state,
      SwordConfig.getRouseLvAct(tid, state),
    );
    // With state 2 held, the row of state 1 gives nothing, 2 is titled as held and 3 as ahead. The
    // held state itself must pass, so the test is less than and not less or equal.
    return state < held ? [] : [{ title, des: new Rich(desc) }];
  });
}
