import { type ItemPair, toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { ChanceConfig, type ChanceRow } from './ChanceConfig';
import { ChanceId } from './ChanceConst';

/** An open encounter. */
export interface ChanceVo {
  id: number;
  /** Whom the player meets. */
  nid: number;
  type: number;
  row: ChanceRow;
  /** Until when a paid offer stands. None where it waits for ever. */
  cd: Countdown | undefined;
}

export interface MissionVo {
  id: number;
  /** Progress. */
  p?: number;
  /** 1: finished. */
  f?: number;
  /** 0: not claimed yet. */
  g?: number;
}

export interface ChanceBody {
  cvs?: readonly { id: number; nid: number; cd?: number }[];
  mvos?: readonly MissionVo[];
  /** One of `playAnswer`. */
  play?: number;
  ob?: readonly ItemPair[];
}

/** The open encounters, their missions, and what was answered during this visit of the screen. */
export class ChanceModel extends BaseModel {
  cvs: readonly ChanceVo[] = [];
  mvos: Record<number, MissionVo> = {};
  /** By encounter: the server's judgement of a game, else the number of the answer. */
  answer: Record<number, number> = {};
  /** By encounter: the first item that the answer brought. */
  reward: Record<number, ItemPair | undefined> = {};

  /** An encounter that the tables don't know can't be shown, and is left out. */
  initData({ cvs, mvos }: ChanceBody, isLoad = false): void {
    if (isLoad) this.mvos = {};
    for (const mission of mvos ?? []) this.mvos[mission.id] = mission;
    if (!cvs) return;
    const before = this.cvs;
    const open = cvs.flatMap(({ id, nid, cd = 0 }): ChanceVo[] => {
      const row = ChanceConfig.getBaseConf(id);
      const type = toNumber(row?.type);
      const limit = type === ChanceId.PAID && cd > 0 ? new Countdown(cd, 'ms') : undefined;
      return row ? [{ id, nid, type, row, cd: limit }] : [];
    });
    // For the server an answered encounter is over, but its outcome is read until the screen closes.
    before.forEach((chance, place) => {
      if (this.answer[chance.id] && !open.some(({ id }) => id === chance.id)) open.splice(place, 0, chance);
    });
    this.cvs = open;
  }

  book(id: number, key: number, body: ChanceBody): void {
    this.answer[id] = body.play || key;
    if (body.ob) this.reward[id] = body.ob[0];
    this.initData(body);
  }

  /** Guides first, those that can be claimed ahead; the others by their kind. */
  sort(): void {
    const guides = this.cvs.filter(({ type }) => type === ChanceId.GUIDE);
    const others = this.cvs.filter(({ type }) => type !== ChanceId.GUIDE);
    this.cvs = [
      ...guides.sort((a, b) => this.#urgency(a) - this.#urgency(b) || a.id - b.id),
      ...others.sort((a, b) => a.type - b.type),
    ];
  }

  getMissionVo({ row }: ChanceVo): MissionVo | undefined {
    return this.mvos[toNumber(row.missionid)];
  }

  isReached({ id, p = 0 }: MissionVo): boolean {
    return p >= toNumber(ChanceConfig.getMission(id)?.count);
  }

  canClaim({ f, g }: MissionVo): boolean {
    return f === 1 && !g;
  }

  /** Something can be answered or claimed. An unfinished mission has the player do something elsewhere first. */
  isRed(): boolean {
    return this.cvs.some((chance) => {
      const mission = this.getMissionVo(chance);
      return !mission || this.canClaim(mission);
    });
  }

  /** Offers whose time is over leave. */
  deleteEnded(): void {
    this.cvs = this.cvs.filter(({ id, cd }) => this.answer[id] || !cd?.hasRunOut());
    this.notify();
  }

  /** The visit is over: what was answered leaves the list. */
  deleteChances(): void {
    for (const id of Object.keys(this.answer)) {
      const first = this.cvs.find((chance) => chance.id === Number(id));
      this.cvs = this.cvs.filter((chance) => chance !== first);
    }
    this.answer = {};
    this.reward = {};
    this.notify();
  }

  #urgency(chance: ChanceVo): number {
    const mission = this.getMissionVo(chance);
    if (!mission || this.answer[chance.id]) return 0;
    return this.isReached(mission) ? -1 : 1;
  }
}
