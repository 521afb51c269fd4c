import { AvatarUtil } from '@/common/AvatarUtil';
import type { LogRecord } from '@/common/log/LogScroller';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import type { Contestant } from '@/game/module/contest/shared/Contestant';
import { isGroupStage } from './positions';
import { WjbzBracket } from './WjbzBracket';
import { WjbzConfig } from './WjbzConfig';
import {
  type FightLine,
  type Seat,
  ThirtytwoPosState,
  TimerState,
  type WjbzBody,
  WjbzStage,
} from './WjbzConst';

const NOT_OPEN = 3336;
const SEATS = 32;
/** Seconds for which a seat shows its fight before its new holder. */
const CHALLENGING = 3;
const COPIED = [
  'winner',
  's',
  'myrec',
  'pubrec',
  'win',
  'wnum',
  'wtotal',
  'pool',
  'records',
  'servers',
  'wrec',
  'fightCd',
  'start',
  'remain',
];

/** What the server has said of the tournament. */
export class WjbzModel extends BaseModel {
  /** One of `WjbzStage`, or a round between them. */
  s: number = WjbzStage.none;
  /** The champion, with the number of tournaments that he has won in a row. */
  winner: (Contestant & { win?: number }) | undefined = undefined;
  /** Missing until the tournament is loaded or begins. */
  bracket: WjbzBracket | undefined = undefined;
  /** Whether the bracket is there and no news of it was missed. */
  isCurrent = false;
  /** The seats by their number. */
  ThirtytwoVo = new Map<number, Seat>();
  /** The times until it starts, until it ends, and until the player may fight again. */
  start = new Countdown();
  remain = new Countdown();
  fightCd = new Countdown();
  /** Fights for seats, the player's and those of others; fights of the bracket; worships; cheers. */
  myrec: readonly FightLine[] = [];
  pubrec: readonly FightLine[] = [];
  records: readonly FightLine[] = [];
  wrec: readonly LogRecord[] = [];
  cheerRecords: readonly LogRecord[] = [];
  /** The player's wins and worships, and the worships of all. */
  win = 0;
  wnum = 0;
  wtotal = 0;
  pool = 0;
  servers: readonly string[] = [];
  /** How many bodies have said that it is closed. The first comes unasked. */
  #popNum = 0;
  /** The stages in which the player has cheered. */
  readonly #cheered = new Set<number>();
  /** When the times of each stage arrived, in seconds. */
  readonly #arrivals = new Map<number, number>();

  /** The connection was lost: news may be missing. */
  interrupt(): void {
    this.isCurrent = false;
  }

  /** A tournament begins: what was fought, cheered and worshipped belongs to the one before. */
  forgetLast(): void {
    this.win = this.wnum = this.wtotal = 0;
    this.myrec = this.pubrec = this.records = [];
    this.wrec = this.cheerRecords = [];
  }

  initData(): void {
    this.isCurrent = true;
    this.bracket = new WjbzBracket(() => this.s);
    this.ThirtytwoVo = new Map(Array.from({ length: SEATS }, (_, index) => [index + 1, settled(undefined)]));
    this.#cheered.clear();
  }

  override updateData(body: WjbzBody): void {
    const { s, ob, seats, stage, svo, addVo, addRec, vo } = body;
    super.updateData(body, { only: COPIED });
    if (s === WjbzStage.closed && this.#popNum++ > 0) toast(NOT_OPEN);
    if (ob) services.showItems(ob);
    this.setSeats(seats, false);
    for (const [aid, line] of Object.entries(addRec ?? {})) {
      const key = AvatarUtil.isMe(aid) ? 'myrec' : 'pubrec';
      this[key] = [...this[key], line];
    }
    if (vo) this.cheerRecords = [...this.cheerRecords, vo];
    if (!this.bracket) return;
    this.bracket.take(body);
    if (stage || (svo && typeof s === 'number')) this.#arrivals.set(this.s, DateUtils.getLoad(2));
    if (addVo) this.#cheered.add(this.s);
  }

  /** Gives seats to new holders, at once or after showing the fight for them. */
  setSeats(holders: WjbzBody['seats'], isFought: boolean): void {
    for (const [number, holder] of Object.entries(holders ?? {})) {
      const seat = this.ThirtytwoVo.get(Number(number));
      if (!seat) continue;
      const fought = {
        ...seat,
        pending: holder,
        leftTime: CHALLENGING,
        posState: ThirtytwoPosState.challenging,
      };
      this.ThirtytwoVo.set(Number(number), isFought ? fought : settled(holder));
    }
  }

  /** A second passes for the seats that are fought for. */
  countDown(): void {
    const fought = [...this.ThirtytwoVo].filter(([, { pending }]) => pending);
    for (const [number, seat] of fought) {
      if (seat.leftTime > 0) seat.leftTime--;
      else this.ThirtytwoVo.set(number, settled(seat.pending));
    }
    if (fought.length) this.notify();
  }

  /** Where the time of a stage stands, as one of `TimerState`, and for how many seconds more. */
  getLeftCD(tid: number): { State: number; leftCD: number } {
    const { cheerTime, fightTime, lastTime } = this.bracket?.stages[tid - 1] ?? {};
    const left = (time = 0) => DateUtils.getCD(time, this.#arrivals.get(tid) ?? 0, 2);
    const isForSeats = tid === WjbzStage.seats && Boolean(lastTime);
    if (!isForSeats && left(cheerTime) > 0) return { State: TimerState.cheering, leftCD: left(cheerTime) };
    const leftCD = left(isForSeats || typeof cheerTime === 'number' ? lastTime : fightTime);
    return { State: leftCD > 0 ? TimerState.fighting : TimerState.over, leftCD };
  }

  /** Whether the player has cheered in this stage. The places that play it stand in the record of the one before. */
  isSelfZuwei(): boolean {
    return this.#cheered.has(this.s) || Boolean(this.bracket?.stages[this.s]?.cheerAids?.length);
  }

  isWorship(): boolean {
    return this.s < 0 && this.winner !== undefined && this.wnum < WjbzConfig.getInitNumber('worshipTimes');
  }

  /** The screen that shows the current stage. */
  getSelectView(): number | undefined {
    if (this.s === WjbzStage.seats) return ViewConst.WjbzThirtytwoView;
    if (isGroupStage(this.s)) return ViewConst.WjbzSelectionGameView;
    return this.s > 0 || this.s === WjbzStage.finished ? ViewConst.WjbzChampionView : undefined;
  }
}

function settled(fashion: Contestant | undefined): Seat {
  return { fashion, posState: ThirtytwoPosState.canChallenge, leftTime: 0 };
}
