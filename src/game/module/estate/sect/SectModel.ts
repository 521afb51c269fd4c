import { App } from '@/framework/App';
import { accAdd } from '@/framework/helpers/decimals';
import { type ItemPair, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { type MergeOptions, merge } from '@/framework/module/merge';
import { Rule } from '@/framework/module/Rule';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { HasBuyType } from '@/game/module/welfare/cards/WelfareConst';
import { SectsConfig } from './SectsConfig';
import { SectsTimeVo } from './SectsTimeVo';

/** What all members of a sect share: the player who leads it, if one does. */
export interface SectsComVo {
  boss?: number;
  /** His name, gender, face and path. */
  bn?: string;
  ge?: number;
  bcs?: readonly (number | string)[];
  job?: number;
}

/** Merges into the record that is held; 0, an empty text or an empty record clears it. */
const record = (make: () => object) =>
  new Rule({
    take: (held, value) => (value && Object.keys(value).length ? merge(held ?? make(), value) : undefined),
  });
const timed = record(() => new SectsTimeVo());

/** The player's career in a sect. */
export class SectModel extends BaseModel {
  static override readonly rules = { nv: timed, bv: timed, task: timed, scv: record(() => ({})) };

  /** The sect; 0 without one. */
  lid = 0;
  /** The job, one of `SectJobType`. */
  pos = 0;
  /** How often each of the goods was exchanged. */
  sps: readonly ItemPair[] = [];
  sn = 0;
  cbn = 0;
  bn = 0;
  /** The normal training, that under the leader, and the task. */
  nv: SectsTimeVo | undefined;
  bv: SectsTimeVo | undefined;
  task: SectsTimeVo | undefined;
  scv: SectsComVo | undefined;
  /** Not 0 once today's salary is drawn, the normal training is used, and that under the leader. */
  am = 0;
  nic = 0;
  bic = 0;
  /** The places that the player has entered. */
  reds: readonly Numeric[] = [];

  /** What soul treasures add to the rewards of tasks. */
  get sa(): number {
    return App.ControllerManager.getControllerModel(ControllerConst.LingBao).sa;
  }

  /** The bonus on the rewards of tasks. */
  get taskBonus(): number {
    return accAdd(toNumber(SectsConfig.position.get(this.pos)?.add), this.sa);
  }

  /** A load tells the whole career: what it doesn't name is over. */
  override updateData(body: object, options?: MergeOptions): void {
    if (options?.replace) Object.assign(this, new SectModel());
    super.updateData(body, options);
  }

  sectsComPush(scv: object): void {
    this.updateData({ scv });
  }

  getSectName(): string | null {
    return this.lid ? SectsConfig.getSectName(this.lid) : null;
  }

  getExchangeNum(goodsId: Numeric): number {
    return this.sps.find(({ k }) => Number(k) === Number(goodsId))?.v ?? 0;
  }

  getIsPosEnough(job: Numeric): boolean {
    return SectsConfig.getDiffInSectJob(this.pos, Number(job)) >= 0;
  }

  addEnterRecord(key: Numeric): void {
    if (this.getBuildRed(key)) this.reds = [...this.reds, key];
  }

  getBuildRed(key: Numeric): boolean {
    return !this.reds.includes(key);
  }

  getNicRed(): boolean {
    if (this.nic || (this.nv?.getCd() ?? 0) > 1) return false;
    return (
      this.getIsPosEnough(SectsConfig.getInitNumber('openPos')) ||
      WelfareConfig.getBuyCardType() !== HasBuyType.NO
    );
  }

  getAllRed(): boolean {
    return Boolean(this.lid) && (this.getNicRed() || !this.am);
  }
}
