/*
 * Describes the nine systems that fill a line-up, as objects under one shared interface. An entry
 * tells where its ids stand in a record, which slots are open, what the player can put there and
 * how the choice behaves. `pieces` asks the controllers' models at each call and keeps no list of
 * its own, and `lookOf` finds name and picture for an id. Cells index the map at the end without a
 * check, so a type that reaches them needs an entry there.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { joinRich, Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { ChildConfig } from '@/game/module/growth/child/ChildConfig';
import { CircleConfig } from '@/game/module/growth/circle/CircleConfig';
import { FaBaoConfig } from '@/game/module/growth/fabao/FaBaoConfig';
import { GodConfig } from '@/game/module/growth/god/GodConfig';
import { GodSkillType } from '@/game/module/growth/god/GodConst';
import { MethodConfig } from '@/game/module/growth/gong/MethodConfig';
import { LingBaoConfig } from '@/game/module/growth/lingbao/LingBaoConfig';
import { LingBaoCardType } from '@/game/module/growth/lingbao/LingBaoConst';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';
import { PET_POSITIONS } from '@/game/module/growth/pet/PetConst';
import { gateOf } from '@/game/module/growth/shared/gateOf';
import { offerFightPosition } from '@/game/module/growth/shared/offerFightPosition';
import { SwordConfig } from '@/game/module/growth/sword/SwordConfig';
import { LineupType } from './LineupConst';
import { withMove, withoutMove } from './LineupRecord';
import type { LineupSystem, Piece } from './LineupSystem';

/**
 * Functions instead of constants: the model is looked up when it is needed, not while this module
 * loads.
 */
const gong = () => App.ControllerManager.getControllerModel(ControllerConst.Gong);
const fabao = () => App.ControllerManager.getControllerModel(ControllerConst.FaBao);
const pets = () => App.ControllerManager.getControllerModel(ControllerConst.Pet);
const circle = () => App.ControllerManager.getControllerModel(ControllerConst.Circle);

const TAKE_OFF = 12069;
const PUT_ON = 702;
const CONFIRM = 12783;
const CANCEL = 913;
const NAME_AND_LEVEL = 12760;
/**
 * One picture, for systems with a single slot.
 */
const AT_WAR = ['bz_tag_war_png'];

/**
 * The names count from 1 and the array from 0: a count of 3 for `bz_tag_mifa` gives
 * `bz_tag_mifa1_png` to `bz_tag_mifa3_png`, with the picture of slot 1 at index 0.
 */
const numbered = (stem: string, count: number) =>
  Array.from({ length: count }, (_, index) => `${stem}${index + 1}_png`);
/**
 * An undefined text becomes an empty `Rich`, so callers can join optional descriptions without a
 * check.
 */
const configured = (text = '') => new Rich(text);
const withImage = (row?: { name: string; image: string }) => ({ name: row?.name, icon: row?.image });

/**
 * Name and level are joined first because wording 6132 takes them as one argument; the description
 * follows. Without a skill the line is empty.
 */
function skillLine(skill: { skillname: string; skilllv: Numeric; desc: string } | undefined): Rich {
  if (!skill) return configured();
  const name = joinRich([configured(skill.skillname), trRich(749, skill.skilllv)], ' ');
  return joinRich([trRich(6132, name), configured(skill.desc)], ' ');
}

/**
 * The row is picked by the skill's current level, so `lookOf` and `pieces` show the same level's
 * texts.
 */
const moveRow = (tid: number) => MethodConfig.getSkillDataById(tid, gong().mls[tid]);

/**
 * Its slots are the rounds of a fight, which should follow each other without gaps. That is why it
 * brings its own `put` and `remove` instead of simply writing or dropping a slot.
 */
