import { AvaGender } from '@/common/config/FaceType';
import { type FightArmy, FightBodyType, FightSlot, type FightUnit } from '@/common/fight/FightReport';
import { pick, type Random, seeded } from '../art/random';
import type { Row, Tables } from '../module';
import { GREAT } from '../modules/common/common-npcs';
import type { Member } from '../people';
import { greatArtOf } from './arts';
import { Skill } from './looks';
import type { Arts } from './Troop';

/** A player, such as `person(3)`. */
export interface Role extends Member {
  aid: number;
  n?: string;
  ge?: number;
  /** The row of `npc_base` that looks like him, and the skin of his flying sword. */
  figure?: number;
  swd?: number;
  /** The realm level, which tells how he does against monsters. */
  l?: number;
  /** The combat power, by which a battle's blood and blows are measured. */
  sc?: number;
  /** Who stands at the role's side: others of his team, or pets and the like; whoever there is unless told. */
  company?: readonly (Role | { ty: number; id: number })[];
  /** The rows of the skills that he uses in turn, a round each; any unless told. */
  arts?: readonly number[];
  /** The treasures that he takes along, by the rounds in which they act. */
  treasures?: Readonly<Record<number, number>>;
}

/**
 * A row of `npc_group`; or one monster, by its row of `npc_base`, `npc_monster` or, on the ladder, `arena_base`, perhaps
 * with a name of its own. They may stand at another level than their rows say.
 */
export type Monsters = ({ group: number | string } | { npc: number | string; name?: string }) & {
  level?: number;
};

/** The slots in the order in which they are taken; the leader stands in the first. Four have nobody right beside them. */
const SLOTS = [2, 5, 7, 4, 1, 8, 3, 6] as const;
export const ROLE_SLOT = SLOTS[0];
/** The same for monsters, whose leader is often large: in the outer column he would reach over the edge. */
const MONSTER_SLOTS = [6, 1, 3, 8, 5, 7, 2, 4] as const;
/** The same for the places of a row of `npc_group`, whose leader has the third. */
const PLACES = [3, 6, 5, 2, 8, 1, 4, 7];
const LEADER = 3;

/** Who follows a role, in this order. A deity is wide, so it gets a place of the inner column, and beside a
 * beast stands a child. */
const FOLLOWERS = [
  [FightBodyType.pet, 'pet_base'],
  [FightBodyType.god, 'god_base'],
  [FightBodyType.pet, 'pet_base'],
  [FightBodyType.child, 'child_base'],
  [FightBodyType.disciple, 'clan_pupil'],
  [FightBodyType.child, 'child_base'],
  [FightBodyType.pet, 'pet_base'],
] as const;

const SWORDS = [2001, 2002, 2003];

/** Makes up armies from the rows that the sandbox has. */
export class Armies {
  constructor(
    private readonly tables: Tables,
    private readonly random: Random,
    /** With reserves, swords, treasures, disciples, soul treasures and formations. */
    private readonly lavish: boolean,
    /** The combat power of him for whom the battle is made up: both sides have blood to match it. */
    private readonly power: number,
  ) {}

