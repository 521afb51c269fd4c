import { FIGHTER_HEIGHT, figureRow } from '@sandbox/art/figures/figureRow';
import type { KindName } from '@sandbox/art/rules';
import type { PlaceName } from '@sandbox/art/settings';
import { uniqueSkills } from '@sandbox/fights/arts';
import { type FightWish, fightReport } from '@sandbox/fights/fightReport';
import { Effect, Skill } from '@sandbox/fights/looks';
import { defineSandbox, type GuardedVisit, type Row } from '@sandbox/module';
import { alone, packOf } from '@sandbox/modules/common/common-npcs';
import { person } from '@sandbox/people';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { FightBodyType, FightScene, FlyFontIds } from '@/common/fight/FightReport';

const skillNames: Record<number, string> = {
  [Skill.swordDance]: '流云剑舞',
  [Skill.dart]: '飞星逐月',
  [Skill.fireRain]: '天火燎原',
  [Skill.treasure]: '法宝镇压',
  [Skill.riposte]: '以牙还牙',
  [Skill.ironSkin]: '金刚护体',
  [Skill.rebirth]: '涅槃重生',
  [Skill.spring]: '枯木逢春',
  ...Object.fromEntries(uniqueSkills.map(({ skill, name }) => [skill, name])),
};

/** Clips of blades and bursts are 240 points square, those of flames 140 by 160. */
const hit = (hiteffect: string): Row => ({ hiteffect, hitanchorx: 120, hitanchory: 120, scale: 1.1 });
const flames = { attackeffect: 'zd_mc_fire', atkanchorx: 70, atkanchory: 135 };
/** Shows on the target from the bullet's arrival to the hurt. */
const impact = { attackeffect: 'zd_mc_impact_burst', atkanchorx: 120, atkanchory: 210 };

const skills: Record<number, Row> = {
  [Skill.blow]: { attackrage: 1, ...hit('zd_mc_slash') },
  [Skill.swordDance]: { attackrage: 1, ...hit('zd_mc_blue_slash') },
  [Skill.dart]: {
    attackrage: 2,
    bullet: 'zd_img_dart_png',
    bulletax: 32,
    bulletay: 32,
    ...impact,
    ...hit('zd_mc_blue_burst'),
  },
  [Skill.fireRain]: { attackrage: 2, ...flames, ...hit('zd_mc_red_burst') },
  [Skill.treasure]: {
    attackrage: 2,
    skillbelongto: FightBodyType.faBao,
    staytime: 400,
    bullet: 'zd_img_orb_png',
    bulletax: 28,
    bulletay: 28,
    ...impact,
    ...hit('zd_mc_burst'),
  },
  ...Object.fromEntries(uniqueSkills.map(({ skill, row }) => [skill, row])),
};

/** Rings are 160 points square, rising sparks 180 by 220. */
const ring = (effectname: string, effectposition: number, scale: number): Row => ({
  ...{ effectname, effectposition, scale, anchorx: 80, anchory: 80, duringtype: 1, fontposition: 2 },
});
const sparks = (effectname: string): Row => ({
  effectname,
  effectposition: 2,
  anchorx: 90,
  anchory: 110,
  fontposition: 2,
});

const words = {
  zd_fonts_shanbicg_png: ['闪避', 'blue'],
  zd_fonts_xy_png: ['眩晕', 'gray'],
  zd_fonts_hl_png: ['混乱', 'gray'],
  zd_fonts_ged_png: ['格挡', 'blue'],
  zd_fonts_baoj_png: ['暴击', 'gold'],
  zd_fonts_bjct_png: ['暴击穿透', 'gold'],
  zd_fonts_chuant_png: ['穿透', 'red'],
  zd_fonts_hx_png: ['会心', 'gold'],
  zd_fonts_hxct_png: ['会心穿透', 'gold'],
  zd_fonts_hxgd_png: ['会心格挡', 'gold'],
  zd_fonts_shield_png: ['护盾', 'blue'],
  zd_fonts_burn_png: ['灼烧', 'red'],
  zd_fonts_seal_png: ['封印', 'gray'],
  zd_fonts_rebirth_png: ['复活', 'jade'],
  xlz_fonts_xl_png: ['战力', 'gold'],
  xlz_fonts_xl2_png: ['战力', 'jade'],
} as const;

/** The figures of battles with their heights. */
const figures = {
  6001: ['zd_nan', FIGHTER_HEIGHT],
  6002: ['zd_nv', FIGHTER_HEIGHT],
  6003: ['zd_tong_nv3', 146],
  6004: ['zd_dizi_nan4', 190],
  6005: ['zd_pet_rabbit', 120, 'rabbit', 'paper'],
  6006: ['zd_pet_tiger', 140, 'tiger', 'orange'],
  6007: ['zd_god', 126, 'deity', 'blue'],
  6008: ['zd_fb_ta', 84, 'pagoda', 'gold'],
  6009: ['zd_fb_zhong', 84, 'ringing-bell', 'cyan'],
} as const;

/** Where a player may improve who has lost, with the pictures of the buttons. */
const advice = {
  [ViewMapingIndex.PackView]: 'jsjm_btn_zhuangbei_png',
  [ViewMapingIndex.FaBaoMain]: 'jsjm_btn_fabao_png',
  [ViewMapingIndex.WeaponMainView]: 'jsjm_btn_shenbing_png',
};

const mapped = <Value, Result>(record: Record<string, Value>, make: (value: Value, key: string) => Result) =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, make(value, key)]));

interface State {
  /** What the next battle test is like. */
  wish: FightWish;
}