const vanish: LineupSystem = {
  name: '绝学',
  path: ['method', 'moves'],
  pendants: numbered('bz_fonts_hh', 6),
  view: ViewConst.LineupVanishView,
  lockLevel: (round) => MethodConfig.jxLock[round],
  nothingText: 12765,
  lookOf: moveRow,
  pieces: () =>
    gong()
      .getArrangeable()
      .map((tid): Piece => {
        // A skill without a config row is still listed, only without its texts.
        const { name, desc, desc2, type, quality } = moveRow(tid) ?? {};
        // The level leads the order, then the quality, and the id settles ties. Of two skills at
        // level 5 with qualities 3 and 4, the one with 4 comes first.
        const lv = toNumber(gong().mls[tid]);
        return {
          tid,
          order: [lv, toNumber(quality), tid],
          heading: trRich(NAME_AND_LEVEL, name, lv),
          lines: [configured(desc), desc2 ? configured(desc2) : 9053, toNumber(type) ? 12762 : 12759],
        };
      }),
  choice: {
    title: 12777,
    cells: 'arts',
    labels: [CONFIRM, TAKE_OFF],
    // The list runs from high to low, so the fallback is the lowest skill that isn't placed. With
    // `pos` 2, -1, 1, -1, round 1 selects index 2 and round 3 selects index 3. When all are placed
    // in other rounds the result is -1.
    first: (choices, round) => {
      const inRound = choices.findIndex(({ pos }) => pos === round);
      return inRound >= 0 ? inRound : choices.findLastIndex(({ pos }) => pos < 0);
    },
    put: withMove,
    remove: withoutMove,
    closes: 'placing',
  },
};

const artRow = (tid: number) => MethodConfig.getMfDataById(tid, gong().mfls[tid]);

const secret: LineupSystem = {
  name: '秘法',
  path: ['method', 'mifa'],
  pendants: numbered('bz_tag_mifa', 3),
  view: ViewConst.LineupSecretView,
  lockLevel: (type) => MethodConfig.mfLock[type],
  nothingText: 12767,
  lookOf: artRow,
  // The slot number is also the type of art, so each slot has its own list. The other systems here
  // offer the same pieces for whichever slot is asked.
  pieces: (type) =>
    gong()
      .getMifaByType(type)
      .map((tid): Piece => {
        const [row, lv] = [artRow(tid), toNumber(gong().mfls[tid])];
        const heading = trRich(NAME_AND_LEVEL, row?.name, lv);
        return { tid, order: [lv, tid], heading, lines: [configured(row?.desc)] };
      }),
  choice: { title: 12781, cells: 'arts', labels: [CONFIRM, TAKE_OFF], closes: 'placing' },
};

const treasure: LineupSystem = {
  name: '法宝',
  path: ['fabao', 'fights'],
  pendants: numbered('bz_tag_pos', 4),
  view: ViewConst.LineupTreasureBoyView,
  gate: () => ({ level: FaBaoConfig.getInitValue('openLv') }),
  isSlotOpen: (position) => fabao().getEquipPosUnlock(position),
  offerSlot: offerFightPosition,
  lookOf: (tid) => FaBaoConfig.getBase(tid),
  pieces: () =>
    fabao()
      .getFabaoList()
      .filter(({ act }) => act)
      .map((vo): Piece => {
        const [{ tid }, power] = [vo, vo.getPower()];
        const { name = '', desc } = FaBaoConfig.getSkillBySymbol(vo.base?.symbolid, vo.lv) ?? {};
        // The slot comes in as an argument because the same treasure can stand elsewhere in
        // another line-up. A placed one names its slot; with -1 the text has only the skill and
        // its description.
        const describe = (pos: number) =>
          pos > 0
            ? trRich(13072, name, pos, configured(desc))
            : joinRich([trRich(6132, name), configured(desc)], ' ');
        return { tid, power, order: [power, tid], describe };
      }),
  choice: {
    subtitle: 12067,
    cells: 'pieces',
    labels: [PUT_ON, TAKE_OFF],
    // The slot stays in the map with a 0 instead of being dropped: taking position 2 out of `{ 1:
    // 7, 2: 8 }` gives `{ 1: 7, 2: 0 }`. Readers must take 0 for empty.
    remove: (placed, position) => ({ ...placed, [position]: 0 }),
  },
};

