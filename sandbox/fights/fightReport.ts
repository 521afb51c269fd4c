import {
  FightBodyType,
  FightObjSide,
  type FightReport,
  FightScene,
  type FightWave,
} from '@/common/fight/FightReport';
import { seeded } from '../art/random';
import type { PlaceName } from '../art/settings';
import { LEVELS_OF_A_REALM, powerAt } from '../levelOf';
import type { Player, Tables } from '../module';
import { figureOf } from '../modules/battle/fighters';
import { ownLook, ownPower, ownSword } from '../people';
import { Armies, type Monsters, ROLE_SLOT, type Role } from './armies';
import { artsOf, artsOfPerson } from './arts';
import { Clash } from './Clash';
import { Troop } from './Troop';

/** What a battle stands on, and in which land: a paved ring, bare ground, or a floor under a roof. */
export type Ground = `${'paving' | 'wilds' | 'indoors'}_${PlaceName}`;

/** What a made-up battle is to be like; all of it may be left out. */
export interface FightWish {
  /** `person(3)`, `{ group: 2 }` or `{ npc: 1003 }`; several come in a wave each. Three foxes unless told. */
  foe?: Role | Monsters | readonly (Role | Monsters)[];
  /** Whether the player wins; he does unless told. */
  won?: boolean;
  /** The foe attacks. */
  defends?: boolean;
  /** Somebody who fights in the player's place, for battles that he only watches. */
  hero?: Role;
  /** The skills that the player has in a mode which takes his own away, and his treasures with them. */
  arts?: readonly number[];
  /** The others of the player's team. */
  team?: readonly Role[];
  /** How many stand on a role's side, from 1 to 8; two unless told. */
  size?: number;
  /** Ends after so many rounds with both sides standing, as against a boss that outlives the battle. */
  rounds?: number;
  /** The most blood of a boss, and what it has before the battle and after it, which it outlives if there is any left. */
  blood?: readonly [most: number, before: number, after: number];
  /** The monsters' leader is of the kind whose figure the mode chooses. */
  boss?: boolean;
  /** One of `FightScene`. */
  scene?: number;
  /** For modes that name no ground of their own. */
  ground?: Ground;
  /** With all there is: reserves, swords, treasures, disciples, formations, the intro. Takes a minute or more. */
  lavish?: boolean;
  /** The same seed gives the same battle; without one each is the next of a row. */
  seed?: number | string;
}

/** Who stands fewer levels above another has to fight for it. */
const CLOSE = 5;

/** What help texts say of a boss that may outlive a battle, and for how many rounds it stays. */
export const BOSS_LEAVES = '每战三个回合，未伏诛者便负伤退去，所受之伤不会复原。';
const BOSS_ROUNDS = 3;

let fought = 0;

/** A battle of the player's, with the pets that he has called and the skills that he has set: `rst: fightReport(player, { foe: { group: 2 }, won })`. */
export function fightReport(player: Player, wish: FightWish = {}): FightReport {
  const look = ownLook(player);
  const { poss } = player.stateOf<{ poss: Record<number, number> }>('pet');
  const pets = Object.values(poss).map((id) => ({ ty: FightBodyType.pet, id }));
  const company = wish.size || wish.lavish ? undefined : [...(wish.team ?? []), ...pets];
  // In a lavish battle a soul treasure possesses him; where the camps fight their boss, the names of puppets hover.
  const isHimself = wish.lavish || wish.scene === FightScene.campBattle;
  const figure = isHimself ? undefined : figureOf(look);
  const { fps } = player.stateOf<{ fps?: Record<number, number> } | undefined>('fabao') ?? {};
  const gear = wish.arts ? { arts: wish.arts } : { arts: artsOf(player), treasures: fps };
  const hero = wish.hero ?? { ...look, company, figure, swd: ownSword(player), ...gear };
  return makeUpFight(player.tables, { sc: ownPower(player), ...hero }, wish).report;
}

