import { AvatarUtil } from '@/common/AvatarUtil';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { RequestTaking } from '@/framework/module/functionTypes';
import type { MergeOptions } from '@/framework/module/merge';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import type { WarTask } from '@/game/module/contest/shared/WarTaskView';
import { Mine } from './Mine';
import { type BattleRecord, BLOCK, type MineBody, NcwItemType, NcwState } from './NewCityWarConst';
import { NewcitywarConfig } from './NewcitywarConfig';

const TAKEN = 13903;

/** The war for mines as the server has told of it. */
export class NewCityWarModel extends BaseModel {
  /** One of `NcwState`. */
  s: number | undefined = undefined;
  /** Food and keys: held, and bought so far. */
  f = 0;
  bf = 0;
  k = 0;
  bk = 0;
  /** The extensions and the protections that are used. */
  ba = 0;
  ft = 0;
  /** The player's mine or 0, what it has yielded, and when it yields next. */
  mid = 0;
  op = 0;
  ocd = new Countdown(0, 'ms');
  /** The progress of all tasks, and those that are claimed. */
  c: number | undefined = undefined;
  g: number[] = [];
  r: BattleRecord[] = [];
  /** The servers that take part. */
  sns: string[] = [];
  /** For how long a holder's power shows, by his role id. */
  readonly sm = new Map<number, Countdown>();
  /** The held mines that the client knows of. */
  readonly m = new Map<number, Mine>();
  /** The areas of the block on show. */
  areaArr: readonly number[] = [];
  /** Kept as they come; no screen reads them. */
  t: unknown = undefined;
  sn: unknown = undefined;
  w: unknown = undefined;
  scd: unknown = undefined;
  ccd: unknown = undefined;

  get extensionsLeft(): number {
    return NewcitywarConfig.getInitNumber('extraNum') - this.ba;
  }

  get protectionsLeft(): number {
    return NewcitywarConfig.getInitNumber('protectLimit') - this.ft;
  }

  get tasks(): WarTask[] {
    return NewcitywarConfig.task.rows.map((row) => {
      const isClaimed = this.g.includes(Number(row.id));
      const isReached = this.c !== undefined && Number(row.count) <= this.c;
      return { ...row, progress: this.c ?? 0, isClaimed, isClaimable: isReached && !isClaimed };
    });
  }

  /** With `replace` the mines that were known are forgotten. */
  override updateData({ m, um, rm, sm, usm, ...state }: MineBody, { replace }: MergeOptions = {}): void {
    const isNewWar = this.s === NcwState.end && state.s === NcwState.start;
    if (isNewWar && App.ViewManager.isOpen(ViewConst.NewCityWarMainView))
      void applyFunc(ProtoType.MINE_ENTER_REQ);
    super.updateData(state);
    if (replace) this.m.clear();
    for (const record of m ?? []) this.m.set(Number(record.mid), new Mine(record));
    for (const record of um ?? []) this.#change(new Mine(record));
    for (const mineId of rm ?? []) this.#free(Number(mineId));
    if (sm) this.sm.clear();
    for (const [aid, time] of Object.entries({ ...sm, ...usm })) {
      this.sm.set(Number(aid), new Countdown(time, 'ms'));
    }
  }

  /** Turns to a block whose mines are about to come. Those of other blocks stay, as the player's own may be there. */
  turnTo(areas: readonly number[]): void {
    this.areaArr = areas;
    for (const mineId of areas.flatMap((area) => NewcitywarConfig.minesOf(area))) this.m.delete(mineId);
  }

  /** The areas from one on; without one, the block of the player's mine or else the first. */
  blockFrom(first?: number): number[] {
    const own = NewcitywarConfig.areaOf(this.mid) || 1;
    const start = first ?? BLOCK * Math.floor((own - 1) / BLOCK) + 1;
    return Array.from({ length: BLOCK }, (_, index) => start + index);
  }

  loadMine(
    first?: number,
    request: RequestTaking<[areas: number[]]> = ProtoType.MINE_LOAD_MINE_REQ,
  ): Promise<Answer> | null {
    return applyFunc(request, this.blockFrom(first));
  }

  /** The mines whose occupation runs out by the clock. */
  get timedMines(): Mine[] {
    return [...this.m.values()].filter(({ tcd }) => tcd.value > 0);
  }

  /** Frees the mines whose time is up. */
  dropExpired(): void {
    const expired = this.timedMines.filter(({ tcd }) => !tcd.left());
    for (const { mid } of expired) this.#free(mid);
    if (expired.length) this.notify();
  }

  /** Whether so many periods of protection would outlast the player's occupation. */
  isGreaterThanEndTime(periods: number): boolean {
    const own = [...this.m.values()].find((mine) => this.isOwn(mine));
    return (
      own !== undefined && own.tcd.left() / 1000 < periods * NewcitywarConfig.getInitNumber('protectTime')
    );
  }

  isOwn(mine: Mine | undefined): boolean {
    return AvatarUtil.isMe(mine?.aid);
  }

  /** Whether the holder is of the player's guild. */
  isAllied(mine: Mine | undefined): boolean {
    const guildId = App.ControllerManager.getControllerModel(ControllerConst.Legion).legionVo?.id;
    return Boolean(guildId) && mine?.guildId === guildId;
  }

  isOnOwnSide(mine: Mine | undefined): boolean {
    return this.isOwn(mine) || this.isAllied(mine);
  }

  /** Food or keys: how many the player holds and may hold, what one deed takes, and the terms of buying more. */
  supplyOf(kind: NcwItemType) {
    const [held, bought, capacity, limit, price, cost] =
      kind === NcwItemType.grass
        ? ([this.f, this.bf, 'food', 'maxFood', 'foodPrice', 'oucupyCost'] as const)
        : ([this.k, this.bk, 'fightTimes', 'maxFight', 'fightPrice', 'attackCost'] as const);
    return {
      ...NewcitywarConfig.getIcon(kind),
      held,
      capacity: NewcitywarConfig.getInitNumber(capacity),
      cost: NewcitywarConfig.getInitNumber(cost),
      price: toPair(NewcitywarConfig.getInitValue(price)),
      limit: NewcitywarConfig.getInitNumber(limit),
      purchasesLeft: NewcitywarConfig.getInitNumber(limit) - bought,
    };
  }

  /** Who loses his mine holds none, also where the server doesn't add that. */
  #free(mineId: number): void {
    this.m.delete(mineId);
    if (this.mid === mineId) this.mid = 0;
  }

  #change(mine: Mine): void {
    if (this.isOwn(this.m.get(mine.mid)) && !this.isOwn(mine)) {
      this.#free(mine.mid);
      const { sid, n } = mine.fv.vo;
      const contStr = trRich(TAKEN, sid, n, NewcitywarConfig.lookOf(mine.mid).n);
      // It may be the mine that he is still to see himself win.
      services.tellAfterFight(() => App.ViewManager.open(ViewConst.CommonTipNewView, { contStr }));
    }
    this.m.set(mine.mid, mine);
  }
}
