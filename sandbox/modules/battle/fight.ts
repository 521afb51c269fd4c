/*
 * Supplies the tables, texts and pictures that battles draw on, and answers the requests for a
 * test battle. Several tables and pictures grow from one list: `figures` gives the skins and the
 * sizes of their pictures, `skillNames` the picture names in the skill rows and the pictures
 * themselves, so a new entry reaches both sides. Which battle the test plays is kept in `wish`: a
 * visit from `watched` puts one of `kinds` there, and FIGHT_TESTAVA_REQ builds its report from it.
 */
import { type LightName, light } from '@sandbox/art/battle/lightClips';
import { FIGHTER_HEIGHT, figureRow } from '@sandbox/art/figures/figureRow';
import type { KindName } from '@sandbox/art/rules';
import type { PlaceName } from '@sandbox/art/settings';
import { skillNames, skillRows } from '@sandbox/fights/arts';
import { type FightWish, fightReport } from '@sandbox/fights/fightReport';
import { Effect } from '@sandbox/fights/looks';
import { defineSandbox, type GuardedVisit, type Row } from '@sandbox/module';
import { alone, packOf } from '@sandbox/modules/common/common-npcs';
import { person } from '@sandbox/people';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { FightScene, FlyFontIds } from '@/common/fight/FightReport';

/** An effect that shows a light at a position of the figure: 2 is its middle, 3 its head, 4 its feet. */
function shown(name: LightName, effectposition: number, iconname?: string): Row {
  // The anchor belongs to the clip, so both are taken from the same light and must go into the row
  // together.
  const { clip, x, y } = light(name);
  // Without an `iconname` the key is left out altogether rather than sent as undefined. Healing
  // has none, while shield, seal, burn, poison and rebirth name pictures that `words` draws.
  return {
    effectname: clip,
    effectposition,
    anchorx: x,
    anchory: y,
    fontposition: 2,
    ...(iconname && { iconname }),
  };
}
/**
 * Laid over the rows of stun, confusion, shield and seal. Healing, burning, poison, rebirth,
 * critical and parting go without it, so a new effect has to be put on one side or the other.
 */
const LASTING = { duringtype: 1 };

/**
 * Each picture with its text and tone. The width follows from the text, 36 for a character and 16
 * more: 闪避 becomes 88 by 44, 暴击穿透 160 by 44. Without `as const` the pairs would widen to lists of
 * strings, and the tones would lose their literal types.
 */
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
  zd_fonts_poison_png: ['中毒', 'jade'],
  zd_fonts_seal_png: ['封印', 'gray'],
  zd_fonts_rebirth_png: ['复活', 'jade'],
  xlz_fonts_xl_png: ['战力', 'gold'],
  xlz_fonts_xl2_png: ['战力', 'jade'],
} as const;

/** The figures of battles with their heights. */
const figures = {
  6001: ['zd_nan', FIGHTER_HEIGHT],
  6002: ['zd_nv', FIGHTER_HEIGHT],
} as const;

/** Where a player may improve who has lost, with the pictures of the buttons. */
const advice = {
  [ViewMapingIndex.PackView]: 'jsjm_btn_zhuangbei_png',
  [ViewMapingIndex.FaBaoMain]: 'jsjm_btn_fabao_png',
  [ViewMapingIndex.WeaponMainView]: 'jsjm_btn_shenbing_png',
};

/**
 * Keeps the keys and replaces the values. `make` gets a key as a string even where it is written
 * as a number, such as '6001' in `figures`.
 */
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

/**
 * One visit for each of `kinds`, so a battle added there gets its visit too. They open the same
 * view and differ only in the wish they set beforehand.
 */
const watched = kinds.map(
  (wish): GuardedVisit<State> => ({
    open: ['FightBattle', true],
    // Replaces the wish as a whole instead of merging into it, so no foe, team or blood of the
    // battle before stays behind.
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
      Object.entries(skillRows).map(([id, row]) => [
        id,
        { ...row, ...(id in skillNames && { skillflow: `zd_fonts_skill${id}_png` }) },
      ]),
    ),
    skill_effect: {
      [Effect.stun]: { ...shown('dizzy', 3), ...LASTING },
      [FlyFontIds.confusion]: { ...shown('dazed', 3), ...LASTING },
      [Effect.shield]: { ...shown('shield', 2, 'zd_fonts_shield_png'), ...LASTING },
      [Effect.seal]: { ...shown('bound', 2, 'zd_fonts_seal_png'), ...LASTING },
      [Effect.heal]: shown('healing', 4),
      [Effect.burn]: shown('burning', 4, 'zd_fonts_burn_png'),
      [Effect.poison]: shown('poisoned', 4, 'zd_fonts_poison_png'),
      [Effect.rebirth]: shown('phoenix', 4, 'zd_fonts_rebirth_png'),
      [Effect.critical]: shown('critical', 2),
      [Effect.parting]: shown('parting', 4),
    },
  },
  texts: { 1776: '{0}回合内获胜' },
  pictures: {
    ...mapped(
      words,
      ([text, tone]) => ({ kind: 'word', text, tone, size: [text.length * 36 + 16, 44] }) as const,
    ),
    ...Object.fromEntries(
      Object.entries(skillNames).map(([id, text]) => [
        `zd_fonts_skill${id}_png`,
        { kind: 'ribbon', text, tone: 'ink', size: [209, 47] },
      ]),
    ),
    ...Object.fromEntries(
      Object.values(figures).map(([picture, height]) => [picture, { size: [height, height] }]),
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
      // The person is spread into a new object, so a name from the request does not change the
      // person that other code may get. Without a name he keeps his own.
      const foe = { ...person(1), ...(name ? { n: name } : {}) };
      const log = `${player.aid} : ${foe.n}`;
      // The wish stands after `foe` and wins: the first two of `kinds` name no foe and meet the
      // one made above, while the last two bring their own. `log` comes last and would replace one
      // in the report.
      return { body: { rst: { ...fightReport(player, { foe, ...wish }), log } } };
    },
  },
  // A wish is there from the start, so the plain visit below and a request before any visit from
  // `watched` get the first kind. The object is shared with `kinds`; changing a field of it would
  // change that list as well.
  state: () => ({ wish: kinds[0]! }),
  visits: [['FightBattle', true], ...watched],
});
