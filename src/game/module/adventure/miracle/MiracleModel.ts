/*
 * Holds the player's progress and team in `data` and the chapters' records in `hs`, and derives
 * from them what the views show, enable or mark red. Server bodies enter through `updateData`; the
 * other methods only read. Chapters up to `pid` count as passed, and the lists of open boxes and
 * merchants as well as the buff counts are drawn from those alone.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { canBuy } from '@/common/activity/offers';
import { FightBodyType } from '@/common/fight/FightReport';
import { BaseModel } from '@/framework/module/BaseModel';
import { merge } from '@/framework/module/merge';
import { tr } from '@/framework/tr';
import { ChildConfig } from '@/game/module/growth/child/ChildConfig';
import { GodConfig } from '@/game/module/growth/god/GodConfig';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';
import type {
  MiracleBody,
  MiracleChapterRecord,
  MiracleData,
  MiracleFigure,
  MiracleUnit,
  MiracleUnitRecord,
} from './MiracleConst';
import type { UnitRow } from './MiracleStateItem';
import { miracleGoods } from './miracleGoods';

const PLAYER_NAME = 10023;

/** The chapter boss trial: how far the player is, his team, and what each chapter holds. */
export class MiracleModel extends BaseModel {
  readonly data: MiracleData = {};
  hs: Record<number, MiracleChapterRecord> = {};

  get pid(): number {
    return this.data.pid ?? 0;
  }

  /**
   * `hs` replaces all records, while `uhs` lays its fields over single ones: { id: 1, bs: [4, 1] }
   * changes the buffs of chapter 1 and leaves its box and merchant as they were. `hs` goes first,
   * so that changes in the same body land on the new records. `ob` and `frst` are taken out to
   * keep them from being merged into `data`.
   */
  override updateData({ ob: _gains, frst: _report, hs, uhs, ...rest }: MiracleBody): void {
    if (hs) this.hs = Object.fromEntries(hs.map((record) => [record.id, record]));
    for (const record of uhs ?? []) this.hs[Number(record.id)] = { ...this.hs[Number(record.id)], ...record };
    merge(this.data, rest);
  }

  /** The record of a chapter, or an empty one. */
  getRecord(id: number): MiracleChapterRecord {
    return this.hs[id] ?? {};
  }

  getCanChallenge(): boolean {
    // One fighter with health is enough. A missing `hp` counts as 0, here and in `getCanRelife`,
    // since a fallen unit may come without it.
    return this.data.army?.some(({ hp = 0 }) => hp > 0) ?? false;
  }

  getCanRelife(): boolean {
    return this.data.army?.some(({ hp = 0, thp }) => hp < thp) ?? false;
  }

  /** Whether there is anything that a new start would change. */
  hasBegun(): boolean {
    return this.pid > 0 || this.getCanRelife();
  }

  getCanBoxStr(): string {
    // The ids are joined as in "1;3", the form in which the claim request sends them. With nothing
    // to claim the string is empty, which callers use as a no.
    return this.#idsOf(({ br }) => !br);
  }

  getCanMerchantStr(): string {
    return this.#idsOf(({ g, bg }) => Boolean(g) && !bg);
  }

  getShopRed(): boolean {
    return miracleGoods().some(({ dedicate, isSoldOut }) => canBuy({ price: dedicate, isSoldOut }));
  }

  getAllRed(): boolean {
    return Boolean(this.getCanBoxStr() || this.getCanMerchantStr()) || this.getShopRed();
  }

  /** How often each buff was chosen. */
  getBuffMap(): Map<number, number> {
    const counts = new Map<number, number>();
    for (const { bs, slb } of this.#passed) {
      // Without a choice the index is -1, which finds nothing in the array, so the chapter isn't
      // counted.
      const buff = bs?.[slb ?? -1];
      if (buff !== undefined) counts.set(buff, (counts.get(buff) ?? 0) + 1);
    }
    return counts;
  }

  /** A picture, the look of another player, or nothing for the player himself. */
  getStateHead({ ty, id, fvo }: MiracleUnit): string | MiracleFigure | undefined {
    if (ty === FightBodyType.avatar) return AvatarUtil.isMe(id) ? undefined : fvo;
    // Never undefined, because that result is kept for the player himself.
    return companionOf(ty, id).head ?? '';
  }

  getStateName({ ty, id, fvo }: MiracleUnit): string {
    if (ty !== FightBodyType.avatar) return companionOf(ty, id).name ?? '';
    return AvatarUtil.isMe(id) ? AvatarUtil.getName() : tr(PLAYER_NAME, fvo?.alias ?? '', fvo?.n ?? '');
  }

  /** The rows of a team by kind and id. `leader` says who its avatar is. */
  getUnitRows(
    army: readonly MiracleUnitRecord[] | undefined,
    leader: Pick<MiracleUnit, 'id' | 'fvo'>,
  ): UnitRow[] {
    // The first `map` makes a new array, so the sort leaves the order of the model's own `army`
    // alone.
    return (army ?? [])
      .map((unit) => (unit.ty === FightBodyType.avatar ? { ...unit, ...leader } : unit))
      .sort((one, other) => one.ty - other.ty || (one.id ?? 0) - (other.id ?? 0))
      .map((unit) => ({
        head: this.getStateHead(unit),
        name: this.getStateName(unit),
        allHp: unit.thp,
        nowHp: unit.hp ?? 0,
      }));
  }

  get #passed(): MiracleChapterRecord[] {
    // A record without an id becomes NaN, fails the comparison and is left out.
    return Object.values(this.hs).filter(({ id }) => Number(id) <= this.pid);
  }

  #idsOf(waits: (record: MiracleChapterRecord) => boolean): string {
    return this.#passed
      .filter(waits)
      .map(({ id }) => id)
      .join(';');
  }
}

/**
 * Children keep their picture in `icon`, pets and gods in `image`. An unknown kind or id gives
 * undefined fields, for which the callers have fallbacks.
 */
function companionOf(kind: number, id: number | undefined): { head?: string; name?: string } {
  if (kind === FightBodyType.child) {
    const child = ChildConfig.base.get(id);
    return { head: child?.icon, name: child?.name };
  }
  const row =
    kind === FightBodyType.pet
      ? PetConfig.getBaseData(id)
      : kind === FightBodyType.god
        ? GodConfig.base.get(id)
        : undefined;
  return { head: row?.image, name: row?.name };
}
