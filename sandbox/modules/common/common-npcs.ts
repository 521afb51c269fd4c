/*
 * Turns two lists, the people of a sect and the monsters, into the game's NPC, group and skin
 * tables and the pictures that go with them. The people carry their own ids, while a monster's id
 * follows from its place in the list, and its skins, groups and picture names are all worked out
 * from that id by fixed offsets. Tables and pictures therefore agree only as long as both use the
 * same offsets. The exported helpers give other modules the name, look and group ids of a monster
 * by its key, so that they needn't write numbers.
 */
import { beastRow, FIGHTER_HEIGHT, personRow } from '@sandbox/art/figures/figureRow';
import { type Look, wishOf } from '@sandbox/art/look';
import type { PlaceName } from '@sandbox/art/settings';
import { byId } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { AvaGender } from '@/common/config/FaceType';

/** How high monsters are, and how high who fights without companions. */
const HEIGHT = 160;
/**
 * Both the skin row and the size of the `gw_great_` picture take this, as they take `HEIGHT` for
 * the usual figure, so a change here reaches the two together.
 */
const GREAT_HEIGHT = 230;

/** Id, name, realm level, look, and somebody's title in the sect. The first keeps his when a player takes his post. */
const people: [id: number, name: string, level: number, look: string, position: string, desc: string][] = [
  [101, '青云长老', 45, 'nan45', '老掌门', '{0}修为，入青云门已有{1}载。'],
  [102, '素心仙子', 36, 'nv29', '传功', '{0}修为，门中心法皆由她传授。'],
  [103, '铁手张', 24, 'nan4', '炼器', '{0}修为，一双铁手打过{1}年铁。'],
  [104, '药老', 28, 'nan25', '炼丹', '{0}修为，丹房的炉火{1}年未熄。'],
];

/** Who is met in the wild, in towers and palaces: figure and colour, name, realm level, race. */
const monsters = {
  fox: ['fox amber', '灵狐', 3, 4],
  lion: ['lion cyan', '月狮', 12, 4],
  dragonKing: ['sea-dragon red', '赤鳞妖王', 25, 2],

  snake: ['snake green', '碧鳞蛇', 6, 4],
  boar: ['boar orange', '铁鬃猪妖', 8, 2],
  spider: ['spider-alt purple', '鬼面蛛', 10, 4],
  bat: ['evil-bat blue', '血翼蝠', 12, 4],
  skeleton: ['daemon-skull gray', '白骨将', 16, 3],
  wolf: ['wolf-head blue', '苍狼', 18, 4],
  scorpion: ['scorpion red', '赤尾蝎', 20, 4],
  ghost: ['ghost cyan', '幽魂', 22, 3],
  eagle: ['vulture bronze', '铁翅雕', 24, 4],
  ogre: ['ogre red', '赤发夜叉', 28, 3],
  hydra: ['hydra purple', '九头妖蛇', 32, 2],

  guard: ['iron-guard gray', '铁甲塔卫', 10, 1],
  golem: ['rock-golem gray', '镇守石将', 14, 6],
  deity: ['deity amber', '护法神将', 50, 6],
  fireGod: ['ifrit red', '炎罗神将', 98, 6],
  fireImp: ['imp red', '炎鬼', 92, 3],
  iceGiant: ['ice-golem cyan', '寒狱冰将', 28, 3],
  snowWolf: ['wolf-howl snow', '雪狼', 22, 4],
  forestSpider: ['hanging-spider green', '森罗蛛母', 112, 2],
  forestHydra: ['hydra green', '森罗妖蟒', 118, 2],
  demon: ['oni purple', '无间魔将', 132, 3],
  boneKing: ['crowned-skull purple', '无间鬼王', 139, 3],

  innerDemon: ['daemon-skull red', '心魔', 60, 3],
  nian: ['horned-reptile red', '年兽', 30, 4],
  nianCub: ['triceratops-head cyan', '小年兽', 10, 4],

  foxDemon: ['fox red', '赤尾妖狐', 20, 2],
  suanni: ['lion jade', '碧眼狻猊', 40, 2],
  seaDragon: ['sea-dragon blue', '覆海蛟王', 60, 5],
  deepSpider: ['hanging-spider purple', '九幽魔蛛', 80, 2],
  chaosDemon: ['oni red', '混世魔尊', 100, 3],

  scout: ['imp orange', '妖修哨探', 20, 2],
  chief: ['minotaur bronze', '妖修寨主', 26, 2],

  tiger: ['tiger-head amber', '金睛虎王', 36, 4],
  condor: ['condor-emblem red', '赤羽火雕', 43, 4],
  flameBull: ['minotaur red', '炎角牛魔', 47, 2],
  iceBear: ['polar-bear cyan', '雪隐冰熊', 52, 4],
  iceDragon: ['sea-serpent cyan', '寒渊冰蛟', 55, 5],
  iceApe: ['monkey snow', '白毛雪猿', 59, 2],
  goldEagle: ['eagle-emblem gold', '天门金雕', 62, 4],
  cloudDeer: ['deer jade', '踏云灵鹿', 66, 4],
  skyDragon: ['spiked-dragon-head gold', '镇台金龙', 70, 5],
} as const satisfies Record<string, readonly [look: Look, name: string, level: number, race: number]>;

