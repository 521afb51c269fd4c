import type { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { type Step, step } from './step';
import type { Wording } from './wording';

/** One level of a group of things that give a bonus together. */
export interface FetterRow {
  gid: Numeric;
  suitlv: Numeric;
  /** The ids of its members, joined by ",". */
  suitid: Numeric;
  /** The rank that every member needs for this level. */
  suitstar: Numeric;
  name: string;
  attribute: string;
}

/** What the player has of groups and members. */
interface FetterHolder {
  /** The level of an active group, for some kinds from 0; undefined for one that isn't active. */
  levelOf(gid: number): number | undefined;
  /** The grade or star of a member; undefined for one that isn't active. */
  rankOf(id: number): number | undefined;
}

/** A group as it stands for the player. */
export class Fetter {
  readonly isActive: boolean;
  /** The row of its level, or the lowest one while it isn't active. */
  readonly row: FetterRow;
  /** The row that activating or raising leads to; none at the top. */
  readonly next: FetterRow | undefined;

  constructor(
    readonly gid: number,
    rows: readonly [FetterRow, ...FetterRow[]],
    private readonly holder: FetterHolder,
  ) {
    const at = (wanted: number) => rows.find(({ suitlv }) => toNumber(suitlv) === wanted);
    const lowest = Math.min(...rows.map(({ suitlv }) => toNumber(suitlv)));
    const level = holder.levelOf(gid);
    this.isActive = level !== undefined;
    this.row = at(level ?? lowest) ?? rows[0];
    this.next = at(level === undefined ? lowest : level + 1);
  }

  get members(): number[] {
    return membersOf(this.row);
  }

  /** The members that the next level asks for; at the top its own. */
  get nextMembers(): number[] {
    return membersOf(this.next ?? this.row);
  }

  /** Who stands in the way: for activating those that aren't active, for raising those below the rank needed. */
  get lacking(): number[] {
    const need = this.isActive ? toNumber(this.next?.suitstar) : 0;
    return this.next ? this.nextMembers.filter((id) => (this.holder.rankOf(id) ?? -1) < need) : [];
  }

  get canActivate(): boolean {
    return !this.isActive && this.step().ready;
  }

  get canRaise(): boolean {
    return this.isActive && this.step().ready;
  }

  /** Activating or raising it, with what the player is told while members are lacking. */
  step(refusal: Wording | true = true): Step {
    return step({ top: !this.next, blocked: this.lacking.length > 0 && refusal });
  }
}

/** All groups of a table: the active ones first, then those that can be activated, each by rising id. */
export function fettersOf(table: Table<FetterRow>, holder: FetterHolder): Fetter[] {
  const place = (fetter: Fetter) => (fetter.isActive ? 0 : fetter.canActivate ? 1 : 2);
  return [...new Set(table.rows.map(({ gid }) => toNumber(gid)))]
    .flatMap((gid) => {
      const [first, ...others] = table.where('gid', gid);
      return first ? [new Fetter(gid, [first, ...others], holder)] : [];
    })
    .sort((a, b) => place(a) - place(b) || a.gid - b.gid);
}

function membersOf({ suitid }: FetterRow): number[] {
  return splitMuilt(String(suitid), ',').map(Number);
}
