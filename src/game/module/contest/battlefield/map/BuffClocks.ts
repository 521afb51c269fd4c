import type { Figures } from '@/common/warmap/Figures';
import { Countdown } from '@/framework/module/Countdown';
import { BattlefieldPorpType } from '../BattlefieldConst';
import type { BattlefieldPlayer, BuffTime } from '../battlefieldRecords';
import type { BattlefieldPlayerPanel } from './BattlefieldPlayerPanel';

const { invincible, hide, attack, defense, shield, speed } = BattlefieldPorpType;

/** The time of a player's record behind each kind of buff. */
const TIMES = new Map<number, BuffTime>([
  [invincible, 'nacd'],
  [hide, 'icd'],
  [attack, 'acd'],
  [defense, 'dcd'],
  [shield, 'scd'],
  [speed, 'spcd'],
]);

/** Milliseconds for which hiding outlasts its time. */
const HIDING_GRACE = 1000;

/** The milliseconds left of a player's buff. A shield that is used up has none. */
export function buffTime(player: BattlefieldPlayer | undefined, kind: number): number {
  const key = TIMES.get(kind);
  return key && (kind !== shield || player?.s) ? (player?.[key]?.left() ?? 0) : 0;
}

export const isInvincible = (player: BattlefieldPlayer | undefined) => buffTime(player, invincible) > 0;

/** Keeps each buff on its figure for as long as it runs. */
export class BuffClocks {
  readonly #buffMap = new Map<number, Map<number, Countdown>>();

  constructor(private readonly players: Figures<BattlefieldPlayerPanel>) {}

  /** A player's running buffs by kind. */
  of(aid: number): ReadonlyMap<number, Countdown> {
    return this.#buffMap.get(aid) ?? new Map();
  }

  /** Takes a player's buffs anew from his record. */
  read({ vo, buffs }: BattlefieldPlayerPanel): void {
    const running = new Map<number, Countdown>();
    this.#buffMap.set(vo.aid, running);
    for (const kind of TIMES.keys()) {
      const left = buffTime(vo, kind);
      if (left > 0) {
        running.set(kind, new Countdown(left + (kind === hide ? HIDING_GRACE : 0), 'ms'));
        buffs.addKind(kind);
      } else buffs.removeKind(kind);
    }
  }

  /** Ends those that have run out. */
  tick(): void {
    for (const [aid, running] of this.#buffMap) {
      for (const [kind, time] of running) {
        if (time.left()) continue;
        running.delete(kind);
        this.players.get(aid)?.buffs.removeKind(kind);
      }
    }
  }

  forget(aid: number): void {
    this.#buffMap.delete(aid);
  }

  clear(): void {
    this.#buffMap.clear();
  }
}
