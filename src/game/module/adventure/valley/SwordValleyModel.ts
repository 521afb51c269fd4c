import { type Stock, stockOf } from '@/common/activity/offers';
import { accAdd } from '@/framework/helpers/decimals';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { append, set, setById } from '@/framework/module/rules';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { SwordValleyConfig } from './SwordValleyConfig';
import { CellState, WEATHER_UPDATE } from './SwordValleyConst';

export interface ValleyCell {
  /** The number of its site. */
  id: number;
  /** One of `CellKind`, and one of `CellState`. */
  t: number;
  s: number;
  /** The number of a pickup; the id of an event. */
  iId?: Numeric;
  oId?: Numeric;
  /** Of a casting: the holes lit, the free and the paid casts used. */
  fc?: number;
  fft?: number;
  fpt?: number;
}

/** An attribute, and by which share it is raised or lowered. */
export interface ValleyBuff {
  k: number;
  v: number;
}

const numberOrNone = set.orNull.as((value: Numeric | null) => Number(value));
const listOrNone = set.orNull.as((value: readonly unknown[] | null) => value ?? []);
const idsOrNone = set.orNull.as((value: readonly Numeric[] | null) => (value ?? []).map(Number));
const mapOrNone = set.orNull.as((value: object | null) => value ?? {});

/** The run in progress, and what outlives runs: passed chapters, entries, the storage bag and the shop. */
export class SwordValleyModel extends BaseModel {
  static override readonly rules = {
    lid: numberOrNone,
    kn: numberOrNone,
    m: set.orNull,
    bs: set.orNull,
    kb: idsOrNone,
    ps: idsOrNone,
    sn: idsOrNone,
    b: listOrNone,
    s: mapOrNone,
    se: mapOrNone,
    ab: append().into('b'),
    um: setById().into('m'),
  };

  /** The chapter of the run; 0 without one. */
  lid = 0;
  /** Its cells by id, the bosses killed, the keys held, the buffs gathered and the weather. */
  m: Readonly<Record<number, ValleyCell>> | null = null;
  kb: readonly number[] = [];
  kn = 0;
  bs: { ats?: readonly { k: number; v?: number }[] } | null = null;
  w: Numeric = 0;
  /** The hands of the last guess: `v` on the left, `k` on the right. */
  gr: { k?: number; v?: number } | undefined = undefined;

  /** The storage bag. */
  b: readonly ItemPair[] = [];
  /** The chapters passed, and the free and paid entries used. */
  ps: readonly number[] = [];
  ft = 0;
  pt = 0;

  /** The shop: limits and purchases by offer, the new offers, and how long it stays. */
  s: Readonly<Record<number, number>> = {};
  se: Readonly<Record<number, number>> = {};
  sn: readonly number[] = [];
  cd = new Countdown(0, 'ms');

  get isInRun(): boolean {
    return Boolean(this.lid && this.m);
  }

  get cells(): ValleyCell[] {
    return Object.values(this.m ?? {});
  }

  get buffs(): readonly ValleyBuff[] {
    return (this.bs?.ats ?? []).map(({ k, v = 0 }) => ({ k, v }));
  }

  get freeEntriesLeft(): number {
    return Math.max(0, this.getFreeTimes() - this.ft);
  }

  /** What the next paid entry costs. */
  get entryCost(): ItemPair {
    return {
      k: SwordValleyConfig.getInitNumber('extraItem'),
      v: SwordValleyConfig.getExtraCost(this.pt + 1),
    };
  }

  /** Key by key, since the screens hear of a weather before the keys that follow it are taken. */
  override updateData(body: object): void {
    for (const [key, value] of Object.entries(body)) {
      if (key === 'gb') this.#gain(value);
      else super.updateData({ [key]: value });
      if (key === 'w') this.notify(WEATHER_UPDATE);
    }
  }

  clearRun(): void {
    this.updateData({ lid: 0, kb: [], m: {}, kn: 0, bs: { ats: [] } });
  }

  judgeDifficultyOpen(difficulty: number): boolean {
    const first = Math.min(...SwordValleyConfig.getChapterIdsByDifficulty(difficulty));
    const lastBelow = Math.max(...SwordValleyConfig.getChapterIdsByDifficulty(difficulty - 1));
    return difficulty === 1 || this.ps.includes(first) || this.ps.includes(lastBelow);
  }

  /** The chapter after the highest passed one of a difficulty, as far as it has one. */
  getStartChapter(difficulty: number): number {
    const chapters = SwordValleyConfig.getChapterIdsByDifficulty(difficulty);
    const passed = chapters.filter((id) => this.ps.includes(id));
    return passed.length ? Math.min(Math.max(...passed) + 1, Math.max(...chapters)) : Math.min(...chapters);
  }

  isReachable(chapterId: number, difficulty: number): boolean {
    const isPassed = SwordValleyConfig.difficultyOf(chapterId) === difficulty && this.ps.includes(chapterId);
    return isPassed || chapterId === this.getStartChapter(difficulty);
  }

  /** The middle boss opens when its keepers are dead and every cell is used up. */
  judgeOpenMidBoss(): boolean {
    return (
      SwordValleyConfig.getMiddleBoss(this.lid) !== undefined &&
      SwordValleyConfig.getKeepers(this.lid).every((id) => this.kb.includes(id)) &&
      this.cells.every(({ s }) => s === CellState.used)
    );
  }

  getShopStock(shopId: Numeric): Stock {
    return stockOf({ limit: this.s[Number(shopId)] ?? 0 }, this.getShopExchangeNum(shopId));
  }

  getShopExchangeNum(shopId: Numeric): number {
    return this.se[Number(shopId)] ?? 0;
  }

  /** A running month card adds free entries. */
  getFreeTimes(): number {
    const more = WelfareConfig.isBuyMonthCard() ? WelfareConfig.getInitNumber('swordvalleyFree') : 0;
    return SwordValleyConfig.getInitNumber('freeTimes') + more;
  }

  #gain(buff: ValleyBuff | null): void {
    if (!buff) return;
    const { buffs } = this;
    const raised = buffs.map(({ k, v }) => ({ k, v: k === buff.k ? accAdd(v, buff.v) : v }));
    this.bs = { ats: buffs.some(({ k }) => k === buff.k) ? raised : [...buffs, buff] };
  }
}
