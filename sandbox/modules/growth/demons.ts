/*
 * Lets a player fight an inner demon for stages and temper four attributes of his body with items.
 * The constants and level rows feed both the replies and the served tables, so a limit changed at
 * the top changes in both. The replies alter the player's state in place: a won fight raises lv,
 * an item raises attrs up to the cap of flv, and a breakthrough raises flv and with it the cap.
 * The blessing lies outside this state, in the buff module, and can turn a fight that would be
 * lost.
 */
import { entries } from '@sandbox/art/look';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, levels, numbered, pairsText, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { alone } from '@sandbox/modules/common/common-npcs';
import { bless, blessingOf, isBlessed } from '@sandbox/modules/player/buff';
import { AttrId } from '@/common/config/AttrId';
import { DemonsViewType } from '@/game/module/growth/demons/DemonsConst';

const id = itemIds('growth', 'Demons');
/**
 * These ids key the items, the supplies and the prices. BREAKER has no entry in POWER because it
 * pays for breakthroughs and raises no attribute itself.
 */
const [WEAK, MIDDLING, STRONG, BREAKER] = [id(1), id(2), id(3), id(4)];
const items = sampleItems([
  [WEAK, '炼体散', 3, 'powder green', '化入汤中浸浴，淬炼肉身所用。'],
  [MIDDLING, '炼体液', 6, 'porcelain-vase red', '药力透入筋骨，淬炼肉身所用。'],
  [STRONG, '炼体髓', 9, 'crystal-growth orange', '洗髓伐毛，脱胎换骨，淬炼肉身所用。'],
  [BREAKER, '破体石', 10, 'stone-sphere red', '肉身圆满之时，借此再进一重。'],
]);
/** What one of each adds to every attribute. */
const POWER: Record<number, number> = { [WEAK]: 10, [MIDDLING]: 30, [STRONG]: 80 };

const { GONGJI, FANGYU, QIXUE, SHANBI } = AttrId;
/**
 * The order matters: the first entry here is key 1 in a player's attrs and comes first in
 * demons_attr, so moving an entry would hand one attribute's value to another.
 */
const TEMPERED = [GONGJI, FANGYU, QIXUE, SHANBI];
/**
 * Checked by the fight reply and served as enterNum, so both follow one number.
 */
const CHALLENGES = 5;

/**
 * The end of the climb: stages has no row 21, so a player at lv 20 is refused further fights.
 */
const STAGES = 20;
/** A player has what all the stages behind him give together. */
const stages = levels(1, STAGES, (lv) => ({
  attr: pairsText({ [GONGJI]: 40, [FANGYU]: 20, [QIXUE]: 400 }, lv),
  challenge: lv * 6,
}));
/**
 * Keyed by flv. Row 3 caps each attribute at 3000, asks 3 BREAKER and has a demand of 16; the
 * demand of row 1 is 0.
 */
const flesh = levels(1, 6, (lv) => ({
  attrmax: lv * 1000,
  breaknum: `${BREAKER}:${lv}`,
  demand: (lv - 1) * 8,
}));

/** A seal that holds has nothing to say; one that doesn't names the body that it takes. */
const sealed = Object.fromEntries(range(0, 2).map((seal) => [`sealBtn${seal}`, 'this seal holds']));

