import { AvatarConfig } from '@/common/config/AvatarConfig';
import { SkinConfig } from '@/common/config/SkinConfig';
import type { Step } from '@/common/growth/step';
import { step } from '@/common/growth/step';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { addAttr } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import type { FaBaoRow } from './FaBaoConfig';
import { FaBaoConfig } from './FaBaoConfig';

/** An active part. */
export interface FabaoPart {
  /** Its cell id. */
  pos: number;
  lv: number;
  star: number;
}

/** A treasure as the server sends it, of any player. */
export interface FabaoRecord {
  tid: number;
  lv?: number;
  act?: number;
  fpvs?: readonly FabaoPart[];
  jings?: AttributeMap;
  temps?: AttributeMap;
  /**
   * Null or absent means that the update has no news of the casting.
   */
  clv?: number | null;
  cexp?: number | null;
}

/**
 * A level without a row, or with this as its price, can't be raised.
 */
const NO_FURTHER = -1;
const STARS_TOO_FEW = 724;

/** One treasure, and where the next step of each of its ways stands. */
export class FabaoVo {
  tid = 0;
  lv = 0;
  act = false;
  /** The active parts by rising cell id. */
  fpvs: readonly FabaoPart[] = [];
  /** The refined attributes, and the result of a refining that isn't saved yet. */
  jings: AttributeMap = {};
  temps: AttributeMap = {};
  /** The casting level, and the experience within it. */
  clv = 0;
  cexp = 0;

  constructor(record: FabaoRecord) {
    this.update(record);
  }

  update(record: FabaoRecord): void {
    this.tid = record.tid;
    this.lv = record.lv ?? 0;
    this.act = record.act === 1;
    // Sorts a copy, so the record keeps its order. Parts 12 and 11 become 11 and 12, and the
    // searches below thus find the lowest cell id first.
    this.fpvs = [...(record.fpvs ?? [])].sort((a, b) => a.pos - b.pos);
    this.jings = record.jings ?? {};
    this.temps = record.temps ?? {};
    // Casting alone survives an update that lacks it; the fields above fall back to 0, false or
    // empty. With `clv` 2 and `cexp` 40, an update with just `cexp` 0 gives 2 and 0.
    this.clv = record.clv ?? this.clv;
    this.cexp = record.cexp ?? this.cexp;
  }

  get base(): FaBaoRow | undefined {
    return FaBaoConfig.getBase(this.tid);
  }

  get cellIds(): number[] {
    return FaBaoConfig.getCellIdList(this.tid);
  }

  /** All the casting experience that it has got. */
  get castExp(): number {
    return this.cexp + FaBaoConfig.getFaBaoCastSumExpByTypeAndLv(this.base?.casttype, this.clv);
  }

  /** The first thing that can be done with it, as a key of `FaBaoVoShowFrameSource`; 0 for nothing. */
  get todo(): number {
    // The order of the checks is the rank of the hints. While the treasure is inactive, a single
    // part that can be activated is enough for 1.
    if (!this.act && (this.getIsCanActivate() || this.getIsCellActivateId() !== undefined)) return 1;
    if (this.getIsCanSpirit()) return 2;
    if (this.getIsCellStarUpId() !== undefined) return 3;
    return this.getIsCellLevelUpId() === undefined ? 0 : 4;
  }

  getFaBaoName(): string {
    return this.base?.name ?? '';
  }

  getIconBg(): string {
    return this.base?.iconbg ?? '';
  }

  getSkin() {
    return SkinConfig.getSkin(this.base?.skin ?? 0);
  }

  getFabaoPartVo(cellId: number): FabaoPart | undefined {
    return this.fpvs.find(({ pos }) => pos === cellId);
  }

  getHasTemps(): boolean {
    return Object.keys(this.temps).length > 0;
  }

  cellStep(cellId: number): Step {
    const cell = FaBaoConfig.getCell(cellId);
    // An unknown cell counts as finished, just like one whose part is active already.
    const top = !cell || this.getFabaoPartVo(cellId) !== undefined;
    return step({ top, cost: cell && { k: cell.item, v: cell.reqnum } });
  }

  levelStep({ lv }: FabaoPart): Step {
    const v = toNumber(FaBaoConfig.getFabaoLv(lv)?.num ?? NO_FURTHER);
    const top = v === NO_FURTHER || FaBaoConfig.getIsFabaoCellLvMax(lv);
    return step({ top, cost: { k: FaBaoConfig.getInitNumber('lvCost'), v } });
  }

  starStep({ pos, star }: FabaoPart): Step {
    const { item = 0, startype } = FaBaoConfig.getCell(pos) ?? {};
    // The price is that of the star to be gained: a part with 2 stars looks up star 3.
    const cost = { k: item, v: FaBaoConfig.getStarUpCost(startype, star + 1) };
    return step({ top: FaBaoConfig.getIsStarMax(startype, star), cost });
  }

  activeStep(): Step {
    // Compares counts, not ids: with four cells, three active parts still block the activation.
    return step({ top: this.act, blocked: this.fpvs.length < this.cellIds.length });
  }

  spiritStep(): Step {
    // A missing row for the next level means the top. An inactive treasure is blocked without a
    // reason, one with too few stars with the text id 724.
    const next = FaBaoConfig.getUpgrade(this.lv + 1);
    return step({
      top: !next,
      cost: next && { k: FaBaoConfig.getInitNumber('fabaoUpId'), v: next.num },
      blocked: !this.act || (!this.getIsStarEnough(next?.needstar ?? 0) && STARS_TOO_FEW),
    });
  }

  getIsCanActivate(): boolean {
    return this.activeStep().ready;
  }

  getIsStarEnough(need: number): boolean {
    // One weak part is enough to fail. Without any parts the answer is true.
    return this.fpvs.every(({ star }) => star >= need);
  }

  getIsCanSpirit(): boolean {
    return this.spiritStep().ready;
  }

  getIsCellStarUpId(): number | undefined {
    return this.fpvs.find((part) => this.starStep(part).ready)?.pos;
  }

  getIsCellLevelUpId(): number | undefined {
    return this.fpvs.find((part) => this.levelStep(part).ready)?.pos;
  }

  getIsCellActivateId(): number | undefined {
    return this.cellIds.find((cellId) => this.cellStep(cellId).ready);
  }

  getPower(): number {
    if (!this.act) return 0;
    const { lv, base } = this;
    const sum = addAttr({}, base?.attr);
    // Parts whose cell doesn't belong to this treasure add nothing.
    for (const part of this.fpvs.filter(({ pos }) => this.cellIds.includes(pos))) {
      addAttr(sum, FaBaoConfig.getFabaoCellActList(part.pos, lv));
      addAttr(sum, FaBaoConfig.getFabaoCellStarList(part.pos, part.star, lv));
      addAttr(sum, FaBaoConfig.getFabaoCellUpList(part.lv, lv));
    }
    // Growth counts the levels above the first: level 3 passes 2, while levels 0 and 1 both pass
    // 0.
    return AvatarConfig.getPowerByAttrs(addAttr(sum, base?.attrgrow, Math.max(0, lv - 1)));
  }

  getRefPower(): number {
    return this.act ? AvatarConfig.getPowerByAttrs(FaBaoConfig.raised(this.jings, this.lv)) : 0;
  }
}
