import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { clock } from '@/engine/clock';
import { accMul } from '@/framework/helpers/decimals';
import { type ItemPair, toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { isGiven } from '@/framework/module/Rule';
import { countdown } from '@/framework/module/rules';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { PriviledgeType } from '@/game/module/welfare/cards/WelfareConst';
import { CultivationType } from './CultivationConst';

/** The keys of a body that do more than replace a field. */
export interface CultivationBody {
  year?: number;
  yearMod?: number;
  nextTime?: number;
  /** Of a breakthrough alone. */
  isSuc?: boolean;
  ob?: ItemPair[];
}

/** How long the player has cultivated, how far the body is, and the chances of the next breakthrough. */
export class CultivationModel extends BaseModel {
  static override readonly rules = { qiEndTime: countdown('ms').notZero };

  /** The whole years at the last report, and the seconds of the year begun. */
  year = 0;
  yearMod = 0;
  exp = 0;
  /** The seconds of an idle tick, and the time until the next one. */
  timeConf = 0;
  nextTime = new Countdown(0, 'ms');
  /** What is left of the cultivation that the player has begun by hand. */
  qiEndTime = new Countdown(0, 'ms');
  /** Whether the last breakthrough succeeded. */
  isSuc = false;
  /** The level of the body. */
  blv = 1;
  /** The chance of the next breakthrough without privileges; 1 is certain. */
  sucRatio = 0;
  /** The speed of cultivation. */
  ratio = 0;
  /** When `yearMod` arrived. */
  #xlTimer = clock.now();

  override updateData(body: CultivationBody, options?: MergeOptions): void {
    super.updateData(body, options);
    if (isGiven(body.yearMod)) this.#xlTimer = clock.now();
  }

  /** The years of cultivation by now. */
  getCurXLYear(): number {
    return this.year + Math.floor(this.#sinceYear() / yearLength());
  }

  /** The milliseconds until another year is complete. */
  untilNextYear(): number {
    return yearLength() - (this.#sinceYear() % yearLength());
  }

  /** The chance of the next breakthrough with what the player's cards add. The server's sums may fall a hair short. */
  getSuccessRatio(): number {
    const added = WelfareConfig.getBuffAddByType(PriviledgeType.BREAK_SUC_ADDPER);
    return Number((this.sucRatio + added).toFixed(6));
  }

  /** How many pills of a kind it takes until the tribulation is certain. */
  pillsNeeded(itemId: number): number {
    const share = toNumber(ItemConfig.getItemData(itemId)?.param);
    if (!share) return Number.POSITIVE_INFINITY;
    return Math.ceil(Number(((1 - this.getSuccessRatio()) / share).toFixed(2)));
  }

  getXiuLianRatio(): number {
    return this.ratio || 1;
  }

  /** Whether a realm level is still a matter of experience alone, without a tribulation. */
  isJq(): boolean {
    return AvatarUtil.getLv() < setting('boundaryOpen');
  }

  /** Whether cultivation runs by itself. */
  isAutoCul(): boolean {
    return setting('autoExp') <= AvatarUtil.getLv();
  }

  /** The milliseconds until the next idle experience. */
  getRemainTime(): number {
    return this.nextTime.left();
  }

  /** The seconds left of the cultivation begun by hand. */
  getTotalCd(): number {
    return this.qiEndTime.left() / 1000;
  }

  /** Whether the role holds the experience for the next step on a ladder. */
  canExp(type: CultivationType): boolean {
    const row = type === CultivationType.Ferry ? realmRow() : CultivationConfig.getBodyByLv(this.blv);
    return row !== undefined && toNumber(AvatarUtil.getMyInfo().exp) >= toNumber(row.reqexp);
  }

  /** The item that raises the chance of the next breakthrough. */
  get pillId(): number {
    return toNumber(realmRow()?.reqitem);
  }

  /** The experience that a failed breakthrough costs. */
  get loss(): number {
    return Math.floor(accMul(CultivationConfig.getInitNumber('lost'), toNumber(realmRow()?.reqexp)));
  }

  #sinceYear(): number {
    return this.yearMod * 1000 + clock.now() - this.#xlTimer;
  }
}

const realmRow = () => CultivationConfig.getBoundaryByLv(AvatarUtil.getLv());

/** No number where the table lacks it, so that every comparison with it fails. */
const setting = (key: string) => Number(CultivationConfig.getInitValue(key));

const yearLength = () => setting('baseTime') * 1000;