/** The inner demon, who wins every third fight against a player without a blessing, and the tempering. */
export default defineSandbox<{ lv: number; n: number; flv: number; attrs: Record<string, number> }>({
  supplies: `${WEAK}:45;${MIDDLING}:25;${STRONG}:12;${BREAKER}:3`,
  firstSupplies: `${WEAK}:5`,
  // Both cases name all four keys of attrs, since the tempering reply walks the keys it finds and
  // would never raise an absent one. flv starts at 1, the first row of flesh.
  state: (player) =>
    isNewcomer(player)
      ? { lv: 0, n: 0, flv: 1, attrs: { 1: 0, 2: 0, 3: 0, 4: 0 } }
      : { lv: 2, n: 0, flv: 1, attrs: { 1: 400, 2: 250, 3: 600, 4: 300 } },
  veteran: (state, player) => {
    state.lv = keptUp(player, STAGES);
  },
  // Object.assign resets the state and hands it back, so one expression clears the count and puts
  // the new 0 into the push.
  newDay: (state) => ({ DEMONS_PUSH: { n: Object.assign(state, { n: 0 }).n } }),
  attributes: ({ lv, attrs }) => [
    ...range(1, lv).map((stage) => stages[stage]?.attr ?? ''),
    ...TEMPERED.map((type, index) => ({ [type]: attrs[index + 1] ?? 0 })),
  ],
  replies: {
    DEMONS_LOAD_REQ: (_request, state, player) => ({ body: { ...state, bid: blessingOf(player) } }),
    DEMONS_FIGHT_REQ: (_request, state, player) => {
      // Both tests come before the count is raised, so a refused request uses up no challenge.
      if (state.n >= CHALLENGES || !stages[state.lv + 1]) return REFUSED;
      // The count rises whether or not the fight is won. Of the counts 1 to 5 only 3 leaves no
      // remainder, so the day's third fight alone depends on the blessing.
      const won = ++state.n % 3 > 0 || isBlessed(player);
      const rst = fightReport(player, { foe: { group: alone('innerDemon') }, won, size: 1 });
      // A loss has still used a challenge, but it leaves lv alone and gives no blessing.
      if (!won) return { body: { n: state.n, rst } };
      // Blesses before the body is put together, so that blessingOf below reads the blessing as it
      // stands after the win.
      const pushes = bless(player);
      return { body: { lv: ++state.lv, n: state.n, rst, bid: blessingOf(player) }, pushes };
    },
    DEMONS_FLESH_REQ: ({ item, num }, { flv, attrs }, player) => {
      // Without a row the cap is 0; nothing lies below it then, and the request comes to no cost.
      const cap = flesh[flv]?.attrmax ?? 0;
      // One attribute below the cap is enough to go on; with all of them at the cap the cost is
      // false and the item isn't used.
      return paying(player, Object.values(attrs).some((value) => value < cap) && `${item}:${num}`, () => {
        const gain = (POWER[Number(item)] ?? 0) * Number(num);
        const below = Object.entries(attrs).filter(([, value]) => value < cap);
        // Six STRONG give 480. Under a cap of 1000, values of 400, 250, 600 and 300 become 880,
        // 730, 1000 and 780: what would pass the cap is lost.
        const risen = Object.fromEntries(below.map(([key, value]) => [key, Math.min(cap, value + gain)]));
        Object.assign(attrs, risen);
        return { attrs: risen };
      });
    },
    // The price is that of the level being left: going from 1 to 2 costs one BREAKER. At 6 there
    // is no row 7, so the cost is undefined and flv stays.
    DEMONS_BREAK_REQ: (_request, state, player) =>
      paying(player, flesh[state.flv + 1] && flesh[state.flv]?.breaknum, () => ({ flv: ++state.flv })),
  },
  tables: {
    item_base: items.rows,
    demons_init: initTable({
      openLv: 15,
      fight: 'xm_img_xinmo_fight_jpg',
      enterNum: CHALLENGES,
      priItem: `${WEAK},${POWER[WEAK]}`,
      cenItem: `${MIDDLING},${POWER[MIDDLING]}`,
      senItem: `${STRONG},${POWER[STRONG]}`,
    }),
    demons_piecewise: stages,
    demons_flesh: flesh,
    demons_attr: numbered(TEMPERED.map((type) => ({ type }))),
    demons_potential: levels(1, 3, (tier) => ({
      target: TEMPERED.map((type) => `${type}:${tier * 1500 - 1000}`).join(';'),
      attr: [0.03, 0.07, 0.12][tier - 1],
    })),
  },
  texts: {
    586: '挑战失败',
    9167: '每日可挑战五次，每胜一重心魔，属性永久提升，并得初心祝福一小时：在此期间，再战心魔必胜。在“修炼”淬体越深，镇住心魔的封印越多。<br/>肉身淬炼以药力提升属性，全部圆满后方可突破。',
    10000: '<font color="0x4fdd67">{0}</font>',
    10001: '<font color="0xbf4949">{0}</font>',
    10002: '<font color="0x4c773a">{0}</font>',
    10103: '在“修炼”淬体至{0}，此封印方能生效',
    10105: '突破奖励',
    10106: '累计属性',
    10109: '境界达到{0}方可挑战',
    10111: '封印未全，心魔犹盛，若无初心祝福护持，胜负难料。仍要挑战吗？',
    10112: '肉身淬炼',
    10113: '初级淬炼',
    10115: '高级淬炼',
    10117: '在“修炼”淬体至{0}，方可突破',
    10118: '{0}/{1}',
    10119: '淬炼已至圆满',
    10120: '潜能',
    10121: '本阶潜能',
    10122: '激发条件',
    10123: '下阶潜能',
    10124: '淬炼属性',
    10125: '已至最高',
    10126: '{0}淬炼至{1}',
    10127: '<font color="0x4c773a">{0}</font>',
    10128: '<font color="0xbf4949">{0}</font>',
    10129: '{0}<font color="0xbf4949">（未达成）</font>',
    10130: '{0}<font color="0x4c773a">（已达成）</font>',
    10131: '<font color="0x6b5a44">{0}</font>',
  },
  titles: { xm_fonts_title_xinmo_png: '心魔' },
  groups: { release_demons: ['xm_img_xinmo_bg_jpg', 'xm_img_demon_png'] },
  pictures: {
    ...items.pictures,
    xm_img_xinmo_bg_jpg: { tone: 'purple', place: 'cave' },
    xm_img_xinmo_fight_jpg: { kind: 'wilds', place: 'cave' },
    xm_img_demon_png: { kind: 'hero', icon: 'daemon-skull', tone: 'red' },
    xm_img_flesh_png: { kind: 'hero', icon: 'muscular-torso', tone: 'amber' },
    // Charms that hang in the air, no buttons.
    'xm_btn_seal*_png': {
      kind: 'item',
      icon: ['talisman+欲', 'talisman+嗔', 'talisman+痴'],
      tone: 'gold',
      size: [120, 150],
    },
    ...entries({ xm_btn_qianneng_png: ['潜能', 'aura cyan'] }),
  },
  visits: [
    { open: ['DemonsView'], idle: sealed },
    { open: ['DemonsView', DemonsViewType.meat], idle: sealed },
    ['DemonsPotentialView'],
  ],
});
