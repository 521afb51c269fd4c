import type { FightReport } from '@/common/fight/FightReport';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { SettleTimer } from '@/common/SettleTimer';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { type MergeOptions, merge } from '@/framework/module/merge';
import { type ChapterEntry, chapterEntries } from '@/game/module/adventure/shared/chapterEntries';
import { DadvDataVo } from './DadvDataVo';
import { DadvShopVo } from './DadvShopVo';
import { DragonadvConfig } from './DragonadvConfig';
import { DragonadvConst } from './DragonadvConst';

/** A request of a sealed boss; `f` says that it is finished, with the option `opt`. */
export interface BossTask {
  uid: Numeric;
  tid: number;
  f?: boolean | number;
  opt?: number;
}

/** A boss that was met, by its event, with the supply that it waits for. */
export interface SealedBoss {
  id: number;
  rid?: number;
}

/** Times are milliseconds. */
export interface AdventureBody extends Pick<BossTask, 'f'> {
  rst?: FightReport;
  /**
   * One of `MapMoveSt`: a run that is won or left is over. In the reply to all supplies the state that says why not all
   * were given.
   */
  st?: number;
  /** The run, or what has changed of it; its `devos` come whole. */
  dvo?: object;
  /** The chapter that has opened. */
  pId?: number;
  dtvo?: { cid?: number; cd?: number };
  /** The bosses that have changed. */
  ubs?: SealedBoss[];
  /** The absorbing; its time is below 0 when none is under way. */
  stVo?: { cd: number };
  ss?: Record<number, number>;
}

const PLAIN_KEYS = ['os', 'ps', 'stars', 'ds', 'dqs', 'tvs', 'bvos', 'sn', 'sl'];

/** What the server has said of the map adventure, its sweep, its sealed bosses and its store. */
export class DragonadvModel extends BaseModel {
  /** Chapters: those that are open, those that are passed, and the best stars of each. */
  os: readonly number[] = [];
  ps: readonly number[] = [];
  stars: Readonly<Record<number, number>> = {};
  dvo: DadvDataVo | undefined;
  /** The sweep that runs, with the time of its cycle; its mode, and the types of equipment that it sells. */
  dtvo: { cid: number; cd: Countdown } | undefined;
  ds = 0;
  dqs: readonly number[] = [];
  tvs: readonly BossTask[] = [];
  bvos: readonly SealedBoss[] = [];
  /** The spirit that can be absorbed, the level of the seal, and the time of the absorbing that is under way. */
  sn = 0;
  sl = 0;
  stVo: Countdown | undefined;
  readonly dadvShopVo = new DadvShopVo();

  readonly #absorbing = new ModuleScope();
  readonly #sweep = new SettleTimer(() => applyFunc(ProtoType.DADV_SWEEPPRU_REQ), { dueAtZero: true });

  override clear(): void {
    this.#sweep.stop();
    this.#absorbing.begin();
  }

  /** A load forgets run and sweep first. */
  override updateData(body: AdventureBody, options?: MergeOptions): void {
    if (options?.replace) {
      Object.assign(this, { dvo: undefined, ds: 0, dqs: [] });
      this.endSweep();
    }
    const { st, dvo, pId, dtvo, ubs, stVo, ss } = body;
    if (st === MapMoveSt.win || st === MapMoveSt.run) this.dvo = undefined;
    else if (dvo) this.dvo = merge(this.dvo ?? new DadvDataVo(), dvo);
    super.updateData(body, { only: PLAIN_KEYS });
    if (ubs) this.bvos = this.bvos.map((old) => ubs.findLast(({ id }) => id === old.id) ?? old);
    if (ss) this.dadvShopVo.buyObj = { ...this.dadvShopVo.buyObj, ...ss };
    if (dtvo) {
      this.dtvo = merge(this.dtvo ?? { cid: 0, cd: new Countdown(0, 'ms') }, dtvo);
      this.#sweep.follow(this.dtvo.cd);
    }
    if (stVo) {
      this.stVo = stVo.cd < 0 ? undefined : new Countdown(stVo.cd, 'ms');
      this.#absorbing.begin();
      if (stVo.cd > 0) this.#absorbing.every(stVo.cd, () => this.notify(DragonadvConst.DADV_ADD_FY_EFF), 1);
    }
    if (pId && !this.os.includes(pId)) {
      this.os = [...this.os, pId];
      this.notify(DragonadvConst.DADV_OPEN_NEW_CHAPTER);
    }
  }

  endSweep(): void {
    this.dtvo = undefined;
    this.#sweep.stop();
  }

  dropTask(uid: unknown): void {
    this.tvs = this.tvs.filter((task) => task.uid !== uid);
  }

  getFYData(eventId: Numeric): SealedBoss | undefined {
    return this.bvos.find(({ id }) => id === Number(eventId));
  }

  /** The milliseconds left of the absorbing; -1 without one. */
  getFYxqCD(): number {
    return this.stVo?.left() ?? -1;
  }

  /** Whether the sealed bosses have something for the player: a task, spirit to absorb or take, a supply to give. */
  isAddFYBtnEff(): boolean {
    if (!this.bvos.length) return false;
    const left = this.getFYxqCD();
    const hasSpirit = left === 0 || (left < 0 && this.sn > 0);
    return this.tvs.length > 0 || hasSpirit || this.bvos.some(({ rid }) => rid);
  }

  getChapterStar(chapterId: number): number {
    return Math.max(this.stars[chapterId] ?? 0, this.dvo?.id === chapterId ? this.dvo.getHistoryStar() : 0);
  }

  getMapList(): ChapterEntry[] {
    const offered = DragonadvConfig.chapter.where('isopen', 1).map(({ id }) => Number(id));
    return chapterEntries(this.ps, offered, (id) => DragonadvConfig.getChapter(id)?.name).map((entry) => ({
      ...entry,
      star: this.getChapterStar(entry.id),
      starMax: DragonadvConfig.getChapterStarMax(entry.id),
    }));
  }

  isChallenge(): boolean {
    return Boolean(this.dvo || this.dtvo);
  }
}