  ofRole({ company, treasures = {}, ...role }: Role, size: number): FightArmy {
    const { aid } = role;
    const { lavish, random } = this;
    const soul = lavish ? Number(this.#anyOf('soultreasure_base')) : undefined;
    const leader: FightUnit = {
      ...this.#person(role, ROLE_SLOT),
      ...(lavish && { swd: pick(random, SWORDS), sot: soul, smm: random() < 0.5 }),
    };
    const followers = SLOTS.slice(1, company ? company.length + 1 : size).map((slot, index) => {
      const told = company?.[index];
      if (told && 'aid' in told) return this.#person(told, slot);
      const [kind, table] = told ? FOLLOWERS.find(([ty]) => ty === told.ty)! : FOLLOWERS[index]!;
      // The same role always brings the same ones.
      const ids = Object.keys(this.tables[table] ?? {});
      return this.#unit(kind, table, slot, told?.id ?? pick(seeded(`${aid} ${index}`), ids));
    });
    const us = fromTheBack([leader, ...followers]);
    const treasure = (r: number, id?: number) => ({
      ...this.#unit(FightBodyType.faBao, 'fabao_base', FightSlot.faBao, id),
      r,
    });
    const ownTreasures = Object.entries(treasures).flatMap(([r, id]) =>
      id ? [treasure(Number(r), id)] : [],
    );
    if (!lavish) return { us: [...us, ...ownTreasures] };
    return {
      us: [...us, ...[1, 2, 4].map((r) => treasure(r))],
      pus: { [SLOTS[1]]: [this.#unit(FightBodyType.pet, 'pet_base', SLOTS[1])] },
      dus: [this.#unit(FightBodyType.disciple, 'clan_pupil', FightSlot.disciple)],
      pa: { sd: soul, ss: 1000 * Math.ceil(random() * 90) },
      clvo: { t: Math.floor(random() * 3), clv: 1 },
    };
  }

  /** The level of the strongest of them, where their rows tell. */
  levelOf(monsters: Monsters): number | undefined {
    if ('level' in monsters) return monsters.level;
    const { npc_base: people, npc_monster: beasts } = this.tables;
    const ids = Object.values(this.#rowOf(monsters)).map(Number);
    const levels = ids.flatMap((id) => Number((people?.[id] ?? beasts?.[id])?.level ?? 0) || []);
    return levels.length ? Math.max(...levels) : undefined;
  }

  /** One that is alone stands larger, where the mode doesn't say itself how large. */
  ofMonsters(monsters: Monsters, isBoss: boolean, hasOwnSize: boolean): FightArmy {
    const taken = this.#standing(monsters);
    const { npc_base: people, npc_monster: beasts } = this.tables;
    const us = taken.map(({ usual, place, p }): FightUnit => {
      const great = usual + GREAT;
      const id = taken.length === 1 && !hasOwnSize && beasts?.[great] ? great : usual;
      const name = ('name' in monsters && monsters.name) || (people?.[id] ?? beasts?.[id])?.name;
      const ty = isBoss && place === LEADER ? FightBodyType.boss : FightBodyType.npc;
      return { id, ty, n: String(name ?? ''), p, ...this.#blood(place === LEADER ? 1.6 : 0.8) };
    });
    const last = us.at(-1);
    return { us: fromTheBack(us), ...(this.lavish && last?.p && { pus: { [last.p]: [{ ...last }] } }) };
  }

  /** The skills of monsters by their slots. A leader without his like beside him begins with what his kind is feared for. */
  artsOf(monsters: Monsters): Arts {
    const taken = this.#standing(monsters);
    const { npc_base: people, npc_monster: beasts } = this.tables;
    return Object.fromEntries(
      taken.map(({ usual, place, p }) => {
        const row = people?.[usual] ?? beasts?.[usual];
        const isUnique = place === LEADER && taken.filter((other) => other.usual === usual).length === 1;
        const usually = people?.[usual] ? Skill.blow : Skill.claws;
        return [p, isUnique ? [greatArtOf(row), usually] : [usually]];
      }),
    );
  }

  #standing(monsters: Monsters) {
    const group = this.#rowOf(monsters);
    return PLACES.flatMap((place) => {
      const usual = Number(group[`pos${place}`]);
      return usual ? [{ usual, place }] : [];
    }).map((one, index) => ({ ...one, p: MONSTER_SLOTS[index]! }));
  }

  /** Who has a row and a figure of his own is the server's puppet: only so he can look like himself. */
  #person(role: Role, p: number): FightUnit {
    const { aid, n = '', ge = AvaGender.MALE, figure = aid, swd, isb, iss, isy, blv } = role;
    const [id, ty] = this.tables.npc_base?.[figure]
      ? [figure, FightBodyType.npc]
      : [aid, FightBodyType.avatar];
    return { id, ty, n, gen: ge, swd, isb, iss, isy, blv, p, ...this.#blood(1.4) };
  }

  #rowOf(monsters: Monsters): Row {
    if ('npc' in monsters) return { pos3: monsters.npc };
    const group = this.tables.npc_group?.[monsters.group];
    if (!group) throw new Error(`npc_group has no row ${monsters.group}`);
    return group;
  }

  #unit(ty: number, table: string, p: number, id: number | string = this.#anyOf(table)): FightUnit {
    return { id: Number(id), ty, n: String(this.tables[table]?.[id]?.name ?? ''), p, ...this.#blood(0.8) };
  }

  #anyOf(table: string): string {
    return pick(this.random, Object.keys(this.tables[table] ?? {}));
  }

  #blood(share: number): Pick<FightUnit, 'hp' | 'thp'> {
    const hp = Math.round(share * (0.8 + this.random() * 0.4) * this.power);
    return { hp, thp: hp };
  }
}

/** The highest row first, so that those in front cover it. Each pet is laid under all who are there, so it's the other way round. */
function fromTheBack(units: readonly FightUnit[]): FightUnit[] {
  const depth = ({ p = 1, ty }: FightUnit) => ((p - 1) % 4) * (ty === FightBodyType.pet ? -1 : 1);
  return units.toSorted((one, other) => depth(other) - depth(one));
}
