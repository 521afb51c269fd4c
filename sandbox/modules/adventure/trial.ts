/*
 * Runs a team trial of 24 stages in four chapters, with teammates drawn from `person`. Creating
 * and joining both go through `enter`, which puts the team into `state.vo` and sets `dueAt`. From
 * there `beat` adds members as time passes and starts the fight of a team that somebody else
 * leads, while a leader starts his own by request. `fight` pays the reward, moves the progress on
 * and clears the team. Sweeps and the shop work from the same progress, and the client tables are
 * built from the constants the replies use, so both sides show the same prices and rewards.
 */
import { beastRow } from '@sandbox/art/figures/figureRow';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { byId, initTable, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { say } from '@sandbox/modules/social/chat';
import { ownLook, person, withPower } from '@sandbox/people';
import { ChatShowType } from '@/common/chat/ChatMessage';
import { ShareType } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { sumListItem, toPairList } from '@/framework/helpers/rewards';
import { TrialTeamNum } from '@/game/module/adventure/trial/TrialConst';
import type { TrialMember, TrialTeam } from '@/game/module/adventure/trial/TrialModel';

/**
 * The numbers serve several tables at once: id(1) is the token in item_base and also the first
 * boss in skin_skin and npc_monster.
 */
const id = itemIds('adventure', 'Trial');
const TOKEN = id(1);
const items = sampleItems([
  [
    TOKEN,
    '试炼令',
    5,
    'plaque+round-star jade',
    '通过试炼所得，可在试炼商店换取宝物。',
    { link: '仙盟试炼:0' },
  ],
]);
/**
 * Key of the talk_notice template whose placeholders `invite` fills.
 */
const INVITATION = 2001;
/**
 * Other teams have cid * 10 + place as uid, which starts at 1010 for stage 101, so 1 never clashes
 * with them.
 */
const OWN_TEAM = 1;
const RECRUIT_PAUSE = 10_000;
/** Milliseconds until somebody comes to a team, and until the leader of another starts. */
const ARRIVAL = 2000;
const START = 4000;
const HELPS = 3;
const CHAPTER_REWARD = `1007:2;1205:2;${TOKEN}:100`;

const chapters = ['青木幽林', '赤砂荒原', '玄冰绝域', '九幽深渊'];
const lands = ['forest', 'desert', 'winter', 'cave'] as const;
const bosses = ['wolf-head', 'boar', 'snake', 'bear-head', 'scorpion', 'hydra'];
/**
 * Ids are chapter * 100 + point, so they run from 101 to 406 with gaps, and comparing two ids
 * compares progress. `next` bridges the gap between chapters (106 leads to 201) and is 0 after the
 * last stage. Rewards grow with the position in the whole list: 104 has index 3, so its first win
 * pays 45 tokens and a later one 13.
 */
const stages = range(1, chapters.length)
  .flatMap((chapter) =>
    range(1, bosses.length).map((point) => ({ id: chapter * 100 + point, chapter, point })),
  )
  .map((stage, index, all) => ({
    ...stage,
    next: all[index + 1]?.id ?? 0,
    icon: `xtsl_img_boss${stage.point}_png`,
    model: id(stage.point),
    firstaward: `${TOKEN}:${30 + index * 5};1004:2;1204:1`,
    award: `${TOKEN}:${10 + index};1002:${stage.chapter}`,
  }));
type Stage = (typeof stages)[number];

/**
 * A limitnum of 0 means no limit, and unlock is the stage id that must have been won first.
 */
const goods = numbered(
  [
    { goods: '1004:2', cost: 20, limitnum: 5, type: 3, unlock: 0 },
    { goods: '1101:10', cost: 10, limitnum: 0, type: 0, unlock: 0 },
    { goods: '1205:1', cost: 80, limitnum: 3, type: 3, unlock: 103 },
    { goods: '1403:1', cost: 600, limitnum: 1, type: 4, unlock: 306 },
  ].map(({ cost, ...row }, index) => ({ ...row, index: index + 1, price: `${TOKEN}:${cost}` })),
);

/**
 * The state codes are also the keys of their messages in tips_tips.
 */
const FULL = { state: 427 };
const LOCKED = { state: 428 };

interface State {
  /**
   * Highest stage id won so far, 0 before the first win. It never goes down.
   */
  now: number;
  /**
   * Stages whose reward has been taken today, by a win or by a sweep.
   */
  sids: number[];
  /**
   * Chapters whose chapter reward has been collected.
   */
  arw: number[];
  /**
   * Purchases so far, by the index of the shop row.
   */
  ex: Record<number, number>;
  /** How often he has won for others today, at stages that paid him already. */
  help: number;
  vo?: TrialTeam | undefined;
  /** When the next one joins the player's team, or its leader starts; 0 while nobody is expected. */
  dueAt: number;
}

/**
 * Compares strictly, so a stage id sent as text finds nothing unless the caller converts it first.
 */
const stageOf = (stageId: unknown) => stages.find((stage) => stage.id === stageId);
/**
 * The stage after the last one won is open too: with now 106 the limit is 201. At 406 `next` is 0,
 * so the limit falls back to 406 itself, and a beginner may only enter 101.
 */
const isReached = ({ now }: State, stageId: unknown) =>
  Boolean(stageOf(stageId)) && Number(stageId) <= (now ? stageOf(now)?.next || now : 101);
const member = (index: number, player: Player): TrialMember => withPower(person(index), player);

const self = (player: Player): TrialMember => withPower(ownLook(player), player);

/** Two teams with room at every stage, and a full one. */
function teamsAt(cid: number, player: Player): TrialTeam[] {
  // Everything follows from the cid, so a team that was listed can be rebuilt later and found
  // again by its uid. Stage 101 gives the uids 1010, 1011 and 1012.
  return [2, 1, 3].map((size, place) => {
    const vos = range(1, size).map((seat) => member((cid % 10) + place * 3 + seat, player));
    return { uid: cid * 10 + place, cid, leader: vos[0]!.aid, vos };
  });
}

/** With the player's own team, which he may be led to by its invitation. */
function listedAt(cid: number, own: TrialTeam | undefined, player: Player): TrialTeam[] {
  // A joined team keeps its uid, so the rebuilt copy without the player is dropped in favour of
  // the one in the state.
  const others = teamsAt(cid, player).filter(({ uid }) => uid !== own?.uid);
  return own?.cid === cid ? [own, ...others] : others;
}

function progress({ now, sids, arw, ex, help }: State) {
  // A chapter is complete once its sixth stage is won: with now 202 only 106 counts, which gives
  // [1].
  const crw = stages
    .filter((stage) => stage.point === bosses.length && stage.id <= now)
    .map(({ chapter }) => chapter);
  return { now, sids, arw, crw, ex, fids: [], help };
}

function enter(state: State, player: Player, team: TrialTeam | undefined): Reply {
  if (!team || state.vo || !isReached(state, team.cid)) return REFUSED;
  if (team.vos.length >= TrialTeamNum) return FULL;
  // Copies the team and puts the player last. His own team starts empty, so there he becomes the
  // first member, whom `invite` names as leader.
  state.vo = { ...team, vos: [...team.vos, self(player)] };
  // His own team waits until he recruits. In a joined team the first event, an arrival or the
  // fight, comes after START.
  state.dueAt = team.leader === player.aid ? 0 : Date.now() + START;
  return { body: { vo: state.vo } };
}

const ownTeam = (cid: number, player: Player): TrialTeam => ({
  uid: OWN_TEAM,
  cid,
  leader: player.aid,
  vos: [],
});

/** It takes two to win. The team parts afterwards. */
function fight(state: State, player: Player, { uid, cid, leader, vos }: TrialTeam) {
  const stage = stageOf(cid);
  const won = vos.length > 1;
  // Must be worked out before the progress changes below, since afterwards a first win would look
  // like a repeated one. A first win also enters sids, so the stage pays nothing more that day.
  const reward = cid > state.now ? stage?.firstaward : state.sids.includes(cid) ? '' : stage?.award;
  const ob = won ? toPairList(reward) : [];
  // Only a win that paid nothing, in a team led by somebody else, counts as help, and the count
  // stops at HELPS.
  if (won && !ob.length && leader !== player.aid) state.help = Math.min(HELPS, state.help + 1);
  if (won) Object.assign(state, { now: Math.max(state.now, cid), sids: [...state.sids, cid] });
  state.vo = undefined;
  const ground = `wilds_${lands[(stage?.chapter ?? 1) - 1]!}` as const;
  const rst = fightReport(player, {
    foe: { npc: id(stage?.point ?? 1) },
    won,
    team: vos.filter(({ aid }) => aid !== player.aid),
    ground,
  });
  const { now, sids, crw, help } = progress(state);
  // After a defeat the spread of false adds nothing, so the progress fields are left out, but
  // rmUid still tells that the team is gone.
  return {
    body: { ...(won && { now, sids, crw, help }), rmUid: uid, rst, ob },
    pushes: bagOf(player).give(ob).news(),
  };
}

/** Collects the rewards of the cleared stages that are meant. */
export function sweepTrial(
  state: State,
  player: Player,
  isMeant: (stage: Stage) => boolean = () => true,
): Reply {
  // With now 202 and sids [202], a full sweep takes 101 to 106 and 201, whose awards add up to 91
  // tokens.
  const swept = stages.filter(
    (stage) => stage.id <= state.now && !state.sids.includes(stage.id) && isMeant(stage),
  );
  // An empty list is truthy, so the price is [] when something was swept and false when nothing
  // was.
  return paying(player, swept.length > 0 && [], () => {
    state.sids.push(...swept.map((stage) => stage.id));
    return { sids: state.sids, ob: sumListItem(swept.flatMap(({ award }) => toPairList(award))) };
  });
}

function invite({ uid, cid, vos: [leader] }: TrialTeam) {
  const { chapter = '', point = '' } = stageOf(cid) ?? {};
  return say(ChannelType.world, {
    svo: { tid: INVITATION, fills: [leader?.n ?? '', chapter, point], tvo: { uid, cid } },
  });
}

const given = (state: State, player: Player) => {
  Object.assign(state, { now: 202, sids: [202] });
  bagOf(player).stock([{ k: TOKEN, v: 120 }]);
};
/**
 * Two members are enough to win, so the fight can be started from here at once.
 */
const inTeam = (state: State, player: Player) => {
  given(state, player);
  state.vo = { ...ownTeam(203, player), vos: [self(player), member(4, player)] };
};

const green = (text: string) => `<font color="0x2ba532">${text}</font>`;

/** The team trial. Others come when the player recruits, and start by themselves where he has joined them. */
export default defineSandbox<State>({
  state: () => ({ now: 0, sids: [], arw: [], ex: {}, help: 0, dueAt: 0 }),
  veteran: given,
  // The assignments clear the state and fill the push in one step. Progress, chapter rewards and
  // purchases stay.
  newDay: (state) => ({ TRIAL_TEAM_PUSH: { sids: (state.sids = []), help: (state.help = 0) } }),
  stages: { 仙盟试炼: { 道友招募: (_state, player) => invite(teamsAt(101, player)[0]!) } },
  beat: (state, player) => {
    const { vo, dueAt } = state;
    // Quitting and fighting clear the team, so a dueAt left over from it has no effect.
    if (!vo || !dueAt || Date.now() < dueAt) return undefined;
    if (vo.vos.length < TrialTeamNum) {
      // The index is at least 21, above those in the listed teams. Steps of 3 plus the team size
      // keep two arrivals in a row from sharing one: dueAt % 7 = 4 with two members gives 34.
      state.vo = { ...vo, vos: [...vo.vos, member(20 + (dueAt % 7) * 3 + vo.vos.length, player)] };
      state.dueAt = Date.now() + ARRIVAL;
      return { TRIAL_TEAM_PUSH: { update: state.vo } };
    }
    // Nobody else is expected in a full team. If the player leads it, it now waits for his
    // TRIAL_FIGHT_REQ.
    state.dueAt = 0;
    if (vo.leader === player.aid) return undefined;
    const { body, pushes } = fight(state, player, vo);
    return { TRIAL_PUSH: body, ...pushes };
  },
  replies: {
    TRIAL_LOAD_REQ: (_request, state) => ({ body: { ...progress(state), vo: state.vo } }),
    TRIAL_DETAILS_REQ: ({ cid }, state, player) => {
      // Times are in seconds, and more rounds lie further back: round 9 is 360,000 seconds ago,
      // round 3 is 120,000.
      const record = (index: number, round: number) => ({
        act: { n: person(index + (Number(cid) % 10)).n },
        round,
        time: Math.floor(Date.now() / 1000) - round * 40_000,
      });
      const records = Number(cid) <= state.now + 1 && { first: record(0, 9), best: record(5, 3) };
      return { body: { vos: listedAt(Number(cid), state.vo, player), ...records } };
    },
    TRIAL_CREATE_REQ: ({ cid }, state, player) => enter(state, player, ownTeam(Number(cid), player)),
    // An unknown uid finds no team, which `enter` refuses.
    TRIAL_JOIN_REQ: ({ cid, uid }, state, player) =>
      enter(
        state,
        player,
        teamsAt(Number(cid), player).find((team) => team.uid === uid),
      ),
    TRIAL_FASTJOIN_REQ: ({ cid }, state, player) => enter(state, player, teamsAt(Number(cid), player)[0]),
    TRIAL_QUIT_REQ: (_request, state, player) => {
      const { vo } = state;
      state.vo = undefined;
      return { body: vo ? { vos: teamsAt(vo.cid, player) } : {} };
    },
    TRIAL_KICK_REQ: ({ target }, state, player) => {
      if (state.vo?.leader !== player.aid) return REFUSED;
      state.vo = { ...state.vo, vos: state.vo.vos.filter(({ aid }) => aid !== target) };
      return { body: { update: state.vo } };
    },
    TRIAL_RECRUIT_REQ: (_request, state) => {
      if (!state.vo) return REFUSED;
      // Sets the first arrival; `beat` then sets each following one until the team is full.
      state.dueAt = Date.now() + ARRIVAL;
      return { body: { cd: RECRUIT_PAUSE }, pushes: invite(state.vo) };
    },
    // A leader may also fight alone, but then he loses and the team is gone.
    TRIAL_FIGHT_REQ: (_request, state, player) =>
      state.vo?.leader === player.aid ? fight(state, player, state.vo) : REFUSED,
    TRIAL_SWEEP_REQ: ({ cid }, state, player) => sweepTrial(state, player, (stage) => stage.id === cid),
    TRIAL_SWEEPALL_REQ: ({ chapter }, state, player) =>
      sweepTrial(state, player, (stage) => stage.chapter === chapter),
    TRIAL_SWEEP_EVERYTHING_REQ: (_request, state, player) => sweepTrial(state, player),
    TRIAL_CHAPTER_REWARD_REQ: ({ cid }, state, player) =>
      paying(
        player,
        progress(state).crw.includes(Number(cid)) && !state.arw.includes(Number(cid)) && [],
        () => {
          state.arw.push(Number(cid));
          return { arw: state.arw, ob: toPairList(CHAPTER_REWARD) };
        },
      ),
    TRIAL_EXCHANGE_REQ: ({ id: index }, { now, ex }, player) => {
      const row = goods[Number(index)];
      const taken = ex[Number(index)] ?? 0;
      // The limit is checked before the lock, so a sold-out row is refused whatever the progress.
      if (!row || (row.limitnum && taken >= row.limitnum)) return REFUSED;
      if (row.unlock > now) return LOCKED;
      // `ex` is the object held in the state, so assigning to it records the purchase and also
      // gives the reply its new counts.
      return paying(player, row.price, () => ({
        ex: Object.assign(ex, { [row.index]: taken + 1 }),
        ob: toPairList(row.goods),
      }));
    },
  },
  tables: {
    trial_init: initTable({ openLv: 13, sweep: 103, allFristReward: CHAPTER_REWARD, helpChance: HELPS }),
    trial_chapter: numbered(
      chapters.map((name, index) => ({ id: index + 1, name, resource: `xtsl_img_chapter${index + 1}_png` })),
    ),
    trial_trial: byId(stages),
    trial_shop: goods,
    tips_tips: {
      [FULL.state]: { value: '这支队伍已满' },
      [LOCKED.state]: { value: '通过更高的试炼，方可兑换' },
    },
    item_base: items.rows,
    skin_skin: Object.fromEntries(
      range(1, bosses.length).map((point) => [id(point), beastRow(`gw_shilian${point}`, 220)]),
    ),
    npc_monster: Object.fromEntries(
      ['啸月狼王', '裂山豪彘', '碧鳞蛇君', '撼地熊罴', '赤尾蝎后', '九首相柳'].map((name, index) => [
        id(index + 1),
        { id: id(index + 1), name, model: id(index + 1), level: 30, racetye: 3, hptransform: 3000 },
      ]),
    ),
    talk_notice: {
      [INVITATION]: {
        content:
          '<font color="0xa9711f">{0}</font>邀道友共闯试炼 {1}-{2}，<font color="0x2f7766" u="1">加入队伍</font>',
        content2: '{0}邀道友共闯试炼 {1}-{2}',
        showtype: ChatShowType.system,
        type: ShareType.trial,
        isclose: 1,
      },
    },
  },
  texts: {
    410: '通章奖励',
    861: '扫荡',
    1682: '通关奖励',
    1757: '扫荡',
    10761: '通关前一章后开启',
    10762: '首通奖励',
    10763: '创建队伍',
    10764: '两人以上同战方能取胜，每关奖励每日一次',
    10765: '今日可助战：<font color="{0}">{1}/{2}</font>',
    10766: '满员自动开战',
    10767: '一键扫荡',
    10768: '人数 {0}/{1}',
    10769: '通关记录',
    10770: `道友：${green('{0}')}`,
    10771: `回合：${green('{0}')}`,
    10772: '时间：',
    10773: '试炼商店',
    10775: '招募',
    10776: '请先通过前面的关卡',
    10777: '道友：暂无',
    10778: '回合：暂无',
    10779: '暂无',
    10780: '请先退出当前队伍',
    10781: '队伍已解散',
    10782: '队伍已满员',
    10783: '尚未开启此关',
    10784: '通关 {0}-{1} 解锁',
    11010: '招募消息已发出',
    11386: '闯过第 {0} 章第 {1} 关之后开启',
    11387: '今日已无可扫荡的关卡',
    11388: '扫荡至第 {0} 章第 {1} 关，可得：',
  },
  titles: { xtsl_fonts_title_png: '仙盟试炼' },
  pictures: {
    ...items.pictures,
    xtsl_img_bg_jpg: { kind: 'backdrop', tone: 'green', place: 'forest' },
    'xtsl_img_chapter*_png': {
      kind: 'banner',
      size: [672, 250],
      place: lands,
    },
    'xtsl_img_boss*_png': {
      kind: 'skill',
      icon: bosses,
      tone: ['blue', 'amber', 'green', 'orange', 'red', 'purple'],
    },
    ...Object.fromEntries(
      bosses.map((icon, index) => [`gw_shilian${index + 1}`, { icon, tone: 'amber', size: [220, 220] }]),
    ),
    xtsl_img_stage_png: { kind: 'skill', icon: 'crossed-swords', tone: 'gold', size: [64, 64] },
    xtsl_img_seat_png: { kind: 'item', icon: 'meditation', tone: 'gray' },
    xtsl_img_ssjv_png: { kind: 'tag', text: '首通记录', tone: 'red', size: [160, 48] },
    xtsl_img_jsjv_png: { kind: 'tag', text: '极速记录', tone: 'blue', size: [160, 48] },
    xtsl_btn_record_png: { text: '记录', icon: 'tied-scroll', tone: 'paper', size: [100, 126] },
    xtsl_btn_battle_png: { text: '挑战', icon: 'crossed-swords', tone: 'gold', size: [100, 126] },
  },
  visits: [
    { open: ['TrialChapterView'], given },
    { open: ['TrialView', 2], given },
    { open: ['TrialView', 2], given: inTeam },
    { open: ['TrialRecordView', 1], given },
    { open: ['TrialStoreView'], given },
    { open: ['TrialMopUpTips'], given },
  ],
});
