import { AvatarUtil } from '@/common/AvatarUtil';
import { type Step, step } from '@/common/growth/step';
import { isAmong } from '@/framework/helpers/isAmong';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { POSITIONS, ShenhunConfig } from './ShenhunConfig';

/** The levels of the soul's positions, and the gift packs that are bought. */
export class ShenhunModel extends BaseModel {
  sls: Readonly<Record<number, number>> = {};
  buys: readonly Numeric[] = [];

  getPosLv(position: number): number {
    return this.sls[position] ?? 0;
  }

  /** At the top its cost is that of the last level. */
  stepOf(position: number): Step {
    const level = this.getPosLv(position);
    const cost = ShenhunConfig.costOf(level + 1, position);
    return step({ top: !cost, cost: cost ?? ShenhunConfig.costOf(level, position) });
  }

  isBuyById(productId: Numeric): boolean {
    return isAmong(this.buys, productId);
  }

  isAllBuy(): boolean {
    return this.buys.length >= ShenhunConfig.datas.length;
  }

  isShenhunEff(): boolean {
    if (AvatarUtil.getLv() < ShenhunConfig.getInitNumber('openLv')) return false;
    return POSITIONS.some((position) => this.stepOf(position).ready);
  }
}
