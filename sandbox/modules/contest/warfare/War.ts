import { chance } from '@sandbox/chance';
import type { Player } from '@sandbox/module';
import { abroad, peer, person, withPower } from '@sandbox/people';
import { roomiest } from '@sandbox/roomiest';
import { cellsBetween } from '@/common/map/Grid';
import type { GridPos } from '@/common/map/GridPos';
import { WarfareBuildType, WarfareMapConst } from '@/game/module/contest/warfare/WarfareConst';
import type { Dot, Fighter, Team, WarPlayer } from '@/game/module/contest/warfare/warfareRecords';

const { jidi, cunzhuang } = WarfareBuildType;
const MINE = 3;
const ALTAR = 4;

/** The buildings, two cells wide and high; their ids count from 1. */
export const buildings = (
  [
    ['天界大营', jidi, 1, 11, 19],
    ['地界大营', jidi, 2, 3, 3],
    ['人界大营', jidi, 3, 20, 3],
    ['天界村落', cunzhuang, 1, 9, 17],
    ['地界村落', cunzhuang, 2, 3, 7],
    ['人界村落', cunzhuang, 3, 20, 7],
    ['紫晶灵矿', MINE, 0, 13, 16],
    ['赤铜灵矿', MINE, 0, 7, 11],
    ['寒铁灵矿', MINE, 0, 16, 11],
    ['玄玉灵矿', MINE, 0, 11, 5],
    ['封神台', ALTAR, 0, 11, 12],
  ] as const
).map(([name, type, country, x, y], index) => ({
  id: index + 1,
  name,
  type,
  country,
  cells: cellsBetween(x, x + 1, y, y + 1),
  point: type * 10,
  cd: 15,
}));

/** One of the player's strength. Without a player, for samples, he is somebody halfway there. */
export function fighter(index: number, player?: Player): Fighter {
  const role = player ? peer(player, index) : person(index);
  const look = { ...role, sname: abroad(role).alias };
  return player ? withPower(look, player) : { ...look, sc: 99_000 - 500 * index };
}

export const buildingAt = ({ x, y }: GridPos) =>
  buildings.find(({ cells }) => cells.some((cell) => cell.x === x && cell.y === y));

/** What the buildings cover with their pictures and names. */
const covered = buildings.flatMap(({ cells }) => [...cells, ...cells.map(({ x, y }) => ({ x, y: y + 2 }))]);

/** A cell of a camp's base. */
export const homeOf = (camp: number): GridPos => buildings[camp - 1]!.cells[0]!;

/** A cell near another one, but not too near: a team is two cells high. */
function near({ x, y }: GridPos): GridPos {
  const step = (at: number) => Math.min(WarfareMapConst.colMax, Math.max(1, at + chance(11) - 5));
  return { x: step(x), y: step(y) };
}

/** The map of a war: who stands where, and who holds what. */
export class War {
  teams: Team[] = [];
  /** Those without a team. */
  loners: WarPlayer[] = [];
  readonly dots: Required<Dot>[] = buildings.map(({ id, type, country, cells }) => ({
    dotUid: 7000 + id,
    tid: id,
    occupied: [],
    country: type === jidi ? country : 0,
    protector: 0,
    points: cells,
  }));
  /** The points of the camps. */
  readonly scores = [120, 180, 90];
  #nextUid = 5001;

  constructor(player?: Player, teams = 15) {
    for (const index of [45, 46, 47]) {
      const c = (index % 3) + 1;
      this.loners.push({ vo: fighter(index, player), c, point: this.freeCell(homeOf(c)) });
    }
    for (let index = 0; index < teams; index++) {
      const members = [0, 1, 2]
        .slice(0, (Math.floor(index / 3) % 3) + 1)
        .map((seat) => fighter((index * 3 + seat) % 60, player));
      const camp = (index % 3) + 1;
      this.teams.push(this.newTeam(members, camp, this.freeCell(homeOf(camp))));
    }
    for (const [team, dot] of [
      [4, 6],
      [7, 6],
      [5, 10],
      [6, 7],
    ] as const)
      this.hold(this.teams[team]!, this.dots[dot]!);
  }

  get ranking() {
    const rows = this.scores.map((qy, index) => ({ c: index + 1, qy }));
    return {
      as: rows.sort((one, other) => other.qy - one.qy).map((row, index) => ({ ...row, r: index + 1 })),
    };
  }

  newTeam(members: readonly Fighter[], c: number, point: GridPos): Team {
    return {
      uid: this.#nextUid++,
      leader: members[0]!.aid,
      vos: members.map((vo) => ({ vo, blood: 100 })),
      point,
      c,
    };
  }

  /** A cell near this one, away from everybody else, from the buildings and from where the player is. */
  freeCell(cell: GridPos, own?: Team | WarPlayer, player?: GridPos): GridPos {
    const others = [...this.teams, ...this.loners].filter((other) => other !== own);
    const taken = [player, ...others.map(({ point }) => point)].filter((point) => point !== undefined);
    return roomiest(() => near(cell), [...taken, ...covered]);
  }

  dotAt(cell: GridPos): Required<Dot> | undefined {
    return this.dots.find(({ tid }) => tid === buildingAt(cell)?.id);
  }

  heldBy(team: Team | undefined): Required<Dot> | undefined {
    return this.dots.find(({ occupied }) => team && occupied.includes(team));
  }

  hold(team: Team, dot: Required<Dot>): void {
    if (this.dotAt(team.point) !== dot) team.point = dot.points[0]!;
    dot.occupied.push(team);
    dot.country = team.c ?? 0;
    dot.protector = dot.occupied[0]!.uid;
  }

  /** A team leaves the building that it holds; gives the pushes that tell of it. */
  release(team: Team): { dot: Dot }[] {
    const dot = this.heldBy(team);
    if (!dot) return [];
    dot.occupied = dot.occupied.filter((other) => other !== team);
    dot.protector = dot.occupied[0]?.uid ?? 0;
    if (!dot.protector) dot.country = 0;
    return [{ dot }];
  }
}
