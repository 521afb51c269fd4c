import { fillGrids, type GridCell } from '@/common/bag/GridCell';
import { DataIdKind } from '@/common/config/DataIdKind';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { type BeastRecord, BeastVo } from './BeastVo';

/** How far the talent of a kind is: its level, and the steps towards the next. */
export interface TalentRecord {
  type: number;
  level: number;
  times: number;
}

interface WorkshopBody {
  beastVos?: readonly BeastRecord[];
  /** The uids of beasts that are gone. */
  rm?: readonly Numeric[];
  /** What is 0 may be left out. */
  trs?: readonly (Pick<TalentRecord, 'type'> & Partial<TalentRecord>)[];
  tacs?: readonly { cid: number; pos: number; level: number }[];
  items?: Readonly<Record<number, number>>;
}

/** The bag shows so many grids at the least. */
const GRIDS = 40;

/** The player's beasts, talents, tactics boards and beast bag. */
export class BeastModel extends BaseModel {
  readonly beasts = new Map<string, BeastVo>();
  tfVos: Record<number, Partial<TalentRecord>> = {};
  /** The levels by board and position. */
  tacs: Record<number, Record<number, number>> = {};
  items: Record<number, number> = {};

  override updateData(body: WorkshopBody, { replace }: MergeOptions = {}): void {
    if (replace) this.#forgetAllBut(body);
    for (const record of body.beastVos ?? []) {
      const beast = this.getBeastVo(record.uid) ?? new BeastVo(Number(record.tid));
      this.beasts.set(String(record.uid), beast.updateData(record));
    }
    for (const uid of body.rm ?? []) this.beasts.delete(String(uid));
    for (const record of body.trs ?? []) this.tfVos[record.type] = record;
    for (const { cid, pos, level } of body.tacs ?? []) this.tacs[cid] = { ...this.tacs[cid], [pos]: level };
    this.items = { ...this.items, ...body.items };
  }

  updateBag(list: readonly ItemVo[]): void {
    for (const { i, c } of list) this.items[i] = c;
  }

  getBeastNum(): number {
    return this.beasts.size;
  }

  /** Those in a line-up come first. */
  getBeastVos(): BeastVo[] {
    return [...this.beasts.values()].sort(
      (a, b) => Number(b.isUp) - Number(a.isUp) || b.tid - a.tid || b.level - a.level || a.sort - b.sort,
    );
  }

  getBeastVo(uid: Numeric | null | undefined): BeastVo | undefined {
    return this.beasts.get(String(uid));
  }

  /** How many beasts of a template a tactics board may use up: never upgraded, and in no line-up. */
  getSpareNum(tid: number): number {
    return [...this.beasts.values()].filter((beast) => beast.tid === tid && beast.level <= 0 && !beast.isUp)
      .length;
  }

  getTFVo(kind: number): TalentRecord {
    return { type: kind, level: 0, times: 0, ...this.tfVos[kind] };
  }

  getTacLv(boardId: number, pos: number): number {
    return this.tacs[boardId]?.[pos] ?? 0;
  }

  getItemNum(itemId: number): number {
    return this.items[itemId] ?? 0;
  }

  /** The grids of the beast bag. */
  getItemByType(): GridCell[] {
    const cells = Object.entries(this.items)
      .filter(([, num]) => num > 0)
      .map(([uid, num]) => ({
        num,
        uid,
        tid: Number(uid),
        type: DataIdKind.Beast,
        clickDetail: true,
      }));
    return fillGrids(cells, GRIDS);
  }

  /** The beasts that a load still lists stay the same objects, since screens hold them. */
  #forgetAllBut({ beastVos, trs, tacs, items }: WorkshopBody): void {
    if (beastVos) {
      const listed = new Set(beastVos.map(({ uid }) => String(uid)));
      for (const uid of this.beasts.keys()) if (!listed.has(uid)) this.beasts.delete(uid);
    }
    if (trs) this.tfVos = {};
    if (tacs) this.tacs = {};
    if (items) this.items = {};
  }
}
