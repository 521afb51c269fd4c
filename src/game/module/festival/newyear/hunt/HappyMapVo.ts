import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { type Numeric, toPair } from '@/framework/helpers/rewards';
import { type GoalRow, NewyearConfig } from '../NewyearConfig';

export interface Monster {
  uid: Numeric;
  tid: Numeric;
  pos: GridPos;
  /** Which of its lines it says. */
  talk: Numeric;
}

export interface MapRecord extends Pick<HappyMapVo, 'my' | 'exit' | 'have' | 'kn' | 'hp' | 'thp'> {
  mons?: readonly Monster[];
}

/** A hunt. A monster stays until a move takes it away, also when later records don't list it. */
export class HappyMapVo {
  readonly mons = new Map<string, Monster>();
  /** How many monsters the last record listed. */
  num = 0;
  my: GridPos = { x: 1, y: 1 };
  exit: GridPos | undefined;
  /** Whether the player's shield is up. */
  have: number | boolean = false;
  /** The kills of this hunt. */
  kn = 0;
  hp = 0;
  thp = 0;

  updateData({ mons, my, exit, have, kn, hp, thp }: MapRecord): this {
    for (const monster of mons ?? []) this.mons.set(String(monster.uid), monster);
    return Object.assign(this, { num: mons?.length ?? 0, my, exit, have, kn, hp, thp });
  }

  /** Of two on one cell, that with the lower id. */
  getNpcData(cell: GridPos): Monster | undefined {
    const there = [...this.mons.values()].filter(({ pos }) => isSameCell(pos, cell));
    return there.sort((one, other) => Number(one.uid) - Number(other.uid) || 0)[0];
  }

  /** Takes a monster off the map, and returns it if it was there. */
  deleteMonsData(uid: Numeric): Monster | undefined {
    const monster = this.mons.get(String(uid));
    this.mons.delete(String(uid));
    return monster;
  }

  isShowExit(): boolean {
    return this.num <= 0;
  }

  /** The goal whose range holds the kills, else the first above them, else the last. */
  getKillConf(): GoalRow | undefined {
    const { rows } = NewyearConfig.goal;
    const isAhead = ({ num }: GoalRow) => {
      const { k: from, v: to } = toPair(num, ',');
      return this.kn < from || this.kn < to;
    };
    return rows.find(isAhead) ?? rows.at(-1);
  }
}