/** What a result says after a defeat: where a player grows stronger. */
export const DEFEAT = '技不如人。可在“修炼”突破境界、“行囊”强化装备、“养成”排布阵容，再来一战';

/** The same for anybody, with the two troops of the last wave as it left them, the hero's first. */
export function makeUpFight(tables: Tables, hero: Role, wish: FightWish) {
  const { foe = { group: 1 }, won = true, defends = false, size = 2, lavish = false } = wish;
  const { ground = 'paving_mountains' } = wish;
  const [thp, hp, after] = wish.blood ?? [];
  // Where many fight a boss together, it stays for the others, and each goes on before long.
  const leaves = Boolean(after && !wish.scene);
  const rounds = wish.rounds ?? (after ? (leaves ? BOSS_ROUNDS : 2) : undefined);
  const random = seeded(String(wish.seed ?? ++fought));
  const armies = new Armies(tables, random, lavish, hero.sc ?? powerAt(1));
  const foes = [foe].flat();
  const { ATK, DEF } = FightObjSide;
  const [ownSide, otherSide] = defends ? [DEF, ATK] : [ATK, DEF];
  const own = new Troop(armies.ofRole(hero, size), ownSide, undefined, { [ROLE_SLOT]: hero.arts });
  const others = foes.map((one) => {
    const army =
      'aid' in one
        ? armies.ofRole(one, size)
        : armies.ofMonsters(one, wish.boss ?? false, Boolean(wish.boss || wish.scene));
    const us = thp ? army.us.map((unit) => ({ ...unit, thp, hp })) : army.us;
    const arts = 'aid' in one ? { [ROLE_SLOT]: one.arts ?? artsOfPerson(one.aid) } : armies.artsOf(one);
    return new Troop({ ...army, us }, otherSide, after, arts);
  });
  /** How far the hero stands above each. No person falls at the first blow. */
  const leads = foes.map((one) => {
    const level = 'aid' in one ? one.l : armies.levelOf(one);
    const lead = hero.l && level ? hero.l - level : 0;
    return 'aid' in one ? Math.max(-CLOSE, Math.min(CLOSE, lead)) : lead;
  });

  const ws = others.map((other, index): FightWave => {
    const winner = won || index < others.length - 1 ? ownSide : otherSide;
    // In most modes the hero loses only to who stands a whole realm above him. Even that may have been close.
    const lead = winner === ownSide ? leads[index]! : -leads[index]! - LEVELS_OF_A_REALM;
    const lasts = lead < CLOSE ? 3 + Math.floor(random() * 2) : 2;
    const course = { winner, rounds, leaves, lead, lasts, liveliness: lavish ? 2.5 : 1 };
    const rs = new Clash(defends ? [other, own] : [own, other], course, random).fight();
    return defends ? { ai: index, pi: 0, rs } : { ai: 0, pi: index, rs };
  });
  // Whoever is attacked is found by his own id, which his puppet lacks: he stands in a further army, that no wave calls.
  const himself = { us: [{ id: hero.aid, ty: FightBodyType.avatar, p: ROLE_SLOT }] };
  const [ours, theirs] = [
    defends && hero.figure ? [own.army, himself] : [own.army],
    others.map(({ army }) => army),
  ];
  const report: FightReport = {
    ws,
    aas: defends ? theirs : ours,
    pas: defends ? ours : theirs,
    ais: defends ? foes.flatMap((one) => ('aid' in one ? [one.aid] : [])) : [hero.aid],
    v: won === defends ? 0 : 1,
    bt: lavish ? 1 : 0,
    sl: wish.scene,
    bgStr: `zd_bg_${ground}_jpg`,
  };
  return { report: random() < 0.5 ? report : terse(report), troops: [own, others.at(-1)!] as const };
}

/** The same without what says nothing: flags that aren't set, and empty lists. */
function terse(report: FightReport): FightReport {
  const isIdle = (value: unknown) => value === false || (Array.isArray(value) && !value.length);
  return JSON.parse(JSON.stringify(report, (_key, value) => (isIdle(value) ? undefined : value)));
}
