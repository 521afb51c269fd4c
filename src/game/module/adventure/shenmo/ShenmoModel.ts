import { CellMap } from '@/common/map/CellMap';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { type ItemPair, type ItemVo, strArraytoItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import type { Answer } from '@/framework/module/rows';
import { Lattice } from '@/game/module/adventure/shared/Lattice';
import { ShenmoConfig } from './ShenmoConfig';
import {
  NO_CHAPTER,
  type ShenmoBody,
  type ShenmoCell,
  ShenmoMapData,
  type ShenmoMonster,
  ShenmoPhase,
  type ShenmoRun,
} from './ShenmoConst';

export const shenmoLattice = new Lattice(ShenmoMapData, 0);

/** The demon realm: the chapter, its map with the monsters, and the player's run over it. */
export class ShenmoModel extends BaseModel {
  now = 1;
  /** The map. A new one comes with the chapter. */
  vo: ShenmoRun | undefined = undefined;
  nowPos: GridPos = { x: 0, y: 0 };
  hp = 0;
  thp = 0;
  /** One of `ShenmoPhase`. */
  ps: number = ShenmoPhase.player;
  /** Rewards that wait for the boss to fall on the map. */
  ob: readonly ItemPair[] | undefined = undefined;
  buffs: readonly number[] = [];
  /** The chapters whose reward tiers were claimed. */
  claimed: readonly number[] = [];
  readonly #cells = new CellMap<ShenmoCell>();

  get mapDict(): CellMap<ShenmoCell> {
    return this.#cells;
  }

  /** Whether the tier that is shown can be claimed. */
  get canClaim(): boolean {
    const tier = this.getNowShowReward();
    return tier !== undefined && (this.now === NO_CHAPTER || this.now > tier.value);
  }

  override updateData(body: ShenmoBody, options?: MergeOptions): void {
    super.updateData(body, options);
    if (!body.vo) return;
    this.#cells.clear();
    for (const cell of body.vo.map.cells) this.#cells.set(cell, { ...cell });
  }

  isBossOver(): boolean {
    return !this.#cells.entries.some(([, { mons }]) => mons?.isBoss);
  }

  /** The player's cell and those around it. */
  getMoveLattice(): GridPos[] {
    const { x, y } = this.nowPos;
    const near = [{ x, y }, { x: x - 1, y }, { x: x + 1, y }, ...shenmoLattice.diagonalsOf(this.nowPos)];
    return near.filter((cell) => this.#cells.has(cell));
  }

  removeRepetition(x: number, y: number): boolean {
    return this.getMoveLattice().some((cell) => isSameCell(cell, { x, y }));
  }

  getData(x: number, y: number): ShenmoCell | undefined {
    return this.#cells.get({ x, y });
  }

  getPVPRes(ps: number): string {
    return ps === ShenmoPhase.monsters ? 'smd_fonts_dfhh_png' : 'smd_fonts_wfhh_png';
  }

  /** Lets the server go on while it isn't the player's turn. */
  toDoSth(): Promise<Answer> | null {
    const request =
      this.ps === ShenmoPhase.choice ? ProtoType.SHENMO_START_CHOOSE_REQ : ProtoType.SHENMO_MONSTER_MOVE_REQ;
    return applyFunc(request);
  }

  /** Takes a monster off its cell, and returns it. */
  removeMapDictMons(uid: string): ShenmoMonster | undefined {
    const [, cell] = this.#cells.entries.find(([, { mons }]) => mons?.uid === uid) ?? [];
    const monster = cell?.mons;
    if (cell) cell.mons = undefined;
    return monster;
  }

  updateMonsterPos(uid: string, pos: GridPos): void {
    const cell = this.#cells.get(pos);
    if (cell) cell.mons = this.removeMapDictMons(uid) ?? cell.mons;
  }

  /** The rewards that wait, which from now on don't. */
  takeRewards(): readonly ItemPair[] | undefined {
    const { ob } = this;
    this.ob = undefined;
    return ob;
  }

  /** Each buff with how often it was taken. */
  initBuffData(): { id: number; num: number }[] {
    return [...new Set(this.buffs)].map((id) => ({
      id,
      num: this.buffs.filter((held) => held === id).length,
    }));
  }

  /** The first tier that wasn't claimed. */
  getNowShowReward(): { value: number; items: ItemVo[] } | undefined {
    const row = ShenmoConfig.reward.rows.find(({ value }) => !this.isReceive(Number(value)));
    return row && { value: Number(row.value), items: strArraytoItemVo(row.reward) };
  }

  isReceive(value: number): boolean {
    return this.claimed.includes(value);
  }
}
