/*
 * Holds the records of the row that was looked into and turns them into what the detail screens
 * show. The records are kept raw; the getters convert them at each call through the models of the
 * growth modules and cache nothing, so a screen that refreshes after new data gets new results.
 * Sums and sorting are done here too, on new arrays, so the stored records keep their order.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { App } from '@/framework/App';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import type { ChildRecord } from '@/game/module/growth/child/ChildConst';
import type { CircleRecord } from '@/game/module/growth/circle/CircleModel';
import type { FabaoRecord, FabaoVo } from '@/game/module/growth/fabao/FabaoVo';
import type { GodRecord } from '@/game/module/growth/god/GodModel';
import type { MethodRecord } from '@/game/module/growth/gong/GongVo';
import { MethodConfig } from '@/game/module/growth/gong/MethodConfig';
import type { LingBaoRecord, LingBaoVo } from '@/game/module/growth/lingbao/LingBaoVo';
import type { PetRecord } from '@/game/module/growth/pet/PetVo';
import type { SwordRecord } from '@/game/module/growth/sword/SwordModel';
import type { HallRow, RankedRole } from './boards';

/**
 * Stands in tp for no board, before the first details and after clearRankInfo.
 */
const NONE = -1;

/** What the methods of one type give together, and what that turns into. */
export interface MethodSum {
  type: number;
  baseName: string;
  uiName: string;
  totalValue: number;
  /**
   * The total times the rate of its type, rounded down.
   */
  convertValue: number;
}

/** The details of the row that was looked into last. Each stays until a reply brings another. */
export class RankSummaryModel extends BaseModel {
  /** The board, one of `RankIds`. */
  tp = NONE;
  /** How many rows fit on a page of the hall. */
  size = 7;
  lookInfo: HallRow | undefined = undefined;
  act: RankedRole | undefined = undefined;
  pet: PetRecord | undefined = undefined;
  cvo: (ChildRecord & { sc?: number; ch: { sc?: number } }) | undefined = undefined;
  sts: readonly LingBaoRecord[] = [];
  svo: readonly SwordRecord[] = [];
  clvo: CircleRecord | undefined = undefined;
  gvo: GodRecord | undefined = undefined;
  methods: readonly MethodRecord[] = [];
  fvs: readonly FabaoRecord[] = [];

  /**
   * Resets the role, the pet, lookInfo and the board. The lists and cvo, clvo and gvo keep their
   * old values, so their being filled doesn't prove that the last request succeeded.
   */
  clearRankInfo(): void {
    this.pet = this.act = this.lookInfo = undefined;
    this.tp = NONE;
  }

  /** The soul treasures, the strongest first. */
  getLingBaoRankVo(): LingBaoVo[] {
    const model = App.ControllerManager.getControllerModel(ControllerConst.LingBao);
    const treasures = this.sts.map((record) => model.toShownVo(record));
    // Treasures of equal sc are ordered by qua, then star, then tid.
    return sortList(treasures, ['sc', 'qua', 'star', 'tid'], true);
  }

  /** The magic treasures, the strongest first. */
  getFaBaoInfo(): { vo: FabaoVo; xianLi: number }[] {
    const model = App.ControllerManager.getControllerModel(ControllerConst.FaBao);
    // The power is worked out once per treasure before the sorting, and equal powers fall back to
    // the lower tid, which keeps the order the same from call to call.
    return this.fvs
      .map((record) => model.toFabaoVo(record))
      .map((vo) => ({ vo, xianLi: vo.getPower() + vo.getRefPower() }))
      .sort((a, b) => b.xianLi - a.xianLi || a.vo.tid - b.vo.tid);
  }

  /** The methods by rising type. */
  getGoogFaAttr(): MethodSum[] {
    const model = App.ControllerManager.getControllerModel(ControllerConst.Gong);
    const totals: Record<number, number> = {};
    for (const { id, attr = 0 } of this.methods) {
      const type = toNumber(MethodConfig.getBaseGongDataById(id)?.type);
      // A method whose type can't be found is left out. The ids 211, 111 and 112 with 7 each give
      // 7 for type 2 and 14 for type 1.
      if (type) totals[type] = accAdd(totals[type] ?? 0, attr);
    }
    // Object.entries lists whole-number keys in rising order however they were added, so no sort
    // is needed. The keys come back as strings and are made numbers again.
    return Object.entries(totals).map(([key, totalValue]) => {
      const type = Number(key);
      // The value is the rate of conversion: a total of 7 at a rate of 0.5 gives 3.5 and is shown
      // as 3.
      const { cvId, value } = model.getGongConvertAttr(type);
      return {
        type,
        baseName: AvatarConfig.getAttrNameById(MethodConfig.gongAtrrId[type] ?? 0),
        uiName: AvatarConfig.getAttrInfoById(cvId)?.uiname ?? '',
        totalValue,
        convertValue: Math.floor(accMul(totalValue, value)),
      };
    });
  }
}
