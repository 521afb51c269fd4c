/*
 * Plays the server's part in the ascension, with one State for each player. There are several ways
 * to the keeper's questions: a paid run through two map chapters, a start without a run, an elder
 * who leads the player, or the spouse's invitation. Each of them sets qs, and answering clears it
 * and sets fl to 1. Requests change the state and reply through news, while beat delivers what
 * takes time, the elder's and the spouse's answers. Within a run, arrive and deal move the stage
 * on from monsters to boss to exit.
 */
import { personRow } from '@sandbox/art/figures/figureRow';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, REFUSED, SHORT } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { type Change, defineSandbox, onlyKept, type Player } from '@sandbox/module';
import { mailTo } from '@sandbox/modules/social/mail';
import { person } from '@sandbox/people';
import { Told, Until } from '@sandbox/Told';
import { timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import {
  ImmMapPosType,
  ImmortalDragonState,
  ImmortalStoryResType,
  ImmortalType,
  LoadLead,
  selRewardType,
} from '@/game/module/adventure/immortal/ImmortalConst';
import { cellsWith, letterOn, mapRows, type Plan, readMoves } from './maps';

/**
 * An item and its amount, joined by a colon. The purchase and the cost in immortal_init both read
 * this constant, so the price shown is the price taken.
 */
const TICKET = `${ItemIds.stone}:500`;
/**
 * Ids of rows in immortal_question. This very array is put into the state, so qs must be replaced
 * as a whole and not changed in place.
 */
const QUESTIONS = [1, 2];
const MINUTE = 60_000;
/** Until an elder answers who has asked to be led, and a spouse who is invited. */
const PATIENCE = 10_000;
/** What an invitation to the spouse takes: this, or else that. */
const [GUIDE_ITEM, GUIDE_COST] = ['1614:9', `${ItemIds.gold}:99`];

/** Entry, exit, monsters, the boss, somebody with a story. */
const legend = {
  E: `${ImmMapPosType.enter}|0|`,
  X: `${ImmMapPosType.exit}|0|`,
  m: `${ImmMapPosType.immMonster}|1|2`,
  B: `${ImmMapPosType.immBoss}|2|3`,
  S: `${ImmMapPosType.immStory}|3|`,
};

/**
 * One plan for each chapter, found by id - 1. Cells count from 1, so in the first the entry is at
 * x 4, y 8. A plan needs an E, because newRun starts there, and at least one m and one B or S: a
 * stage ends only when a cell of its kind is dealt with, so without one the exit would stay shut.
 */
const plans: Plan[] = [
  ['.......', '...X...', '.......', '...B...', '.......', '.m...m.', '.......', '...E...', '.......'],
  ['.......', '...X...', '.......', '...S...', '.......', '...m...', '.......', '...E...', '.......'],
];

/**
 * Runs parallel to plans. The table takes nextid from the length of this list, but arrive goes by
 * the length of plans, so a chapter must be added to both.
 */
const chapters = ['南天门', '问心路'];
/**
 * One id for the npc, her skin and the foe whom the player fights if he tries force.
 */
const FAIRY = itemIds('adventure', 'Immortal')(1);
const fairy = { icon: 'npc_head_nv9_png', name: '守路仙子', des: '此路只渡有心人。你为何求仙？' };
/**
 * The values are the keys of immortal_base, the options held in storys and the sel that a request
 * sends back.
 */
const Story = { answer: 1, force: 2, ask: 3, leave: 4 };

/**
 * A walk through one chapter. The stage in state picks, less 1, the letters that count in arrive.
 * The cells in deals stay there when the stage changes, so none is dealt with twice; storys holds
 * the options open right now and is emptied by each move.
 */
interface Run {
  id: number;
  p: GridPos;
  state: number;
  deals: GridPos[];
  hp: number;
  thp: number;
  storys: number[];
}

interface State {
  /**
   * 0 before the ascension and 1 after it; starting a run and asking to be led are refused once it
   * is set.
   */
  fl: number;
  st?: number;
  dvo?: Run;
  qs?: number[];
  /** Until when an invitation to be guided waits for the player, and until when that of the spouse; 0 for none. */
  invitedUntil: number;
  wooedUntil: number;
  told: Told;
  /**
   * Set by the purchase and used up when a run starts, so a run that was lost needs a new ticket.
   */
  hasTicket?: boolean;
  /** When an elder comes for the player, who has asked for one. */
  ledAt?: number | undefined;
  /** The elder whom he has invited, if he has chosen one; and when the invited spouse follows him. */
  elder?: string;
  followedAt?: number | undefined;
  /** Which guides are listed. */
  page: number;
}

/**
 * Starts on the plan's entry with nothing dealt with. The health is handed on from the chapter
 * before, while its cap stays 1000: three fights at 120 each in the first chapter leave 640 for
 * the second.
 */
function newRun(id: number, hp = 1000): Run {
  const [p] = cellsWith(plans[id - 1]!, 'E');
  return { id, p: p!, state: ImmortalDragonState.monsters, deals: [], hp, thp: 1000, storys: [] };
}

/**
 * The part that told keeps track of. The run and the questions stay out, as news and the load
 * reply add them in full.
 */
const standing = ({ fl, st, invitedUntil, wooedUntil }: State) => ({
  ...{ fl, st },
  iCd: new Until(invitedUntil, timeLeft),
  mCd: new Until(wooedUntil, timeLeft),
});

/** What has changed. Only a run and questions are told each time: what doesn't name them ends them. */
const news = (state: State) => ({ ...state.told.news(standing(state)), dvo: state.dvo, qs: state.qs });

/**
 * Returns a function, so that the stages and the visits can share it. Each call sets the deadline
 * anew, five minutes (300,000 ms) from now, whatever was left of the old one.
 */
const invited = (invitation: 'invitedUntil' | 'wooedUntil') => (state: State) => {
  state[invitation] = Date.now() + 5 * MINUTE;
  return { IMMORTAL_PUSH: news(state) };
};

/** An elder opens the gate for the player, unless he is on his way by now. Only the keeper's questions are left. */
const lead: Change<State> = (state, player) => {
  // The request is dropped before the next check, not after it. A player who has set out by
  // himself in the meantime thus loses it, instead of being led at some later beat.
  if (!state.ledAt || timeLeft(state.ledAt)) return undefined;
  state.ledAt = undefined;
  if (state.fl || state.dvo || state.qs) return undefined;
  state.qs = QUESTIONS;
  const elder = state.elder ?? person(0).n;
  const content = `${elder}已为道友叩开仙门。请往仙界之门，答过守门仙翁，便可飞升。`;
  return {
    IMMORTAL_PUSH: news(state),
    ...mailTo(player, { title: '前辈接引', cn: `${elder}来信{0}`, content }),
  };
};

/** The spouse follows who has ascended. */
const follow: Change<State> = (state, player) => {
  if (!state.followedAt || timeLeft(state.followedAt)) return undefined;
  // Cleared before the spouse is looked up, so that without a spouse the wait simply ends and
  // isn't tried again on each beat.
  state.followedAt = undefined;
  const { n } = spouseOf(player) ?? {};
  if (!n) return undefined;
  const letter = { title: '比翼飞升', cn: `${n}来信{0}`, content: '承君相邀，我已随你登临仙界。' };
  return { IMMORTAL_PUSH: { ...news(state), msCd: 0 }, ...mailTo(player, letter) };
};

/**
 * Reads the state of the marriage module, of which only the name is used. Both callers handle a
 * missing spouse: follow sends nothing, and the invitation is refused.
 */
const spouseOf = (player: Player) => player.stateOf<{ sd?: { n: string } }>('marriage').sd;

/** The player has dealt with his cell. A stage ends when all of its kind are dealt with. */
function deal(run: Run): void {
  // Keeps the cell object itself. That works because a move puts a new object into p and doesn't
  // alter the old one.
  run.deals.push(run.p);
  const left = cellsWith(plans[run.id - 1]!, run.state === ImmortalDragonState.monsters ? 'm' : 'BS');
  // In the first chapter one of the two monsters leaves the stage as it is; the second raises it,
  // and from then on the boss counts.
  if (left.every((cell) => run.deals.some((dealt) => isSameCell(dealt, cell)))) run.state++;
}

/**
 * What happens on the cell where a move ends. It changes the run, or replaces it in the state, and
 * returns only what the reply needs beyond a plain stop.
 */
function arrive(state: State, run: Run, player: Player): object {
  const letter = letterOn(plans[run.id - 1]!, run.p) ?? '.';
  // Only the letters of the present stage count: walking onto the boss while a monster is left
  // does nothing. A cell off the map reads as '.' and does nothing either.
  const isThere = ['m', 'BS', 'X'][run.state - 1]!.includes(letter);
  if (!isThere || run.deals.some((dealt) => isSameCell(dealt, run.p))) return {};
  if (letter === 'S') {
    // The cell isn't dealt with yet; that waits for the option chosen in IMMORTAL_STORY_REQ.
    run.storys = Object.values(Story);
    return {};
  }
  if (letter === 'X') {
    // Leaving the first chapter starts the second with the health that is left. Leaving the last
    // one ends the run and brings the questions.
    state.dvo = run.id < plans.length ? newRun(run.id + 1, run.hp) : undefined;
    if (!state.dvo) state.qs = QUESTIONS;
    return { st: MapMoveSt.win, qs: state.qs };
  }
  deal(run);
  run.hp -= 120;
  const ob = toPairList('1205:1');
  bagOf(player).give(ob);
  return { rst: fightReport(player, { foe: { group: letter === 'B' ? 3 : 2 } }), ob };
}

/**
 * Puts a visit in the middle of a run, without a ticket. The health of 760 is what two fights
 * leave of 1000. The changes go in last, so a given cell or stage replaces that of the new run;
 * the id is also passed to newRun, so that the entry fits the chapter.
 */
const underWay = (changes: Partial<Run>) => (state: State) => {
  state.st = ImmortalType.dragon;
  state.dvo = { ...newRun(changes.id ?? 1, 760), ...changes };
};

const buildings = [
  ['feishengge_png', 'xd_fonts_fsg_png', '成就阁', 'pagoda', 'gold'],
  ['xd_img_jz02_png', 'txj_img_rk_png', '探仙界', 'well', 'cyan'],
  ['lianbaolu_png', 'lc_fonts_qft_png', '祈福礼包', 'star-altar', 'rose'],
  ['xianshige_png', 'fsg_fonts_lbl_png', '炼宝炉', 'tripod', 'orange'],
  ['lingchongge_png', 'lc_fonts_lcg_png', '灵宠阁', 'fox', 'jade'],
] as const;

/** The ascension: two short chapters, the keeper's questions, and guides. */
export default defineSandbox<State>({
  // A function, so that each state gets a Told of its own.
  state: () => ({ fl: 0, page: 0, invitedUntil: 0, wooedUntil: 0, told: new Told() }),
  veteran: (state) => {
    state.fl = 1;
  },
  stages: {
    飞升: {
      未飞升: (state) => ({
        IMMORTAL_PUSH: news(Object.assign(state, { fl: 0, dvo: undefined, qs: undefined })),
      }),
      有人求引: invited('invitedUntil'),
      道侣相邀: invited('wooedUntil'),
    },
  },
  // One of the two at most goes out in a beat. If both are due, follow isn't called, its deadline
  // stays, and it gets its turn on a later beat.
  beat: (state, player) => lead(state, player) ?? follow(state, player),
  unsent: onlyKept(
    'ImmortalBody.fd',
    ...['fi', 'fn', 'bn', 'isw', 'iAid'].map((key) => `ImmortalModel.${key}`),
  ),
  replies: {
    IMMORTAL_LOAD_REQ: (_request, state) => {
      const { dvo, qs } = state;
      return { body: { ...state.told.all(standing(state)), dvo, qs } };
    },
    IMMORTAL_BUY_REQ: (_request, state, player) => {
      const bag = bagOf(player);
      // A ticket in hand skips the payment, so asking twice doesn't charge twice.
      if (!state.hasTicket && !bag.pay([toPair(TICKET)])) return SHORT;
      state.hasTicket = true;
      return { body: news(state), pushes: bag.news() };
    },
    IMMORTAL_START_REQ: ({ style }, state) => {
      const isRun = style === ImmortalType.dragon;
      // Only the run needs a ticket; the other style goes straight to the questions.
      if (state.fl || state.dvo || (isRun && !state.hasTicket)) return REFUSED;
      Object.assign(state, { st: style }, isRun ? { dvo: newRun(1), hasTicket: false } : { qs: QUESTIONS });
      return { body: news(state) };
    },
    IMMORTAL_MOVE_REQ: ({ moves }, state, player) => {
      const run = state.dvo;
      // The steps must join up from where the player stands, but only the last cell has an effect.
      // In the second chapter '4:7,4:6' from the entry at 4:8 ends on the monster, which costs 120
      // health.
      const last = run && readMoves(moves, run.p)?.at(-1);
      if (!run || !last) return REFUSED;
      // Must come before arrive, which may open the options again. Walking off the story's cell
      // closes them.
      Object.assign(run, { p: last, storys: [] });
      const outcome = arrive(state, run, player);
      // The outcome is spread after st, so that a win replaces the stop. The run is read from the
      // state again, because arrive may have put the next chapter there or ended it.
      return { body: { st: MapMoveSt.stop, ...outcome, dvo: state.dvo }, pushes: bagOf(player).news() };
    },
    IMMORTAL_STORY_REQ: ({ sel }, state, player) => {
      const run = state.dvo;
      if (!run?.storys.includes(Number(sel))) return REFUSED;
      // Asking again changes nothing, so all options stay open.
      if (sel === Story.ask) return { body: { st: ImmortalStoryResType.next, dvo: run } };
      if (sel === Story.force) {
        // Force ends the whole run in a lost fight, and its ticket is already spent.
        state.dvo = undefined;
        const rst = fightReport(player, { foe: { npc: FAIRY }, won: false });
        return { body: { st: ImmortalStoryResType.hit, rst } };
      }
      // With the options closed first, a repeated request is refused and the gift is given once.
      // Dealing with this cell also opens the exit, as it is the only one of its stage in the
      // second chapter.
      run.storys = [];
      deal(run);
      const ob = toPairList('1110:1;1011:1');
      return { body: { st: ImmortalStoryResType.next, dvo: run, ob }, pushes: bagOf(player).give(ob).news() };
    },
    IMMORTAL_ANS_REQ: ({ ans }, state, player) => {
      if (!state.qs) return REFUSED;
      Object.assign(state, { fl: 1, qs: undefined });
      // Only the first character counts: an answer that begins with 1 brings 1012:1, and whatever
      // else comes brings 1208:1.
      const ob = toPairList(String(ans).startsWith('1') ? '1012:1' : '1208:1');
      return { body: { ...news(state), ob }, pushes: bagOf(player).give(ob).news() };
    },
    IMMORTAL_APPLY_REQ: (_request, state) => {
      if (state.fl || state.dvo || state.qs) return REFUSED;
      // Asking again while an elder is on his way doesn't put him off; IMMORTAL_SENDINV_REQ, by
      // contrast, starts the wait afresh.
      state.ledAt ??= Date.now() + PATIENCE;
      return { body: news(state) };
    },
    IMMORTAL_LOADAPPLY_REQ: ({ opt }, state) => {
      // Five pages of five people: page 1 lists 5 to 9, page 4 lists 20 to 24, and then page 0
      // follows. Any other opt shows the same page again.
      if (opt === LoadLead.opt) state.page = (state.page + 1) % 5;
      return { body: { fvs: [0, 1, 2, 3, 4].map((index) => person(state.page * 5 + index)), aCd: 5000 } };
    },
    IMMORTAL_SENDINV_REQ: ({ name }, state) => {
      if (!name) return REFUSED;
      Object.assign(state, { elder: name, ledAt: Date.now() + PATIENCE });
      return { body: { ...news(state), sCd: MINUTE } };
    },
    IMMORTAL_DEALINV_REQ: (_request, state) => ({ body: news(Object.assign(state, { invitedUntil: 0 })) }),
    IMMORTAL_SENDMARRYINV_REQ: (_request, state, player) => {
      const bag = bagOf(player);
      if (!spouseOf(player)) return REFUSED;
      // Tries the item first and stops at the first price that the bag can pay, so gold is taken
      // only when the item falls short, and never both.
      if (![GUIDE_ITEM, GUIDE_COST].some((price) => bag.pay([toPair(price)]))) return SHORT;
      state.followedAt = Date.now() + PATIENCE;
      return { body: { ...news(state), msCd: MINUTE }, pushes: bag.news() };
    },
    IMMORTAL_DEALMARRYINV_REQ: ({ opt }, state) => {
      if (!timeLeft(state.wooedUntil)) return REFUSED;
      // Accepted or not, the invitation is used up, so a second reply is refused. Accepting leads
      // to the questions without a run.
      state.wooedUntil = 0;
      if (opt) Object.assign(state, { st: ImmortalType.marriage, qs: QUESTIONS });
      return { body: news(state) };
    },
  },
  tables: {
    immortal_init: initTable({
      ...{ cost: TICKET, rewardTime: '0:1|3:0.5', npcIcon: 'npc_head_m_30_png', npcName: '守门仙翁' },
      ...{
        finalDesc: '再往前一步，便是仙凡之别。道友可想好了？',
        option1: '我意已决',
        option2: '容我再想想',
      },
      ...{ guideDesc: '有人愿与你同登仙途，你可应允？', guideOption: '欣然同往,婉言谢绝', guideLv: 60 },
      ...{ marriageLv: 3, immLv: 60, guideItem: GUIDE_ITEM, guideCost: GUIDE_COST },
    }),
    npc_base: { [FAIRY]: { id: FAIRY, name: fairy.name, level: 100, model: FAIRY } },
    skin_skin: { [FAIRY]: personRow('npc_nv9') },
    immortal_base: {
      [Story.answer]: { ...fairy, type: 1, option: '为护所爱之人' },
      [Story.force]: { ...fairy, type: 2, option: '少废话，让开' },
      [Story.ask]: { ...fairy, type: 3, option: '请仙子再说一遍' },
      [Story.leave]: { ...fairy, type: 5, option: '容我再想想' },
    },
    immortal_chapter: Object.fromEntries(
      chapters.map((name, index) => {
        const id = index + 1;
        const pictures = {
          nameimg: `fs_fonts_zj${id}_png`,
          bgimg: `fs_map_zj${id}_jpg`,
          bgfighting: 'zd_bg_paving_heaven_jpg',
        };
        // The last chapter has -1 for its next: 1 leads to 2, and 2 to -1.
        return [id, { id, name, nextid: id < chapters.length ? id + 1 : -1, ...pictures }];
      }),
    ),
    immortal_map: mapRows(plans, () => legend),
    immortal_icon: {
      1: { image: 'npc_beast_1002_png', zoom: 1 },
      2: { image: 'npc_beast_1003_png', zoom: 1.4 },
      3: { image: fairy.icon, zoom: 1 },
    },
    immortal_opening: {
      1: { chapter: 1, desc: '云海尽头，天门巍然。' },
      2: { chapter: 1, desc: '守门灵兽不退，此门不开。' },
      3: { chapter: 2, desc: '过了天门，只剩一条问心路。' },
    },
    immortal_question: {
      1: { desc: '修行千载，你所求为何？', option: '长生久视|逍遥自在|庇佑苍生' },
      2: { desc: '凡尘旧事，你可放得下？', option: '尽皆放下|铭记于心' },
    },
  },
  texts: {
    609: '欲闯仙关，须先纳一份路引。',
    610: '路引已验。道友何时动身？',
    611: '缴纳{0} × {1}',
    612: '囊中羞涩',
    613: '即刻动身',
    614: '稍后再来',
    617: '以肉身硬渡天门，九死一生。道友当真要试？',
    618: '确定',
    620: '仙躯气血',
    621: '你我有缘，这些便赠予你了。',
    625: '邀请接引',
    626: '选择一位前辈',
    627: '或写下道号',
    634: '已向{0}发出邀请',
    637: '已传书诸位前辈，静候接引',
    915: '最多{0}个字',
    3041: '轻触继续',
    9236: '仙关之中气血不会恢复。<br/>清尽守关灵兽，镇守者方会现身；过了镇守者，出口自开。',
  },
  titles: {
    xd_fonts_title_png: '仙岛',
    fs_fonts_xianmen_png: '仙界之门',
    ...Object.fromEntries(chapters.map((name, index) => [`fs_fonts_zj${index + 1}_png`, name])),
  },
  pictures: {
    ...Object.fromEntries(
      buildings.flatMap(([picture, name, text, icon, tone]) => [
        [picture, { kind: 'crag', size: [240, 240], icon, tone }],
        [name, { kind: 'title', size: [170, 48], text }],
      ]),
    ),
    xd_bg_xiandao_jpg: { kind: 'scene', place: 'heaven' },
    fs_img_xianmen_png: { kind: 'hero', icon: 'heaven-gate', tone: 'gold' },
    'fs_map_zj*_jpg': { kind: 'ground', size: [1280, 2240], place: ['heaven', 'spring'] },
    yj_mc_txgx: { motion: 'halo', tone: 'gold', size: [300, 300] },
    fs_mc_gwsx_gy_001_png: { kind: 'shine', size: [253, 252] },
  },
  visits: [
    { open: ['Immortal'], opensMore: true },
    { open: ['ImmortalDoor'], given: invited('invitedUntil') },
    { open: ['ImmortalDoor'], given: underWay({ id: 2 }) },
    { open: ['ImmortalBuyTicket', ImmortalType.dragon], within: ['ImmortalDoor'] },
    { open: ['ImmortalBuyTicket', ImmortalType.body], within: ['ImmortalDoor'] },
    { open: ['ImmortalMap'], given: underWay({ p: { x: 4, y: 7 } }) },
    { open: ['ImmortalMap'], given: underWay({ p: { x: 4, y: 4 }, state: ImmortalDragonState.exit }) },
    { open: ['ImmortalMap'], given: underWay({}) },
    // The way to the middle of the map leads over the last exit, then over the fairy's cell.
    { open: ['ImmortalMap'], given: underWay({ id: 2, p: { x: 4, y: 1 }, state: ImmortalDragonState.exit }) },
    { open: ['ImmortalMap'], given: underWay({ id: 2, p: { x: 4, y: 3 }, state: ImmortalDragonState.boss }) },
    {
      open: ['ImmortalStory'],
      within: ['ImmortalMap'],
      given: underWay({
        ...{ id: 2, p: { x: 4, y: 4 }, state: ImmortalDragonState.boss },
        storys: Object.values(Story),
      }),
    },
    ['ImmortalStoryReward', toPairList('1110:1;1011:1'), null, Story.answer],
    ['MapFriendTip'],
    [
      'ImmortalOp',
      { nameStr: chapters[0], confList: [{ desc: '云海尽头，{0}巍然。' }], descParam: [['天门']] },
    ],
    {
      open: ['ImmortalSelReward', selRewardType.lead],
      // Six entries instead of two, to show the view with a longer list. The void drops the state
      // that Object.assign returns.
      given: (state) => void Object.assign(state, { qs: [...QUESTIONS, ...QUESTIONS, ...QUESTIONS] }),
    },
    ['ImmortalLeadView'],
    { open: ['ImmortalLeadSelectView'], given: invited('invitedUntil') },
    { open: ['ImmortalLeadSelectView'], given: invited('wooedUntil') },
  ],
});