/**
 * The keys of the list above, so a new monster is known to the type at once, and a misspelt one in
 * `haunts` or in a call of the helpers fails to compile.
 */
export type MonsterName = keyof typeof monsters;

/** Where they are met. */
const haunts: Partial<Record<PlaceName, readonly MonsterName[]>> = {
  forest: ['fox', 'boar', 'forestSpider', 'forestHydra', 'chief', 'scout'],
  grove: ['snake', 'tiger', 'cloudDeer'],
  gorge: ['lion', 'suanni', 'hydra', 'dragonKing'],
  cave: ['spider', 'bat', 'deepSpider'],
  ruins: ['skeleton', 'scorpion', 'golem', 'boneKing'],
  night: ['wolf', 'ghost', 'foxDemon'],
  pillars: ['eagle', 'condor', 'goldEagle'],
  volcano: ['ogre', 'fireGod', 'fireImp', 'flameBull', 'innerDemon'],
  blades: ['demon', 'chaosDemon'],
  stairs: ['guard', 'deity'],
  winter: ['iceGiant', 'snowWolf', 'iceBear', 'iceDragon', 'iceApe', 'nian', 'nianCub'],
  sea: ['seaDragon'],
  heaven: ['skyDragon'],
};
/**
 * Object.keys gives string keys in the order they are written, and the ids rest on that order. A
 * monster put in the middle moves the ids of all behind it, so new ones belong at the end. The
 * groups 1 to 3 below name 1001 to 1003 outright, which are fox, lion and dragonKing only while
 * these stand first.
 */
const names = Object.keys(monsters) as MonsterName[];
/**
 * Counts from 1001: fox is 1001, lion 1002, snake, the fourth, 1004.
 */
const idOf = (name: MonsterName) => 1001 + names.indexOf(name);
/**
 * Added to a row's id to get its skin: 3001 for the fox, 3501 for its great form. The people's
 * skins are 1000 and their id, 1101 to 1104, and so stay clear of these.
 */
const SKIN = 2000;
/**
 * Sets groups of three apart from groups of one, which go by the monster's own id: the fox is
 * group 1001 alone and 2001 as a pack. The two ranges would meet if the list grew past a thousand.
 */
const PACK = 1000;
/** The row of a monster that fights alone stands so far behind its usual one. */
export const GREAT = 500;

/**
 * The name that players read, such as 灵狐 for fox, not the key.
 */
export const nameOf = (name: MonsterName) => monsters[name][1];
/**
 * Goes through `wishOf` like the pictures below, so a caller gets the same look that the monster's
 * own pictures are made from.
 */
export const lookOf = (name: MonsterName) => wishOf(monsters[name][0]);

