import { AwardState } from '@/common/activity/AwardState';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { AchievementConfig, type AchievementType } from './AchievementConfig';
import { type Achievement, type AchievementRecord, achievementOf, inOrder } from './achievements';

type Tab = (typeof AchievementType)[keyof typeof AchievementType];

export interface AchievementBody {
  achs?: readonly AchievementRecord[];
  /** When those whose reward is taken were reached, by id. */
  fids?: Readonly<Record<number, number>>;
}

export class AchievementModel extends BaseModel {
  achs: Record<number, AchievementRecord> = {};
  /** Those to claim that have been announced. */
  #known: ReadonlySet<number> = new Set();

  override updateData({ achs, fids }: AchievementBody, { replace }: MergeOptions = {}): void {
    const held = replace ? {} : { ...this.achs };
    for (const record of achs ?? []) {
      const { a, f } = held[record.i] ?? {};
      held[record.i] = { ...record, a: record.a ?? a, f: record.f ?? f };
    }
    const named = new Set(achs?.map(({ i }) => i));
    for (const [id, f] of Object.entries(fids ?? {})) {
      const i = Number(id);
      held[i] = { ...held[i], i, f, w: 1, a: !named.has(i) };
    }
    this.achs = held;
  }

  getAchievementVo(id: number): Achievement | undefined {
    const row = AchievementConfig.achieve.get(id);
    const record = this.achs[id];
    return row && record && achievementOf(row, record, cultivationYear());
  }

  /** The achievements of a tab, in the order in which they show. */
  getAchievementList(type: Tab): Achievement[] {
    const all = this.#all();
    const ofTab = all.filter(({ row }) => Number(row.type) === type);
    return inOrder(ofTab, all);
  }

  /** Those that are reached, the oldest first. */
  getFlyUpLogList(): Achievement[] {
    const reached = this.#all().filter(({ state }) => state !== AwardState.CANNOT_GET);
    return reached.sort((one, other) => one.f - other.f);
  }

  /** 1 while a reward waits. */
  isHasAwdsCanGet(): number {
    return Number(this.#toClaim().length > 0);
  }

  /** Those that can be claimed since the last time this was asked. */
  takeNews(): number[] {
    const known = this.#known;
    const now = this.#toClaim().map(({ row }) => row.id);
    this.#known = new Set(now);
    return now.filter((id) => !known.has(id));
  }

  #toClaim(): Achievement[] {
    return this.#all().filter(({ state }) => state === AwardState.CAN_GET);
  }

  #all(): Achievement[] {
    return Object.keys(this.achs).flatMap((id) => this.getAchievementVo(Number(id)) ?? []);
  }
}

/** How many years the player has cultivated; 0 while nobody counts them. */
function cultivationYear(): number {
  return App.ControllerManager.getControllerModel(ControllerConst.Cultivation)?.getCurXLYear() ?? 0;
}
