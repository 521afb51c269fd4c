/*
 * Tracks which consumables work on a figure, tells the wearer when one begins or ends, and plays
 * at most one effect for each kind. Buffs come in by id through add, or by kind through addKind,
 * which picks the first row of that kind; both end in remove.
 */
import type { MovieClip } from '@/engine/motion/MovieClip';
import type { Group } from '@/engine/ui/Group';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BattlefieldConfig, type ConsumableRow } from '../BattlefieldConfig';
import { readSpecial } from './readSpecial';

interface Wearer {
  readonly topGp: Group;
  readonly bottomGp: Group;
  /** A buff of this kind has begun through a consumable, or has ended. */
  buffChanged(kind: number, source: ConsumableRow | undefined): void;
}

/** The consumables that work on a figure, and their effects: one for each kind. */
export class FigureBuffs {
  readonly buffList: number[] = [];
  readonly #effects = new Map<number, MovieClip | undefined>();

  constructor(private readonly wearer: Wearer) {}

  add(id: number): void {
    const row = BattlefieldConfig.consumables.get(id);
    if (!row || this.buffList.includes(id)) return;
    const kind = Number(row.type);
    this.buffList.push(id);
    this.wearer.buffChanged(kind, row);
    if (!row.special || this.#effects.has(kind)) return;
    const { name, isAbove, endsBuff, options } = readSpecial(row.special);
    // Where the effect's end also ends the buff, the clip itself calls remove; an id already taken
    // off is ignored there.
    const callBack = endsBuff ? () => this.remove(id) : undefined;
    const group = isAbove ? this.wearer.topGp : this.wearer.bottomGp;
    this.#effects.set(kind, MCUtils.getInstance().addUIEffectS(group, name, { ...options, callBack }));
  }

  addKind(kind: number): void {
    const [row] = BattlefieldConfig.ofType(kind);
    // A kind that is already worn stays as it is, so repeated readings of a player's record don't
    // add a second consumable.
    if (row && this.#idOf(kind) === undefined) this.add(Number(row.id));
  }

  remove(id: number): void {
    const index = this.buffList.indexOf(id);
    if (index < 0) return;
    const kind = BattlefieldConfig.typeOf(id);
    this.buffList.splice(index, 1);
    this.wearer.buffChanged(kind, undefined);
    MCUtils.getInstance().removeMc(this.#effects.get(kind));
    this.#effects.delete(kind);
  }

  removeKind(kind: number): void {
    const id = this.#idOf(kind);
    if (id !== undefined) this.remove(id);
  }

  clear(): void {
    // remove splices buffList, so the loop runs over a copy; over the list itself, ids 1, 2, 3
    // would leave 2 behind.
    for (const id of [...this.buffList]) this.remove(id);
  }

  #idOf(kind: number): number | undefined {
    return this.buffList.find((id) => BattlefieldConfig.typeOf(id) === kind);
  }
}
