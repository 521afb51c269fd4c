import { fillGrids, type GridCell } from '@/common/bag/GridCell';
import { DataIdKind } from '@/common/config/DataIdKind';
import { SettingIds } from '@/common/config/SettingIds';
import { ItemUtils } from '@/common/ItemUtils';
import { type ItemVo, type Numeric, toNumber, toPairList } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { services } from '@/framework/services';
import { MuLongConfig } from './MuLongConfig';
import { TimeType } from './MuLongConst';

const GRIDS = 45;

/** What the server has said of the herd, and the things that it has yielded. */
export class MuLongModel extends BaseModel {
  /** The times of the herd that is out, which every message brings: without them none is. */
  vos: { ccd: Countdown; pcd: Countdown } | undefined;
  num = 0;
  bh = 0;
  day = 0;
  /** The herding bag by item, and the exchanges by goods. */
  ds: Readonly<Record<number, number>> = {};
  ss: Readonly<Record<number, number>> = {};

  /** A body without a herd says that none is out. */
  override updateData({ vos, ...body }: { vos?: { ccd?: number; pcd?: number } | null }): void {
    super.updateData(body);
    this.vos = vos ? { ccd: new Countdown(vos.ccd, 'ms'), pcd: new Countdown(vos.pcd, 'ms') } : undefined;
  }

  updateBag(items: readonly ItemVo[]): void {
    const counts = { ...this.ds };
    for (const { i, c } of items) {
      if (c > 0) counts[i] = c;
      else delete counts[i];
    }
    this.ds = counts;
  }

  getMulongNum(itemId: number): number {
    return this.ds[itemId] ?? 0;
  }

  getExchangeNum(goodsId: Numeric): number {
    return this.ss[Number(goodsId)] ?? 0;
  }

  /** The whole seconds left of one of `TimeType`. */
  getMuLongCd(kind: number): number {
    return Math.floor((this.vos?.[kind === TimeType.MuLong ? 'ccd' : 'pcd'].left() ?? 0) / 1000);
  }

  getPackGridsShow(): GridCell[] {
    const held = Object.entries(this.ds).map(([tid, num]) => ({
      num,
      uid: null,
      tid: Number(tid),
      type: DataIdKind.MULONG,
      clickDetail: true,
    }));
    return fillGrids(held, GRIDS);
  }

  canExchange(): boolean {
    return MuLongConfig.exchange.rows.some(
      ({ id, dedicate, num }) =>
        toPairList(dedicate).every((cost) => ItemUtils.isItemEnough(cost)) &&
        (!toNumber(num) || this.getExchangeNum(id) < toNumber(num)),
    );
  }

  isShowExChangeEff(): boolean {
    return this.canExchange() && !services.hasSetting(SettingIds.mulong);
  }

  isAddMLBtnEff(): boolean {
    return this.getMuLongCd(TimeType.MuLong) > 0 || this.isShowExChangeEff();
  }
}
