/*
 * Shows a path skill beside its next level, with the effect of each and what the next one needs.
 * The view supplies the kind and the present row; a missing row means that the skill is not yet
 * awake.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { say } from '@/common/growth/wording';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type SkillRow, TurnjobConfig, wholePercent } from './TurnjobConfig';
import type { SkillData } from './TurnjobSkillActItem';

const NONE = 9053;
const EFFECT = 10545;
/** What the next level needs, by kind. */
const NEEDS = [10540, 10541, 10542];

/** A path skill as it is, and its next level. */
export class TJSkillDetailItem extends skinned(BaseCell<SkillData>, 'TJSkillDetailItemSkin') {
  protected override dataChanged(): void {
    const { type, conf } = this.data;
    // The next level is the row whose id is one higher; with no present row, -1 asks for the first
    // level.
    const next = conf ? TurnjobConfig.skill.get(toNumber(conf.id) + 1) : TurnjobConfig.getSkillConf(type, -1);
    this.actSkillItem0.data = { type, conf };
    this.actSkillItem1.data = { type, conf: next };
    this.nextGp.visible = next !== undefined;
    this.maxLb.visible = !next;
    say(this.nowAddLb, conf ? effectOf(conf) : NONE);
    say(this.nextAddLb, next && effectOf(next));
    // Kinds count from 1 and the texts from 0, so kind 3 takes the third.
    say(this.needLvLb, next && trRich(NEEDS[type - 1] ?? 0, next.stars));
  }
}

function effectOf({ type }: SkillRow): Rich {
  // Here type is the row's text, not the kind: '1,2,0.15' names attributes 1 and 2 and gives 15%.
  const [first = 0, second = 0, ratio = 0] = type.split(',').map(Number);
  return trRich(
    EFFECT,
    AvatarConfig.getAttrNameById(first),
    `${wholePercent(ratio)}%`,
    AvatarConfig.getAttrNameById(second),
  );
}
