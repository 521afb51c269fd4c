/*
 * Keeps the companions whom a player knows, from the first meeting through gifts and challenges to
 * a shared residence and dual cultivation. `los` holds one record for each, and the requests
 * change it in place and send it back. Full friendship opens the residence, and living there opens
 * dual cultivation, which is bound by a daily count and a rest for each companion. Requests that
 * name a companion go through `about`, which turns down unknown ones. The tables and texts are
 * built from the same list of people and the same constants that the rules use.
 */
import { personRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { canBeat, isNewcomer } from '@sandbox/levelOf';
import { type Answer, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import npcs from '@sandbox/modules/common/common-npcs';
import { logged } from '@sandbox/modules/home/log';
import { satFor, satShare } from '@sandbox/modules/player/avatar';
import { timeLeft } from '@sandbox/timeLeft';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { LogType } from '@/common/log/LogType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { LoverRecord } from '@/game/module/social/lovers/LoverVo';

/**
 * `friendShip` is both the most that a companion can reach and what moving in requires;
 * `accommodate` is how many can live in the residence at once.
 */
const settings = { friendShip: 100, accommodate: 3 };
const A_DAY = 3;
/**
 * In milliseconds: a companion rests for 15 seconds after a dual cultivation.
 */
const REST = 15_000;
/** A dual cultivation is worth so many minutes of sitting, and that is told as a share of the next breakthrough. */
const WORTH = 64;
/**
 * Worked out from WORTH once, when the module loads, and put into several texts, so that these
 * follow when WORTH changes.
 */
const SHARE = `突破所需修为的${Math.round(100 * satShare(WORTH))}%`;
/** Lines of the log. */
const [MET, MOVED_IN] = [1101, 1102];
const TOKEN = itemIds('social', 'Lovers')(1);

/** What they are like, and what they are good at. */
const [GENTLE, HEARTY, GIFTED, COOL] = [1, 2, 3, 4];
const [PILLS, MUSIC, SWORDS] = [1, 2, 3];

/** The first is the teacher of the first sect; the others live nowhere else. */
const people: [npc: number, name: string, look: string, nature: number, skill: number, des: string][] = [
  [102, '', '', COOL, PILLS, '性子清冷，唯独对门下弟子极有耐心。'],
  [9101, '柳含烟', 'nv7', GENTLE, MUSIC, '江南柳家的小女儿，一手好琴。'],
  [9102, '苏慕白', 'nan8', HEARTY, SWORDS, '仗剑游历四方，酒壶从不离身。'],
  [9103, '白璃', 'nv25', COOL, MUSIC, '来历成谜，有人见她在月下化作白狐。'],
  [9104, '顾长风', 'nan29', COOL, SWORDS, '沉默寡言，答应的事从不食言。'],
  [9105, '云裳', 'nv2', GENTLE, PILLS, '采药为生，识得山中每一株草木。'],
];

/**
 * `param` holds the id of the companion whom the item introduces; LOVER_OPEN_REQ reads it from the
 * item's row.
 */
const items = sampleItems([
  [
    TOKEN,
    '白璃的玉佩',
    7,
    'gem-pendant mint',
    '持此玉佩，可与白璃相识。',
    { canuse: 1, effecttype: EffectType.FRIEND, param: '9103' },
  ],
]);

interface Known extends LoverRecord {
  /**
   * Friendship, from 0 to `settings.friendShip`.
   */
  f: number;
}
interface State {
  /**
   * How many dual cultivations are left today, for all companions together.
   */
  ln: number;
  /**
   * By the companion's id. One who is released stays here with `xf` and `f` at 0, so he is still
   * known and can't be met a second time.
   */
  los: Record<number, Known>;
  /** Until when each companion rests from dual cultivation. */
  rests: Record<number, number>;
}

/**
 * The skill is the fifth entry of a person's row. An id that isn't in the list counts as PILLS.
 */
const skillOf = (npc: number) => people.find(([id]) => id === npc)?.[4] ?? PILLS;
/**
 * A new record each time, of one who doesn't live in the residence. Putting it over an old one
 * loses whatever that had gained.
 */
const meet = (id: number, f = 0): Known => ({ id, f, xf: 0, xt: 0, g: 0, mh: 0, fed: skillOf(id) });
const residents = ({ los }: State) => Object.values(los).filter(({ xf }) => xf).length;
/** Two live in the residence: one stays when the other is released. */
const moveIn = ({ los }: State) => {
  // Both must be known already, or `Object.assign` throws on the missing record; each starting
  // state has them. Friendship is filled up too, as it would have to be for moving in by request.
  for (const id of [9101, 102]) Object.assign(los[id]!, { f: settings.friendShip, xf: 1 });
};
/**
 * Stops at the top: 95 and a challenge's 10 give 100, not 105. The record itself is changed and
 * returned, so callers can send it at once.
 */
const befriend = (lover: Known, more: number) =>
  Object.assign(lover, { f: Math.min(settings.friendShip, lover.f + more) });

/** Lets a companion whom the player knows think better of him; for `pushes`. */
export function endear(player: Player, npc: number, more: number): Reply['pushes'] {
  // If the player doesn't know the companion, the result is undefined and nothing changes.
  const lover = player.stateOf<State>('lovers').los[npc];
  return lover && { LOVER_PUSH: { los: [befriend(lover, more)] } };
}

/**
 * Reads the player's tables, as the first companion's name isn't written in `people`.
 */
const nameOf = ({ tables }: Player, id: number) => tables.npc_base?.[id]?.name;
/** Companions that live in the residence aren't listed, so the log says who has moved there. */
const tell = (player: Player, line: number, id: number) =>
  logged(player, LogType.LOVER, line, nameOf(player, id));

/** The answer to a request that names a companion whom the player knows. */
function about(answer: (lover: Known, state: State, player: Player) => object): Answer<State> {
  // The id may come as text, so it is made a number first. The answer gets the record itself, not
  // a copy, and what it changes there lasts.
  return ({ npcId }, state, player) => {
    const lover = state.los[Number(npcId)];
    return lover ? answer(lover, state, player) : REFUSED;
  };
}

/** Companions. A gift brings 20 of friendship, a challenge 10. */
export default defineSandbox<State>({
  supplies: `${ItemIds.Gift}:10`,
  firstSupplies: `${ItemIds.Gift}:3`,
  // Who begins just now has yet to make friends with them.
  state: (player) => ({
    ln: A_DAY,
    los: isNewcomer(player)
      ? { 102: meet(102), 9101: meet(9101), 9102: meet(9102) }
      : { 102: meet(102, 20), 9101: meet(9101, 80), 9102: meet(9102, 40) },
    rests: {},
  }),
  veteran: (state, player) => {
    // Two more acquaintances at 10 of friendship. 9104 is left out and stays unknown.
    for (const id of [9103, 9105]) state.los[id] = meet(id, 10);
    // Must come before the loop, which picks those with `xf` set; otherwise no one would be found
    // and the log would miss their moving in.
    moveIn(state);
    for (const { id } of Object.values(state.los).filter(({ xf }) => xf)) tell(player, MOVED_IN, id);
  },
  // He has been with those who live with him this morning.
  yesterday: (state) => {
    // The day's count is used up only if someone lives in the residence; `newDay` fills it again.
    if (residents(state)) state.ln = 0;
  },
  // Sets the count and reads it back from the same object, so state and message can't differ.
  newDay: (state) => ({ LOVER_PUSH: { ln: Object.assign(state, { ln: A_DAY }).ln } }),
  replies: {
    // `mcd`, the rest still to go, is reckoned at each request and added to a copy, so it isn't
    // kept in the state. One who hasn't rested yet counts from 0, a time long past.
    LOVER_LOAD_REQ: (_request, { ln, los, rests }) => ({
      body: {
        ln,
        los: Object.values(los).map((lover) => ({ ...lover, mcd: timeLeft(rests[lover.id] ?? 0) })),
      },
    }),
    LOVER_OPEN_REQ: ({ itemId, cid }, { los }, player) => {
      // An unknown item gives NaN and one without a usable `param` gives NaN or 0; the next line
      // refuses them.
      const id = Number(player.tables.item_base?.[Number(itemId)]?.param);
      // Taking the item stands last on purpose: the earlier checks stop the line first, so a
      // refused request costs nothing. `cid` counts from 1 and the bag's places from 0.
      if (!id || los[id] || !bagOf(player).takeFrom(Number(cid) - 1, Number(itemId), 1)) return REFUSED;
      los[id] = meet(id);
      // The bag's news are asked for after the item is taken, so that they can show it gone.
      const pushes = { ...bagOf(player).news(), ...tell(player, MET, id), LOVER_PUSH: { los: [los[id]] } };
      return { pushes };
    },
    LOVER_GIFT_REQ: about((lover, _state, player) =>
      paying(player, lover.f < settings.friendShip && `${ItemIds.Gift}:1`, () => ({
        los: [befriend(lover, 20)],
      })),
    ),
    LOVER_FIGHT_REQ: about((lover, _state, player) => ({
      body: { rst: fightReport(player, { foe: { npc: lover.id }, won: canBeat(player, lover.id) }) },
      pushes: { LOVER_PUSH: { los: [befriend(lover, 10)] } },
    })),
    LOVER_XIANFU_REQ: about((lover, state, player) => {
      // Needs friendship of 100 and a free place: with three residents a fourth is refused until
      // one is released.
      if (lover.f < settings.friendShip || residents(state) >= settings.accommodate) return REFUSED;
      // `xt` keeps the moment of moving in.
      const body = { los: [Object.assign(lover, { xf: 1, xt: Date.now() })] };
      return { body, pushes: tell(player, MOVED_IN, lover.id) };
    }),
    LOVER_FORGET_REQ: about((lover) => ({ body: { los: [Object.assign(lover, { xf: 0, f: 0 })] } })),
    LOVER_MAKE_REQ: about((lover, state, player) => {
      // Three conditions: the companion lives in the residence, the day's count isn't 0, and his
      // own rest is over. Another resident may be ready meanwhile, as rests are kept for each.
      if (!lover.xf || !state.ln || timeLeft(state.rests[lover.id] ?? 0)) return REFUSED;
      state.rests[lover.id] = Date.now() + REST;
      // Counted down before it is sent, so the first of the day's three answers 2. `mcd` goes on a
      // copy here too, with the full rest that has just begun.
      const body = { suc: 1, ln: --state.ln, los: [{ ...lover, mcd: REST }] };
      // The gain is `satFor` of WORTH minutes for this player, given as an item through the bag,
      // whose news then go out with the log line.
      const news = bagOf(player)
        .give([{ k: ItemIds.exp, v: satFor(WORTH, player) }])
        .news();
      return {
        body,
        pushes: { ...news, ...logged(player, LogType.MAKELOVE, 1201, nameOf(player, lover.id)) },
      };
    }),
  },
  tables: {
    item_base: items.rows,
    lovers_init: initTable(settings),
    npc_base: Object.fromEntries(
      people.slice(1).map(([id, name, look], index) => [
        id,
        {
          ...npcs.tables?.npc_base?.[look.startsWith('nv') ? 102 : 103],
          ...{
            id,
            name,
            model: id,
            image: `npc_head_${look}_png`,
            desc: '{0}修为。',
            position: '散修',
            sectpos: 0,
          },
          sectnmae: ['百花谷', '太虚观'][index],
        },
      ]),
    ),
    skin_skin: Object.fromEntries(people.slice(1).map(([id, , look]) => [id, personRow(`npc_${look}`)])),
    lovers_lovers: Object.fromEntries(
      people.map(([npc, , , nature, , des], index) => [
        npc,
        { id: index + 1, npc, des, nature, born: GIFTED },
      ]),
    ),
    lovers_lovereff: numbered(
      [
        '温婉：轻声细语，待人和气',
        '豪爽：有酒同饮，有难同当',
        '灵体：生来便与灵气相亲',
        '清冷：话虽不多，句句真心',
      ].map((desc) => ({ desc })),
    ),
    lovers_subskill: numbered([
      { name: '丹道', desc: '闲时常在炉边炼丹' },
      { name: '音律', desc: '一曲可静人心神' },
      { name: '剑道', desc: '兴起时舞剑，落花不沾衣' },
    ]),
    lovers_lovetype: numbered([
      { chat: '阴阳相济，气机交融', chat2: `一夕之功，得${SHARE}` },
      { chat: '对坐论道，心意相通', chat2: `东方既白，得${SHARE}` },
      { chat: '抵掌运功，真气流转', chat2: `彼此有悟，得${SHARE}` },
    ]),
    chat_lover: {
      [MET]: { content: '游历途中结识了<font color="0x833f03">{0}</font>' },
      [MOVED_IN]: { content: '<font color="0x833f03">{0}</font>搬进了知己居，见「双修」页' },
    },
    chat_makelove: { 1201: { content: `与<font color="0x833f03">{0}</font>双修一夕，得${SHARE}` } },
  },
  texts: {
    45: '道友',
    46: '双修',
    47: '好感 <font color="0xbf4949">{0}</font>',
    48: '尚未相识',
    49: '知己居中尚无知己',
    54: '从今日起，同住知己居',
    56: `今日还可双修 {0} 次，每次得${SHARE}`,
    57: '确定与其相忘于江湖？<br/>昔日好感将尽数散去。',
    58: '知己居已空无一人',
    59: '从此相忘于江湖',
    66: '收功',
    68: '知己正在闭关',
    69: '知己正在调息',
    70: '知己外出未归',
    71: '知己有伤在身',
    74: '全部',
    75: '情深',
    76: '相识',
    77: '未识',
    78: '知己居 {0}/{1}',
    3152: '{0}/{1}',
    9088: '你与{0}相识了',
  },
  titles: { dl_fonts_daolv_png: '仙途知己' },
  pictures: {
    ...items.pictures,
    df_bg_xld_jpg: { kind: 'backdrop', place: 'garden' },
    df_bg_sxd_jpg: { kind: 'backdrop', place: 'night' },
    sx_mc_gbpl: { motion: 'bob', icon: 'lotus', tone: 'pink', size: [110, 110] },
    sx_img_bg_png: { kind: 'scene', place: 'pond', size: [672, 960] },
    dl_img_menpai_png: { kind: 'coin', icon: 'pagoda', tone: 'bronze' },
    ...entries({
      dl_btn_rizhi_png: ['双修录', 'open-book amber'],
      dl_btn_xiangwang_png: ['相忘', 'broken-heart gray'],
    }),
  },
  visits: [
    { open: ['Lovers'], opensMore: true },
    { open: ['Lovers', ViewConst.LoversRoom], given: moveIn },
    {
      open: ['LoversRole', 9101],
      given: ({ los }) => {
        // Starts this visit with a fresh record at 80, whatever an earlier visit left: she no
        // longer lives in the residence, and one gift of 20 brings her to the 100 needed for
        // moving in.
        los[9101] = meet(9101, 80);
      },
    },
    ['LoversMakeLove', 9101],
    ['LogMakeLove'],
  ],
});
