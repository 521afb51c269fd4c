import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import type { OfficialActModel } from './OfficialActModel';
import type { OfficialActVo } from './OfficialActVo';
import { HasBuyType, PriviledgeType } from './WelfareConst';

/** The settings that say how much of a privilege each card grants. */
const PRIVILEGES: Readonly<Record<number, { month?: string; forever: string }>> = {
  [PriviledgeType.SPIRITROOT_UPG]: { month: 'monUpg', forever: 'foreUpg' },
  [PriviledgeType.SECTPOS]: { month: 'monPos', forever: 'forePos' },
  [PriviledgeType.SALARY_ADDPER]: { month: 'monSalary', forever: 'foreSalary' },
  [PriviledgeType.BREAK_SUC_ADDPER]: { month: 'monBreak', forever: 'foreBreak' },
  [PriviledgeType.PRES_REDPER]: { month: 'monPres', forever: 'forePres' },
  [PriviledgeType.ENTERCOUNT_ADD]: { month: 'monEntr', forever: 'foreEntr' },
  [PriviledgeType.FISHCOUNT_ADD]: { month: 'monFish', forever: 'foreFish' },
  [PriviledgeType.CHANCE_ADD]: { forever: 'foreChance' },
  [PriviledgeType.MARKETENTER_ADD]: { month: 'monMarket', forever: 'foreMarket' },
  [PriviledgeType.NO_BETTLE]: { forever: 'foreSkip' },
};

/**
 * The month card and the forever card: which the player holds, and what they grant. Screens that show a privilege hear
 * `ControllerConst.OfficialAct`, and offer the cards with `ViewConst.OfficialAct`.
 */
export class WelfareConfig extends BaseConfig {
  static readonly init = new Settings('welfare_init', '未配置');

  /** The salary of one card. */
  static get salarys(): ItemPair[] {
    return toPairList(this.init.get('salary')?.value);
  }

  /** The player's cards; undefined until the server has told of them. */
  static get cards(): OfficialActVo | undefined {
    const event = ActivityUtil.getActivityModelById(ActivityIds.OFFICIAL) as OfficialActModel | undefined;
    return event?.actData && event.cards;
  }

  /** Whether a month card runs. */
  static isBuyMonthCard(): boolean {
    return this.cards?.isMonthCardRunning() ?? false;
  }

  static isBuyForeverCard(): boolean {
    return this.cards?.isBuyForeverCard() ?? false;
  }

  /** One of `HasBuyType`. */
  static getBuyCardType(): number {
    const { NO, MoodCard, Forever } = HasBuyType;
    return (this.isBuyMonthCard() ? MoodCard : NO) + (this.isBuyForeverCard() ? Forever : NO);
  }

  /** How much of a privilege of `PriviledgeType` the player's cards grant together. */
  static getBuffAddByType(type: number): number {
    const { month, forever } = PRIVILEGES[type] ?? {};
    const share = (key: string | undefined, isHeld: boolean) => (key && isHeld ? this.getInitNumber(key) : 0);
    return share(month, this.isBuyMonthCard()) + share(forever, this.isBuyForeverCard());
  }
}