const fire: LineupSystem = {
  name: '灵宝附身',
  path: ['st', 'fushen'],
  pendants: ['bz_tag_fushen_png'],
  view: ViewConst.LineupSwordFireView,
  // The 0 has to come after the spread, or an `ascension` from the config would win.
  gate: () => ({ ...gateOf(LingBaoConfig.init), ascension: 0 }),
  lookOf: (tid) => withImage(LingBaoConfig.base.get(tid)),
  pieces: () => {
    const model = App.ControllerManager.getControllerModel(ControllerConst.LingBao);
    // Being owned isn't enough: a piece must also pass `isStarLvEnough` to be offered.
    return model
      .getLingBaoVo(LingBaoCardType.owned)
      .filter((vo) => model.isStarLvEnough(vo, false))
      .map((vo) => ({
        tid: vo.tid,
        power: vo.sc,
        order: [vo.sc, vo.tid],
        describe: () => trRich(13071, model.getFushenDes(vo, true)),
      }));
  },
  choice: { subtitle: 13070, cells: 'pieces', labels: [11742, CANCEL] },
};

const pet: LineupSystem = {
  name: '灵宠',
  path: ['pet', 'fightPos'],
  pendants: numbered('bz_tag_pos', PET_POSITIONS.length),
  view: ViewConst.LineupPetFireView,
  gate: () => ({ ...gateOf(PetConfig.init), ascension: 0 }),
  // There is no `offerSlot` beside it, so a tap on a closed position still opens the screen.
  isSlotOpen: (position) => pets().isUnLock(position),
  lookOf: (tid) => withImage(PetConfig.getBaseData(tid)),
  // `power` is left out, as the card is drawn from the whole `pet`; the total power serves only
  // the order.
  pieces: () =>
    pets()
      .getOwnedPets()
      .map((vo) => ({ tid: vo.tid, pet: vo, order: [vo.getTotalPower(), vo.tid] })),
  choice: { cells: 'pets', labels: [PUT_ON, TAKE_OFF] },
};

const boy: LineupSystem = {
  name: '灵童',
  path: ['child', 'skinId'],
  pendants: AT_WAR,
  view: ViewConst.LineupTreasureBoyView,
  gate: () => ({ ...gateOf(ChildConfig.init), ascension: 0 }),
  lookOf: (tid) => ChildConfig.base.get(tid),
  pieces: () => {
    const model = App.ControllerManager.getControllerModel(ControllerConst.Child);
    // Level 0 already counts as owned; only skins with a negative level are left out.
    return Object.values(model.allChildSkin)
      .filter(({ lv }) => lv >= 0)
      .map(({ tid }) => {
        const power = model.getCurSkinXianLi(tid);
        const describe = () => skillLine(model.getBaseSkillInfo(model.getZhuSkillId(tid)));
        return { tid, power, order: [power, tid], describe };
      });
  },
  choice: { subtitle: 12068, cells: 'pieces', labels: [11247, 11247], remove: false },
};

const sword: LineupSystem = {
  name: '剑灵',
  path: ['sword', 'war'],
  pendants: AT_WAR,
  view: ViewConst.LineupSwordFireView,
  gate: () => gateOf(SwordConfig.init),
  emptyText: 13067,
  lookOf: (tid) => SwordConfig.base.get(tid),
  // Equal power is settled by quality, then star, level and id, so the order doesn't depend on how
  // `dataMap` is keyed.
  pieces: () =>
    Object.values(App.ControllerManager.getControllerModel(ControllerConst.Sword).dataMap)
      .filter(({ isActive }) => isActive)
      .map((vo) => ({
        tid: vo.tid,
        power: vo.power,
        order: [vo.power, vo.quality, vo.star, vo.lv, vo.tid],
        describe: () => skillLine(SwordConfig.getSkillData(vo)),
      })),
  choice: { subtitle: 13069, cells: 'pieces', labels: [12300, CANCEL] },
};