/** A battle of each kind that can be made up. */
const kinds: FightWish[] = [
  { size: 5, lavish: true },
  { size: 8, lavish: true, defends: true, won: false },
  { foe: [{ group: packOf('wolf') }, person(2), { group: alone('hydra') }], team: [person(3), person(4)] },
  {
    foe: { group: packOf('ogre') },
    boss: true,
    blood: [90_000, 60_000, 50_000],
    scene: FightScene.worldBoss,
  },
];

const watched = kinds.map(
  (wish): GuardedVisit<State> => ({
    open: ['FightBattle', true],
    given: (state) => Object.assign(state, { wish }),
    plays: 'nameBtn',
  }),
);

/** Battles, and what helps those who lose them. */
export default defineSandbox<State>({
  tables: {
    fight_init: {
      openLv: { value: '10' },
      battleSpeed: { value: '2' },
      maleModel: { value: '6001' },
      femaleModel: { value: '6002' },
      turnId: {
        value: Object.entries(advice)
          .map((pair) => pair.join(':'))
          .join(';'),
      },
    },
    // Treasures open at level 10, weapons at 14.
    fight_defeat: {
      1: { lv: '1,9', turn: String(ViewMapingIndex.PackView) },
      2: { lv: '10,13', turn: `${ViewMapingIndex.PackView},${ViewMapingIndex.FaBaoMain}` },
      3: { lv: '14,200', turn: Object.keys(advice).join() },
    },
    skin_skin: mapped(figures, ([picture, height]) => figureRow(picture, height)),
    skill_skill: Object.fromEntries(
      [...Object.values(Skill), ...uniqueSkills.map(({ skill }) => skill)].map((id) => [
        id,
        { skilltarget: 1, ...skills[id], ...(id in skillNames && { skillflow: `zd_fonts_skill${id}_png` }) },
      ]),
    ),
    skill_effect: {
      [Effect.stun]: ring('zd_mc_ring', 3, 0.4),
      [FlyFontIds.confusion]: ring('zd_mc_purple_ring', 3, 0.4),
      [Effect.shield]: { ...ring('zd_mc_blue_ring', 2, 1.3), iconname: 'zd_fonts_shield_png' },
      [Effect.seal]: { ...ring('zd_mc_purple_ring', 2, 0.9), iconname: 'zd_fonts_seal_png' },
      [Effect.heal]: sparks('zd_mc_jade_sparks'),
      [Effect.burn]: { ...sparks('zd_mc_red_sparks'), iconname: 'zd_fonts_burn_png' },
      [Effect.rebirth]: { ...sparks('zd_mc_sparks'), iconname: 'zd_fonts_rebirth_png' },
    },
  },
  spareTables: {
    pet_base: { 1: { name: '玉兔', model: 6005, scale: 1 }, 2: { name: '啸山虎', model: 6006, scale: 1 } },
    god_base: { 1: { name: '巨灵神', model: 6007 } },
    fabao_base: { 1: { name: '玲珑塔', skin: 6008 }, 2: { name: '镇魂钟', skin: 6009 } },
  },
  texts: { 1776: '{0}回合内获胜' },
  pictures: {
    ...mapped(
      words,
      ([text, tone]) => ({ kind: 'word', text, tone, size: [text.length * 32 + 12, 44] }) as const,
    ),
    ...Object.fromEntries(
      Object.entries(skillNames).map(([id, text]) => [
        `zd_fonts_skill${id}_png`,
        { kind: 'ribbon', text, tone: 'ink', size: [209, 47] },
      ]),
    ),
    ...Object.fromEntries(
      Object.values(figures).map(([picture, height, icon, tone]) => [
        picture,
        { icon, tone, size: [height, height] },
      ]),
    ),
    'zd_bg_zdcj*_jpg': {
      kind: 'paving',
      // The first is that of fights in the snow of the new year; where nobody names a ground, a report brings its own.
      place: ['winter', 'forest', 'cave', 'desert', 'mountains', 'volcano', 'sea', 'heaven', 'battlefield'],
    },
    // The kind is in the name: see `Ground`.
    'zd_bg_*_*_jpg': (kind, place) => ({ kind: kind as KindName, place: place as PlaceName }),
    zd_bar_npcah_png: { kind: 'bar', tone: 'red' },
    zd_bar_npcal_png: { kind: 'bar', tone: 'jade' },
    zd_bar_npcb_png: { kind: 'bar', tone: 'ink' },
    zd_bar_shield_png: { kind: 'bar', tone: 'blue' },
    ...Object.assign({}, ...uniqueSkills.map(({ picture }) => picture)),
    zd_img_dart_png: { icon: 'polar-star', tone: 'cyan', size: [64, 64] },
    zd_img_orb_png: { icon: 'sun', tone: 'gold', size: [56, 56] },
  },
  unsent: {
    'FightReport.stars': 'the modules whose victories bring stars add them',
    ...Object.fromEntries(
      ['FightAttack.atbes', 'FightTarget.ef', 'FightTarget.es', 'FightEffect.us'].map((key) => [
        key,
        'no skill of the sample tables does this',
      ]),
    ),
  },
  replies: {
    FIGHT_TEST_REQ: {},
    FIGHT_TESTAVA_REQ: ({ name }, { wish }, player) => {
      const foe = { ...person(1), ...(name ? { n: name } : {}) };
      const log = `${player.aid} : ${foe.n}`;
      return { body: { rst: { ...fightReport(player, { foe, ...wish }), log } } };
    },
  },
  state: () => ({ wish: kinds[0]! }),
  visits: [['FightBattle', true], ...watched],
});
