import { range } from '@sandbox/growth';
import type { Player } from '@sandbox/module';
import { abroad, peer, person, withPower } from '@sandbox/people';
import type { Dot, Guild, Occupant, RoleUpdate } from '@/game/module/contest/citywar/citywarRecords';

export const TROOPS = 100;
/** The revive point and the capital. */
export const CAMP = 1;
export const CAPITAL = 7;

/** A building's `mid` is its id here. */
export const buildings = (
  [
    ['仙盟大营', 1, 7, 13, 'war-tent'],
    ['落霞镇', 2, 5, 11, 'pavilion'],
    ['听涛镇', 2, 9, 11, 'village'],
    ['镇妖关', 3, 2, 8, 'city-gate'],
    ['望仙关', 3, 13, 8, 'watch-post'],
    ['玄霜城', 3, 4, 5, 'city-gate'],
    ['凌霄城', 4, 7, 9, 'pagoda'],
    ['赤炎城', 3, 10, 5, 'great-hall'],
  ] as const
).map(([name, type, x, y, icon], index) => ({ id: index + 1, name, type, x, y, icon }));

export const roads = [
  [1, 2],
  [1, 3],
  [2, 4],
  [2, 7],
  [3, 5],
  [3, 7],
  [4, 6],
  [5, 8],
  [6, 7],
  [7, 8],
] as const;

const RATIOS: Record<number, number> = { 3: 1.5, [CAPITAL]: 2 };

const guilds: Guild[] = [
  { id: 101, n: '太虚剑宗', sid: 2 },
  { id: 102, n: '碧落仙府', sid: 3 },
  { id: 1, n: '问道天宫', sid: 1 },
];

/** Where the others begin. */
const STARTS = [7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 7, 2, 2, 2, 3, 3, 4, 5, 6, 8, 1, 1];

export type Warrior = Occupant & { mid: number };

export const neighbours = (mid: number): number[] =>
  roads.flatMap(([one, other]) => (one === mid ? [other] : other === mid ? [one] : []));

/** The shortest way, with both of its ends. */
export function wayBetween(from: number, to: number): number[] | undefined {
  const ways = new Map([[from, [from]]]);
  for (const [mid, way] of ways)
    for (const next of neighbours(mid)) if (!ways.has(next)) ways.set(next, [...way, next]);
  return ways.get(to);
}

/** Who stands where in one city war. */
export class Siege {
  readonly warriors: Warrior[];
  #arrivals = STARTS.length;

  /** Without a player, for samples, nobody's power is known. */
  constructor(player?: Player) {
    const others = range(0, 60).map((index) => abroad(player ? peer(player, index) : person(4 + index)));
    this.warriors = STARTS.map((mid, index) => {
      const legionVo = guilds[index % guilds.length]!;
      const ofServer = others.filter(({ sid }) => sid === legionVo.sid);
      const vo = { ...ofServer[Math.floor(index / guilds.length)]!, alias: String(legionVo.sid) };
      return {
        vo: player ? withPower(vo, player) : vo,
        legionVo,
        mid,
        time: index,
        blood: TROOPS - (index % 5) * 20,
        puppetBlood: index % 6 === 1 ? 60 : 0,
      };
    });
  }

  /** The guild with the most occupants holds a building. */
  get dots(): Dot[] {
    return buildings.map(({ id, x, y }) => {
      const present = this.within(id).flatMap(({ legionVo }) => legionVo ?? []);
      const strength = (guild: Guild) => present.filter((other) => other.id === guild.id).length;
      const [lvo] = id === CAMP ? [] : present.toSorted((one, other) => strength(other) - strength(one));
      return { mid: id, tid: id, pos: { x, y }, ratio: RATIOS[id], lvo };
    });
  }

  within(mid: number): Warrior[] {
    return this.warriors.filter((warrior) => warrior.mid === mid);
  }

  walk(warrior: Warrior, path: number[]): RoleUpdate {
    Object.assign(warrior, { mid: path.at(-1), time: this.#arrivals++, puppetBlood: 0 });
    return { ...warrior, aid: warrior.vo.aid, path };
  }

  /** What is new of somebody after a fight. Without troops he is sent to the camp, where he gets new ones. */
  afterFight(warrior: Warrior): RoleUpdate {
    const { blood, puppetBlood } = warrior;
    if (!blood) Object.assign(warrior, { mid: CAMP, time: this.#arrivals++, blood: TROOPS });
    return { aid: warrior.vo.aid, mid: warrior.mid, blood, puppetBlood };
  }
}