/** The group of one such monster by itself, and that of three. */
export const alone = idOf;
/**
 * The result is a key of `npc_group`, not of `npc_monster`; the three in that group are all the
 * usual row.
 */
export const packOf = (name: MonsterName) => PACK + idOf(name);

/** People of the sect, and monsters alone and in groups. */
export default defineSandbox({
  tables: {
    npc_base: byId(
      people.map(([id, name, level, look, position, desc], index) => ({
        id,
        name,
        level,
        sex: look.startsWith('nv') ? AvaGender.FEMALE : AvaGender.MALE,
        position,
        desc,
        time: 120 - index * 20,
        model: 1000 + id,
        image: `npc_head_${look}_png`,
        sectpos: index + 1,
        sectnmae: '青云门',
        racetye: 1,
      })),
    ),
    npc_monster: byId(
      names.flatMap((key) => {
        // The look at the front is skipped, since the table refers to pictures only by name.
        const [, name, level, racetye] = monsters[key];
        // Made from the usual id even for the great row, so both share one picture, and only one
        // is declared for them below.
        const image = `npc_beast_${idOf(key)}_png`;
        // Two rows for each monster, 1001 and 1501 for the fox. The list must stay at 500 monsters
        // or fewer, or the great ids would run into the usual ones.
        return [idOf(key), GREAT + idOf(key)].map((id) => {
          // Only `id` and `model` differ between the two rows. The model has to be a key of
          // `skin_skin`, which adds the same `SKIN` and `GREAT`. The fox, at level 3, gets an
          // `hptransform` of 150.
          return { id, name, model: SKIN + id, level, racetye, image, hptransform: level * 50 };
        });
      }),
    ),
    npc_group: {
      1: { pos3: 1001, pos2: 1001, pos4: 1001 },
      2: { pos3: 1002, pos1: 1001, pos5: 1001 },
      3: { pos3: 1003, pos2: 1002, pos4: 1002 },
      ...Object.fromEntries(
        names.flatMap((name) => {
          // The usual row's id, so no group made here holds the great form.
          const id = idOf(name);
          // One monster stands at `pos3`; a pack adds the same one at `pos2` and `pos4`.
          return [
            [alone(name), { pos3: id }],
            [packOf(name), { pos3: id, pos2: id, pos4: id }],
          ];
        }),
      ),
    },
    skin_skin: Object.fromEntries([
      ...people.map(([id, , , look]) => [1000 + id, personRow(`npc_${look}`)]),
      ...names.flatMap((name) => [
        [SKIN + idOf(name), beastRow(`gw_${name}`, HEIGHT)],
        [SKIN + GREAT + idOf(name), beastRow(`gw_great_${name}`, GREAT_HEIGHT)],
      ]),
    ]),
  },
  pictures: {
    // Some are shown as large as this.
    'npc_head_*_png': { kind: 'portrait', size: [320, 320] },
    // People, men and women: their names begin so.
    'npc_n*': { size: [FIGHTER_HEIGHT, FIGHTER_HEIGHT] },
    ...Object.fromEntries(
      names.flatMap((name) => {
        // One look serves the three pictures, so the figures differ from the portrait in size
        // alone.
        const look = wishOf(monsters[name][0]);
        // The `gw_` names must be those handed to `beastRow` above. The size comes after the
        // spread and so wins over one that the look might bring.
        return [
          [`npc_beast_${idOf(name)}_png`, look],
          [`gw_${name}`, { ...look, size: [HEIGHT, HEIGHT] }],
          [`gw_great_${name}`, { ...look, size: [GREAT_HEIGHT, GREAT_HEIGHT] }],
        ];
      }),
    ),
    ...Object.fromEntries(
      (Object.keys(haunts) as PlaceName[]).flatMap((place) =>
        (haunts[place] ?? []).flatMap((name) =>
          [0, GREAT].map((more) => [`fb_img_guaiwudi_${SKIN + more + idOf(name)}_png`, { place }]),
        ),
      ),
    ),
  },
});
