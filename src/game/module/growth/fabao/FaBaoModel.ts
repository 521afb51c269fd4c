import type { GridCell } from '@/common/bag/GridCell';
import { DataIdKind } from '@/common/config/DataIdKind';
import type { Step } from '@/common/growth/step';
import { step } from '@/common/growth/step';
import type { ItemPair, ItemVo } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import type { ResonanceRow } from './FaBaoConfig';
import { FaBaoConfig } from './FaBaoConfig';
import { FaBaoUpType } from './FaBaoConst';
import type { FabaoRecord } from './FabaoVo';
import { FabaoVo } from './FabaoVo';

/** What replies may carry. */
export interface FaBaoBody {
  /** Treasures, or a single one. */
  fvs?: readonly FabaoRecord[];
  fv?: FabaoRecord;
  /** All open fight positions, each with its treasure or 0. */
  fps?: Record<number, number>;
  /** The levels of active groups. */
  rs?: Record<number, number>;
  /** Counts of materials. */
  fi?: readonly ItemVo[];
}

/** The settings that begin with an item which has another use than casting. */
const COSTS = ['lvCost', 'fabaoUpId', 'jlCost1', 'jlCost2'];

/** The player's magic treasures, their fight positions and groups, and the bag of their materials. */
export class FaBaoModel extends BaseModel {
  #list: FabaoVo[] | undefined;
  #current = 0;
  #positions: Readonly<Record<number, number>> = {};
  #groups: Readonly<Record<number, number>> = {};
  #bag: Record<number, number> = {};

  override updateData(body: FaBaoBody, options?: MergeOptions): void {
    if (options?.replace) {
      // After a lost connection the player finds the treasures where they stood.
      this.#list = this.#list?.map(({ tid }) => new FabaoVo({ tid }));
      [this.#positions, this.#groups, this.#bag] = [{}, {}, {}];
    }
    this.updateAll(body);
  }

  updateAll({ fvs, fv, fps, rs, fi }: FaBaoBody): void {
    for (const record of fvs ?? []) this.updateFaBaoVo(record);
    if (fv) this.updateFaBaoVo(fv);
    this.#positions = fps ?? this.#positions;
    this.#groups = { ...this.#groups, ...rs };
    this.#count(fi ?? []);
  }

  updateFaBaoVo(record: FabaoRecord): void {
    this.getFaBaoVo(record.tid).update(record);
  }

  updateBag(counts: readonly ItemVo[]): void {
    this.#count(counts);
    this.notify(ProtoType.ITEM_UPDATE_PUSH);
  }

  /** Takes in the reply to a casting, and tells how much experience its treasure has gained. */
  takeCast(body: FaBaoBody): number {
    const treasure = this.getFaBaoVo(body.fv?.tid ?? 0);
    const before = treasure.castExp;
    this.updateAll(body);
    return treasure.castExp - before;
  }

  /** Makes a treasure of another player's record, as rankings bring them. */
  toFabaoVo(record: FabaoRecord): FabaoVo {
    return new FabaoVo(record);
  }

  getFabaoList(): readonly FabaoVo[] {
    this.#list ??= FaBaoConfig.base.map((_row, tid) => new FabaoVo({ tid: Number(tid) }));
    return this.#list;
  }

  getFaBaoVo(tid: number): FabaoVo {
    return this.getFabaoList().find((treasure) => treasure.tid === tid) ?? new FabaoVo({ tid });
  }

  /** The active ones first, the strongest ahead; then those with something to do. */
  sortFaBaoList(): void {
    this.#list = [...this.getFabaoList()].sort(
      (a, b) => +b.act - +a.act || b.getPower() - a.getPower() || +!a.todo - +!b.todo || a.tid - b.tid,
    );
  }

  /** The treasure that the main screen shows; 0 before there was one. */
  getCurrFabaoTid(): number {
    return this.#current;
  }

  setCurrFabaoTid(tid: number): void {
    this.#current = tid;
  }