/**
 * Turns a kind of formation into a piece. Records hold the id from `attrMap`, not the kind, so
 * `lookOf` has to go back through `typeMap`.
 */
function formationOf(kind: number): Piece {
  const level = circle().getAwakeLv(kind);
  const skill = level > 0 ? CircleConfig.getAwakeSkillCfg(kind, level) : undefined;
  // At level 0 no skill is looked up, and wording 13968 takes the place of its name, with no level
  // behind it.
  const awakening = level
    ? joinRich([trRich(13967, skill?.skillname ?? ''), trRich(13971, level)], '')
    : trRich(13967, trRich(13968));
  // The headings have consecutive wording ids: kind 1 reads 13962, kind 2 reads 13963. A new kind
  // needs its wording at the matching id.
  return {
    tid: toNumber(CircleConfig.attrMap[kind]),
    order: [AvatarConfig.getPowerByAttrs(circle().allAttrMap[kind])],
    lines: [13961 + kind, joinRich([awakening, configured(skill?.desc)], ' ')],
  };
}

const formation: LineupSystem = {
  name: '法阵',
  path: ['fazhen', 'fz'],
  pendants: AT_WAR,
  view: ViewConst.LineupCircleView,
  gate: () => gateOf(CircleConfig.init),
  nothingText: 13970,
  // The name depends on the current `clv` as well as on the kind, so the same id can read
  // differently later. A missing row leaves the name undefined.
  lookOf: (tid) => ({
    name: CircleConfig.baseMap[toNumber(CircleConfig.typeMap[tid])]?.[circle().clv]?.name,
    icon: ItemConfig.getItemIcon(toNumber(CircleConfig.itemMap[tid])),
  }),
  pieces: () => CircleConfig.typeIds.filter((kind) => circle().isActive(kind)).map(formationOf),
  choice: { title: 13961, cells: 'arts', labels: [13969], remove: false, closes: 'always' },
};

/**
 * Wording 14754 leads an active skill and 14755 one of any other type.
 */
function deitySkills(tid: number, star: number): Rich {
  return joinRich(
    GodConfig.getSkillCfg(tid, star).map((skill) =>
      joinRich([trRich(toNumber(skill.type) === GodSkillType.active ? 14754 : 14755), skillLine(skill)], ' '),
    ),
  );
}

const god: LineupSystem = {
  name: '神灵',
  path: ['god', 'gid'],
  pendants: AT_WAR,
  view: ViewConst.LineupGodView,
  gate: () => gateOf(GodConfig.init),
  nothingText: 14757,
  lookOf: (tid) => withImage(GodConfig.base.get(tid)),
  pieces: () => {
    const model = App.ControllerManager.getControllerModel(ControllerConst.God);
    return Object.values(model.gs)
      .filter(({ isa }) => isa)
      .map(({ tid }) => {
        const [power, star] = [model.getPower(tid), model.getPieceStar(tid)];
        // A deity without a config row still gets its place in the order, through `toNumber` of a
        // missing quality.
        const order = [power, toNumber(GodConfig.base.get(tid)?.quality), star, model.getLv(tid)];
        // `star` was read with the list, so the text describes the skills at that star until
        // `pieces` is called again.
        return { tid, power, order, describe: () => deitySkills(tid, star) };
      });
  },
  choice: { cells: 'pieces', labels: [PUT_ON, TAKE_OFF], closes: 'always' },
};

/** The nine systems by `LineupType`. */
export const systems: Readonly<Record<number, LineupSystem>> = {
  [LineupType.vanish]: vanish,
  [LineupType.secret]: secret,
  [LineupType.treasure]: treasure,
  [LineupType.fire]: fire,
  [LineupType.pet]: pet,
  [LineupType.boy]: boy,
  [LineupType.sword]: sword,
  [LineupType.circle]: formation,
  [LineupType.god]: god,
};
