/*
 * Shows the bonus and targets of the current tier of potential, and beside them those of the next.
 * All of it comes from one call of getPotentialData on each refresh. Only the current tier's
 * targets are marked as reached or not, by comparing each with the tempered value.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { joinRich, Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Potential } from './DemonsConfig';
import type { DemonsModel } from './DemonsModel';

const CONDITION = 10122;
const NEXT_TIER = 10123;
const BONUS = 10124;
const TARGET = 10126;
/** What wraps a target, the condition as a whole, and the title of the next tier. */
const REACHED = 10127;
const UNREACHED = 10128;
const UNMET = 10129;
const MET = 10130;
const AHEAD = 10131;

/** The tier of potential that the tempering works towards, and the one after it. */
export class DemonsPotentialView extends skinned(BaseView<DemonsModel>, 'DemonsPotentialViewSkin') {
  override refresh(): void {
    const { now, next, isComplete } = this.model.getPotentialData();
    const marked = (target: ItemPair) =>
      trRich(this.model.tempered(target.k) >= target.v ? REACHED : UNREACHED, targetText(target));
    this.now_buff.textFlow = bonusText(now);
    // MET appears only when all tiers are reached; `now` is then the last tier.
    this.now_tip.textFlow = trRich(isComplete ? MET : UNMET, trRich(CONDITION));
    this.now_attr.textFlow = joinRich(now?.target.map(marked) ?? []);
    this.next_title.textFlow = trRich(AHEAD, trRich(NEXT_TIER));
    this.next_buff.textFlow = bonusText(next);
    this.next_attr.textFlow = joinRich(next?.target.map(targetText) ?? []);
    setShown(this.nextGrp, next !== undefined);
    // The last tier has no successor even while it is still being worked on, so this tip can show
    // together with UNMET.
    setShown(this.maxTip, next === undefined);
  }
}

/**
 * These constants may stand below the class because refresh runs only after the module has been
 * evaluated.
 */
const targetText = ({ k, v }: ItemPair) => trRich(TARGET, AvatarConfig.getAttrInfoById(k)?.uiname, v);

/**
 * The bonus is a fraction: 0.05 reads as +5%, and no tier as +0%. Plain `*` would turn 0.07 into
 * 7.000000000000001.
 */
const bonusText = (tier: Potential | undefined) =>
  new Rich(`${trRich(BONUS)}${rich(`+${accMul(tier?.attr ?? 0, 100)}%`)}`);