  get current(): FabaoVo {
    return this.getFaBaoVo(this.#current);
  }

  getFaBaoMetailCount(itemId: number): number {
    return this.#bag[itemId] ?? 0;
  }

  /** The grids of the treasure bag. The item of an active part tells how many its next star takes. */
  getFaBaoMetailList(): GridCell[] {
    return this.#held.map(({ k, v }) => {
      const [star] = this.#starSteps(k);
      const mfaBaoStarInfo = star && { costNum: star.top ? -1 : (star.cost[0]?.v ?? 0) };
      return { type: DataIdKind.FABAOMETAIL, tid: k, num: v, clickDetail: true, mfaBaoStarInfo };
    });
  }

  /** What casting may use up: materials that nothing else needs, such as the items of parts with all their stars. */
  get castMaterials(): ItemPair[] {
    const costs = COSTS.map((key) => Number.parseInt(FaBaoConfig.getInitValue(key), 10));
    const isSpare = (itemId: number) =>
      this.#starSteps(itemId).filter(({ top }) => top).length >=
      FaBaoConfig.cell.where('item', itemId).length;
    return this.#held.filter(({ k }) => !costs.includes(k) && isSpare(k));
  }

  getEquipPosUnlock(position: number): boolean {
    return position in this.#positions;
  }

  getFaBaoVoByEquipPos(position: number): FabaoVo | undefined {
    const tid = this.#positions[position];
    return tid ? this.getFaBaoVo(tid) : undefined;
  }

  /** The active treasures that stand in no position. */
  get idle(): FabaoVo[] {
    const placed = Object.values(this.#positions);
    return this.getFabaoList().filter(({ tid, act }) => act && !placed.includes(tid));
  }

  getActFaBaoGroupLv(group: number): number | undefined {
    return this.#groups[group] || undefined;
  }

  membersOf(row: ResonanceRow | undefined): FabaoVo[] {
    return splitMuilt(row?.target, ',').map((tid) => this.getFaBaoVo(Number(tid)));
  }

  /** Activating a group takes two active treasures; raising it, that both have the level of its next row. */
  groupStep(group: number): Step {
    const level = this.getActFaBaoGroupLv(group) ?? 0;
    const next = FaBaoConfig.getResonanceGroupLvData(group, level + 1);
    const need = level ? toNumber(next?.suitstar) : 0;
    return step({ top: !next, affordable: this.membersOf(next).every(({ act, lv }) => act && lv >= need) });
  }

  isFaBaoGroupBtnReddot(): boolean {
    return FaBaoConfig.getResonanceGroup().some(({ group }) => this.groupStep(group).ready);
  }

  /** Whether something can be done with a part on the page of its level, or on that of its stars. */
  getIsFaBaoCellRed(treasure: FabaoVo, cellId: number, tag: FaBaoUpType): boolean {
    const part = treasure.getFabaoPartVo(cellId);
    if (!part) return treasure.cellStep(cellId).ready;
    return (tag === FaBaoUpType.star ? treasure.starStep(part) : treasure.levelStep(part)).ready;
  }

  /** Whether something can be done with a treasure on a page of the upgrade panel. */
  getIsFaBaoIconRed(treasure: FabaoVo, tag: FaBaoUpType): boolean {
    if (tag === FaBaoUpType.spirit) return treasure.getIsCanActivate() || treasure.getIsCanSpirit();
    const raised = tag === FaBaoUpType.level ? treasure.getIsCellLevelUpId() : treasure.getIsCellStarUpId();
    return (treasure.getIsCellActivateId() ?? raised) !== undefined;
  }

  getIsFaBaoEnterRed(): boolean {
    return this.getFabaoList().some(({ todo }) => todo) || this.isFaBaoGroupBtnReddot();
  }

  get #held(): ItemPair[] {
    return Object.entries(this.#bag).flatMap(([k, v]) => (v > 0 ? [{ k: Number(k), v }] : []));
  }

  #count(counts: readonly ItemVo[]): void {
    for (const { i, c } of counts) this.#bag[toNumber(i)] = toNumber(c);
  }

  /** The next stars of the active parts that are paid with an item. */
  #starSteps(itemId: number): Step[] {
    return this.getFabaoList().flatMap((treasure) =>
      treasure.fpvs
        .filter(({ pos }) => toNumber(FaBaoConfig.getCell(pos)?.item) === itemId)
        .map((part) => treasure.starStep(part)),
    );
  }
}
