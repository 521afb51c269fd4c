/*
 * Keeps a quest line of chapters, each with an unlocking level, a reward and a list of tasks. The
 * chapters are flattened once into rows, and these feed the lookup by id, the fresh progress
 * records and the tables. Requests pass through `sees`, where `deedOf` turns a request into the
 * deed it counts as, `advance` moves the matching records, and those in open chapters are pushed.
 * Rewards are claimed apart, per task and per chapter; both handlers mark the claim first and then
 * go through `withFarewell`, which reads the marks to see whether this was the last one.
 */
import { giving } from '@sandbox/giving';
import { byId, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { levelOf } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply, type Row } from '@sandbox/module';
import { say } from '@sandbox/modules/social/chat';
import { ownLook } from '@sandbox/people';
import { advance, newProgress, type Progress, type Quest } from '@sandbox/quests';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ChannelType } from '@/common/config/ChannelType';
import { EffectType } from '@/common/config/EffectType';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';

/**
 * Both claim handlers give this one state for each refusal: an id that doesn't exist, something
 * not yet done, or a reward already taken.
 */
const NOT_REACHED = 403;

/**
 * Read by position when the rows are built, so the order of the fields matters. `by` names the
 * deed that moves the count, `reward` is a list such as `1002:3;79001:500` of items with their
 * amounts, and `more` is spread over the finished row, so it can add fields or replace the usual
 * ones.
 */
type Task = [
  name: string,
  target: string,
  count: number,
  by: MessageName,
  link: number,
  reward: string,
  more?: Row,
];

const { PackView, Shop, FishingView, ArenaView, DailyTask, Depot, DanFangMainView } = ViewMapingIndex;
const { StoryView, TurnjobView, GongZsView, SwordMainView, ChildMainView } = ViewMapingIndex;
const { DragonView, ExorcismView, TeavenlyTowerView } = ViewMapingIndex;
const { Cave, LianQiMainView, Library, WineMainView } = ViewMapingIndex;
const {
  FaBaoMain,
  SealCuttingMainView,
  WeaponMainView,
  LingBaoMainView,
  GodMainView,
  AcupointMainView,
  ShenHunView,
  PetView,
  LineupMainView,
  SpiritRoot,
  Sect,
} = ViewMapingIndex;

const { pack_item, pack_equip, pack_book, item_use, equip_wear } = GuideFingerIds;
/** From the bag to what waits there to be put on, or taken. */
const wear = (words: string) => `${pack_equip},1,${words}|${equip_wear},0,`;
/**
 * Two trips joined into four steps, bag, wear, bag, wear, for tasks that need more than one piece
 * put on. Steps are parted by `|` and their fields by commas, so the words must contain neither of
 * these characters.
 */
const WEAR = { finger: `${wear('绿箭头者更强')}|${wear('还有一件')}` };
const TAKE = { finger: `${pack_item},1,在此服用|${item_use},0,` };

/** What a task gives for going on with what it was about. */
const material = (module: ControllerName, place: number, count: number) =>
  `${itemIds('growth', module)(place)}:${count}`;

/**
 * The chapters: the level that opens each, its reward and its tasks. A task comes when its place opens or when the player
 * holds what it takes, and none asks for skill: what can't be done would keep all that follow from being told. Things to
 * wear are rewards, and the next task leads to the bag.
 */
const chapters: [unlock: number, reward: string, tasks: Task[]][] = [
  [
    1,
    '79001:3000;1612:1;1005:3',
    [
      ['服丹入门', '服用一颗行囊中的丹药', 1, 'ITEM_BACKPACK_USE_REQ', PackView, '1002:3;79001:500'],
      ['整装待发', '穿戴一件装备', 1, 'EQUIP_PUTON_REQ', PackView, '3002:1;3005:1;79001:500'],
      ['玉冠云靴', '穿齐四件装备，战力大增', 4, 'EQUIP_PUTON_REQ', PackView, '1003:2;79001:500', WEAR],
      ['掌中青叶', '与青云长老说起那枚叶子', 1, 'STORY_SELECT_REQ', StoryView, '1002:2;79001:500'],
      ['初试锋芒', '去论剑台，与人比试一场', 1, 'COMPETITIVE_MATCH_REQ', ArenaView, '1003:2;79001:500'],
      ['拜师学艺', '拜入门派，日日领俸禄', 1, 'SECTS_JOIN_REQ', Sect, `79001:500;${ItemIds.prestige}:200`],
      [
        '开卷有益',
        '参悟行囊中的一册功法',
        1,
        'METHOD_UNLOCK_REQ',
        PackView,
        `79001:500;${ItemIds.Spirit}:400`,
        { finger: `${pack_book},1,在此参悟|${item_use},0,` },
      ],
    ],
  ],
  [
    2,
    '79001:6000;1605:2;1004:2',
    [
      ['灵兽为伴', '激活灵宠，随你出战', 1, 'PET_ACTPET_REQ', PetView, `79001:800;${material('Pet', 1, 6)}`],
      [
        '灵根初醒',
        '用灵气提升灵根，共三次',
        3,
        'ROOT_UPGRADE_REQ',
        SpiritRoot,
        `79001:800;${ItemIds.Spirit}:400`,
        { finger: `${GuideFingerIds.root_first},0,` },
      ],
      [
        '绝学精进',
        '用声望提升一门绝学',
        1,
        'METHOD_UP_MOVE_REQ',
        GongZsView,
        `79001:800;${ItemIds.prestige}:100`,
      ],
      ['丹不空藏', '行囊有丹便服，共八枚', 8, 'ITEM_BACKPACK_USE_REQ', PackView, '1502:2;79001:800', TAKE],
      [
        '门中差事',
        '去功德殿领任务，攒贡献',
        1,
        'SECTS_TASKSTART_REQ',
        Sect,
        `79001:800;${ItemIds.prestige}:200`,
      ],
      [
        '日有所课',
        '从这里去看每日任务',
        1,
        'ACT_VIEW_REQ',
        DailyTask,
        '1001:3;79001:800',
        { mode: 420, target: ActivityIds.DAILY },
      ],
    ],
  ],
  // The menu leads to adventures from this level on.
  [
    5,
    '79001:8000;1005:2;1006:1',
    [
      ['妖踪初现', '去降妖伏魔，连闯三关', 3, 'EXORCISM_FIGHT_REQ', ExorcismView, '79001:1500;1004:2'],
      // The first of them waits since this level.
      [
        '步步登仙',
        '在“日常”的“境界奖励”中领取',
        1,
        'ACT_AVALV_AWARD_REQ',
        ActivityIds.REALM_AWD,
        '79001:1500;1004:1',
      ],
      // He gets herbs for the furnace, and food for his first journeys.
      [
        '洞府初开',
        '在仓库派仆役，远行有粮',
        1,
        'RESOURCE_OPTHIRE_REQ',
        Depot,
        `79001:1500;1101:20;${ItemIds.food}:300`,
      ],
      [
        '竹林寻宝',
        '入秘境青竹林，开箱寻宝',
        1,
        'DRAGON_FIGHT_REQ',
        DragonView,
        '79001:1500;3004:1',
        { finger: `${GuideFingerIds.dragon_first},0,` },
      ],
      ['坊市见闻', '在坊市购买一件物品', 1, 'STORE_BUY_REQ', Shop, '79001:1500;1005:1'],
      [
        '初入外门',
        '晋升门派职位，俸禄更厚',
        1,
        'SECTS_UPPOS_REQ',
        Sect,
        `79001:1500;${ItemIds.contribute}:200`,
      ],
    ],
  ],
  [
    7,
    '79001:10000;1005:2;1006:1',
    [
      [
        '塔上风光',
        '挑战通天塔，胜败都算',
        3,
        'TOWER_START_FIGHT_REQ',
        TeavenlyTowerView,
        '79001:1800;3006:1',
      ],
      ['金腕玉带', '穿齐六件装备，再登高塔', 6, 'EQUIP_PUTON_REQ', PackView, '79001:1800;1004:2', WEAR],
      ['初开丹炉', '在炼丹室开炉炼丹', 1, 'PRODUCT_ALCPRO_REQ', DanFangMainView, '79001:1800;1004:2'],
      [
        '灵根渐长',
        '用灵气提升灵根，共五次',
        5,
        'ROOT_UPGRADE_REQ',
        SpiritRoot,
        `79001:1800;${ItemIds.Spirit}:400`,
      ],
      ['以武会友', '在论剑台挑战三次', 3, 'COMPETITIVE_MATCH_REQ', ArenaView, '79001:1800;1003:3'],
      // Whether a fish bites is left to him.
      [
        '临水垂纶',
        '去溪边抛一竿，试试手气',
        1,
        'FISHING_ENTER_REQ',
        FishingView,
        '1607:1;79001:1800',
        { finger: `${GuideFingerIds.fish_spot},0,` },
      ],
    ],
  ],
  [
    10,
    '79001:12000;1006:2',
    [
      // The paths have just opened, behind two other pages.
      [
        '问道于心',
        '在修仙、修道、修魔中择一',
        1,
        'TURNJOB_TURN_REQ',
        TurnjobView,
        `79001:2000;${material('Turnjob', 1, 6)}`,
      ],
      [
        '银针通窍',
        '用通窍针冲开一处穴位',
        1,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:2000;${material('Acupoint', 1, 16)}`,
      ],
      [
        '诸窍渐通',
        '用通窍针冲穴，共五次',
        5,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:2000;${material('Acupoint', 1, 30)}`,
      ],
      [
        '千锤百炼',
        '强化一件装备',
        1,
        'EQUIP_STRENGTH_REQ',
        SealCuttingMainView,
        `79001:2000;${material('Equipment', 1, 20)}`,
      ],
      [
        '宝光初现',
        '在“启灵”激活一件法宝',
        1,
        'FABAO_ACT_REQ',
        FaBaoMain,
        `79001:2000;${material('FaBao', 1, 30)}`,
      ],
      // So has the third round of a fight.
      [
        '排兵布阵',
        '在“布阵”上阵新的绝学',
        1,
        'FIGHT_ARRAY_REARRANGE_REQ',
        LineupMainView,
        `79001:2000;${ItemIds.prestige}:150`,
      ],
    ],
  ],
  [
    12,
    '79001:15000;1007:2',
    [
      [
        '灵兽渐长',
        '给灵宠喂一颗灵兽丹',
        1,
        'PET_BDYITEM_REQ',
        PetView,
        `79001:3000;3007:1;${material('Pet', 1, 6)}`,
      ],
      [
        '宝器生辉',
        '提升法宝部件五次',
        5,
        'FABAO_PART_REQ',
        FaBaoMain,
        `79001:3000;3008:1;${material('FaBao', 2, 5)}`,
      ],
      ['八宝加身', '佩玉戴戒，穿齐八件装备', 8, 'EQUIP_PUTON_REQ', PackView, '79001:3000;1007:1', WEAR],
      ['一缕青烟', '温养一次神魂', 1, 'SOUL_UP_REQ', ShenHunView, `79001:3000;${material('Shenhun', 1, 12)}`],
    ],
  ],
  [
    15,
    '79001:18000;1007:2;1010:1',
    [
      [
        '神兵认主',
        '激活一件神兵',
        1,
        'WEAPON_ACT_REQ',
        WeaponMainView,
        `79001:4000;${material('Weapon', 1, 20)}`,
      ],
      [
        '百炼成锋',
        '提升神兵的等级',
        1,
        'WEAPON_LV_REQ',
        WeaponMainView,
        `79001:4000;${material('Weapon', 3, 10)}`,
      ],
      [
        '九窍齐明',
        '用通窍针冲穴，共十次',
        10,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:4000;${material('Acupoint', 1, 40)}`,
      ],
      ['群妖辟易', '降妖伏魔，共闯八关', 8, 'EXORCISM_FIGHT_REQ', ExorcismView, '79001:4000;1007:1'],
      [
        '丹力日深',
        '行囊有丹便服，共二十枚',
        20,
        'ITEM_BACKPACK_USE_REQ',
        PackView,
        '79001:4000;1502:2',
        TAKE,
      ],
    ],
  ],
  [
    20,
    '79001:24000;1613:1;1010:1',
    [
      [
        '剑灵初醒',
        '唤醒剑灵，开战便出手',
        1,
        'SWORD_ACTIVE_REQ',
        SwordMainView,
        `79001:6000;${material('Sword', 1, 10)}`,
      ],
      [
        '灵宝相随',
        '激活一件灵宝',
        1,
        'SOULTREASURE_ACTIVE_REQ',
        LingBaoMainView,
        `79001:6000;${material('LingBao', 41, 10)}`,
        { finger: `${GuideFingerIds.treasure_others},1,在此激活` },
      ],
      [
        '绝学大成',
        '用声望提升绝学，共三次',
        3,
        'METHOD_UP_MOVE_REQ',
        GongZsView,
        `79001:6000;${ItemIds.prestige}:300`,
      ],
      ['剑名初扬', '在论剑台挑战五次', 5, 'COMPETITIVE_MATCH_REQ', ArenaView, '1007:1;79001:6000'],
    ],
  ],
  [
    22,
    `79001:32000;${ItemIds.wood}:400;${ItemIds.stone}:1000`,
    [
      [
        '请神入世',
        '集齐巨灵神的神格，激活他',
        1,
        'GOD_ACT_REQ',
        GodMainView,
        `79001:8000;${material('God', 1, 12)}`,
      ],
      ['营建洞府', '在洞府建一间新屋', 1, 'PRODUCT_BUILD_REQ', Cave, '79001:8000;1201:10;1203:2'],
      ['锤声初起', '在炼器房锻造一件装备', 1, 'PRODUCT_FRGPRO_REQ', LianQiMainView, '79001:8000;3009:1'],
      ['神魂渐稳', '温养神魂三次', 3, 'SOUL_UP_REQ', ShenHunView, `79001:8000;${material('Shenhun', 1, 20)}`],
    ],
  ],
  [
    25,
    '79001:40000;1613:1;1010:2',
    [
      [
        '香火鼎盛',
        '供奉神灵，提升等级',
        1,
        'GOD_LV_UP_REQ',
        GodMainView,
        `79001:10000;${material('God', 2, 6)}`,
      ],
      [
        '百穴贯通',
        '用通窍针冲穴，共二十次',
        20,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:10000;${material('Acupoint', 1, 60)}`,
      ],
      [
        '以露养剑',
        '用养剑露温养剑灵',
        1,
        'SWORD_LEVELUP_REQ',
        SwordMainView,
        `79001:10000;${material('Sword', 1, 20)}`,
      ],
      ['书中岁月', '在书斋读书一次', 1, 'PRODUCT_BOOKREAD_REQ', Library, '79001:10000;1010:1'],
    ],
  ],
  [
    28,
    `79001:52000;${ItemIds.stone}:3000;1010:2`,
    [
      ['新酿初熟', '在酒窖酿一坛酒', 1, 'PRODUCT_WINE_REQ', WineMainView, '79001:13000;1503:1'],
      [
        '百锻成器',
        '强化装备五次',
        5,
        'EQUIP_STRENGTH_REQ',
        SealCuttingMainView,
        `79001:13000;${material('Equipment', 1, 60)}`,
      ],
      [
        '神兵再砺',
        '提升神兵等级三次',
        3,
        'WEAPON_LV_REQ',
        WeaponMainView,
        `79001:13000;${material('FaBao', 1, 40)}`,
      ],
    ],
  ],
  [
    32,
    '79001:64000;1613:2;1010:3',
    [
      [
        '宝光流转',
        '提升法宝部件十次',
        10,
        'FABAO_PART_REQ',
        FaBaoMain,
        `79001:16000;${material('FaBao', 2, 15)}`,
      ],
      ['丹火长明', '在炼丹室炼五枚丹药', 5, 'PRODUCT_ALCPRO_REQ', DanFangMainView, '79001:16000;1101:40'],
      [
        '神恩深重',
        '供奉神灵，提升等级三次',
        3,
        'GOD_LV_UP_REQ',
        GodMainView,
        `79001:16000;${material('God', 2, 12)}`,
      ],
    ],
  ],
  [
    38,
    '79001:90000;1613:3;1010:5',
    [
      [
        '高处不寒',
        '挑战通天塔，胜败都算',
        12,
        'TOWER_START_FIGHT_REQ',
        TeavenlyTowerView,
        '79001:22000;1504:1',
      ],
      ['剑压群雄', '在论剑台挑战十次', 10, 'COMPETITIVE_MATCH_REQ', ArenaView, '79001:22000;1107:2'],
      ['丹道有成', '在炼丹室炼八枚丹药', 8, 'PRODUCT_ALCPRO_REQ', DanFangMainView, '79001:22000;1101:60'],
    ],
  ],
  // Who comes back after long begins here with what he holds for his growth, and then tries it out.
  [
    60,
    '79001:120000;1613:4;1010:6',
    [
      [
        '剑意长存',
        '行囊有养剑露，温养剑灵',
        5,
        'SWORD_LEVELUP_REQ',
        SwordMainView,
        `79001:30000;${material('Child', 1, 10)}`,
      ],
      [
        '周天圆满',
        '行囊有通窍针，继续冲穴',
        30,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:30000;${material('Acupoint', 1, 60)}`,
      ],
      [
        '云上重楼',
        '挑战通天塔，胜败都算',
        20,
        'TOWER_START_FIGHT_REQ',
        TeavenlyTowerView,
        '79001:30000;1504:1',
      ],
      ['名动四方', '去论剑台，会会各路高手', 20, 'COMPETITIVE_MATCH_REQ', ArenaView, '79001:30000;1107:2'],
    ],
  ],
  [
    131,
    '79001:180000;1613:5;1010:8',
    [
      [
        '灵童长成',
        '行囊有人参果，喂给灵童',
        1,
        'CHILD_ADVANCE_REQ',
        ChildMainView,
        `79001:44000;${material('Child', 1, 20)}`,
      ],
      [
        '塔顶钟声',
        '挑战通天塔，胜败都算',
        30,
        'TOWER_START_FIGHT_REQ',
        TeavenlyTowerView,
        '79001:44000;1504:2',
      ],
      ['万法归宗', '以道祖之尊，论剑天下', 30, 'COMPETITIVE_MATCH_REQ', ArenaView, '79001:44000;1107:3'],
      ['九转丹成', '再开丹炉，成九转之数', 18, 'PRODUCT_ALCPRO_REQ', DanFangMainView, '79001:44000;1101:90'],
    ],
  ],
];

/**
 * Ids are built from the position: the third task of chapter 2 has the indexes 1 and 2 and becomes
 * 203. A task put in the middle of a chapter therefore shifts the ids of those after it, and a
 * chapter has room for 99 tasks before its ids run into the next hundred. `sort` stays zero-based.
 * `more` comes last so that it wins: the task that leads to the daily tasks replaces mode 1 with
 * 420 this way.
 */
const rows = chapters.flatMap(([, , tasks], chapter) =>
  tasks.map(([name, targetdes, count, by, link, point, more], sort) => ({
    id: (chapter + 1) * 100 + sort + 1,
    chapter: chapter + 1,
    name,
    targetdes,
    count,
    by,
    point,
    sort,
    mode: 1,
    link,
    ...more,
  })),
);
/**
 * Looked up with `!` by the id of a record. That holds as long as records are made from these same
 * rows, as `state` does.
 */
export const quests: Record<number, Quest & { chapter: number; point: string }> = byId(rows);

/**
 * What is kept for one player. Chapter numbers in here start at 1, while the index into `chapters`
 * starts at 0.
 */
interface State {
  /**
   * One for each task from the start, those of closed chapters included. `p` is the count so far,
   * `f` marks the task as done and `g` its reward as taken.
   */
  records: Progress[];
  /**
   * The chapters whose own reward has been taken. `withFarewell` compares the length of this list
   * with the number of chapters, so a number must not get in twice.
   */
  claimed: number[];
  /** The chapters that the player has been told of. */
  told: number;
}

/** What a request comes to: who takes a gift of the day has looked at its tasks, and a token lets into a sect. */
function deedOf(request: string, { useId }: Body, { tables }: Player): string {
  // The task about daily tasks counts ACT_VIEW_REQ, so a player who goes straight to the gift
  // still gets it done.
  if (request === 'DAILY_REWARD_REQ') return 'ACT_VIEW_REQ';
  if (request !== 'ITEM_BACKPACK_USE_REQ') return request;
  // Without the table, or for an item that isn't in it, the empty object leaves `effecttype`
  // undefined, and the request goes on under its own name.
  const { effecttype } = tables.item_base?.[Number(useId)] ?? {};
  // The deed is replaced, not added to: a token used from the bag counts for joining a sect and
  // not for the tasks that count ITEM_BACKPACK_USE_REQ.
  return effecttype === EffectType.SECTJION ? 'SECTS_JOIN_REQ' : request;
}

/**
 * A count that also serves as the number of the last open chapter. This works only while the
 * unlocking levels rise from chapter to chapter: at level 11 those of 1, 2, 5, 7 and 10 are open,
 * so the answer is 5. A chapter out of order would make the count point at the wrong one.
 */
const openChapters = (player: Player) => chapters.filter(([unlock]) => unlock <= levelOf(player)).length;
/**
 * The filter hands out the records themselves and no copies, so progress made after this call
 * still shows in its result; `sees` depends on that.
 */
const openRecords = ({ records }: State, player: Player) =>
  records.filter(({ id }) => quests[id]!.chapter <= openChapters(player));

/** With its last reward the quest leaves the home screen, where everybody then reads of it. */
function withFarewell(reply: Reply, { records, claimed }: State, player: Player): Reply {
  // Both kinds of reward have to be gone, since the player may take the last task's and the last
  // chapter's in either order. That is why both claim handlers end here. In all other cases the
  // reply passes through untouched.
  if (claimed.length < chapters.length || records.some(({ g }) => !g)) return reply;
  const msg = `${ownLook(player).n}走完主线，往后的道随心而行。`;
  const news = say(ChannelType.system, { wo: 1, msg });
  // The pushes that the reward brought are kept and the news is laid over them. The same news goes
  // to the player and, through `toOthers`, to everybody else.
  return { ...reply, pushes: { ...reply.pushes, ...news }, toOthers: news };
}

/** The main quest: chapters that are done by doing things, and lead to what opens with their levels. */
export default defineSandbox<State>({
  // Records exist for closed chapters too, because what is done early counts. `told` starts at
  // what is open now; from 0, the first request seen would push all open chapters as if they had
  // just opened.
  state: (player) => ({
    records: rows.map(({ id }) => newProgress(id)),
    claimed: [],
    told: openChapters(player),
  }),
  // Only the last chapter is still before who has come far, and of that not much.
  yesterday: (state, player) => {
    // At level 15 this is 7: chapters 1 to 6 become done with their rewards taken, and chapter 7
    // is left nearly done. Records of later chapters are not touched.
    const last = openChapters(player);
    for (const record of state.records) {
      const { chapter, count } = quests[record.id]!;
      // All three marks are set together: a full count without `f` could not be claimed, and
      // without `g` the old rewards would still wait to be taken.
      if (chapter < last) Object.assign(record, { p: count, f: 1, g: 1 });
      // Rounding down keeps the count below its goal, so no task here is complete without its `f`:
      // of 20 there are 18, of 8 there are 7, and a task that asks for one thing stays at 0.
      if (chapter === last) record.p = Math.floor(0.9 * count);
    }
    state.claimed = range(1, last - 1);
  },
  replies: {
    // `c` is the number of open chapters, `cg` the chapter rewards already taken and `ms` the
    // records of the open chapters.
    MISSION_LOAD_REQ: (_request, state, player) => {
      // This answer shows all open chapters, so they count as told; otherwise `sees` could take
      // one of them for new and push its tasks again.
      state.told = openChapters(player);
      return { body: { c: state.told, cg: state.claimed, ms: openRecords(state, player) } };
    },
    // The id is compared strictly with the numeric ids of the records, so it has to come as a
    // number; the chapter handler below converts its own.
    MISSION_CLAIM_REWARD_REQ: ({ id }, state, player) => {
      const record = state.records.find((entry) => entry.id === id);
      // An unknown id finds no record, which reads as not done and is refused along with the rest.
      // The check of `g` is what keeps a reward from being given twice.
      if (!record?.f || record.g) return { state: NOT_REACHED };
      // Marked before the reply is built: the update carries this same record, and `withFarewell`
      // must see the mark to notice the last reward.
      record.g = 1;
      return withFarewell(giving(player, quests[record.id]!.point, { update: record }), state, player);
    },
    MISSION_CHAPTER_REWARD_REQ: ({ id }, state, player) => {
      const { records, claimed } = state;
      const chapter = Number(id);
      // Asks for `f` and not `g`, so the chapter's reward can be taken while rewards of its tasks
      // still wait. For a number that no task has, such as 0 or 99, nothing speaks against it and
      // this comes out true.
      const isDone = records.every((record) => quests[record.id]!.chapter !== chapter || record.f);
      // The first check therefore turns away numbers without a chapter, including the NaN that an
      // unusable id becomes. The last one keeps the reward from being given again.
      if (!chapters[chapter - 1] || !isDone || claimed.includes(chapter)) return { state: NOT_REACHED };
      // Added before the reply for the same reason as the mark on a task: both `cg` and
      // `withFarewell` need the new entry.
      claimed.push(chapter);
      // Position 1 of a chapter is its reward. The whole list of taken chapters goes along, not
      // only the new one.
      return withFarewell(giving(player, chapters[chapter - 1]![1], { cg: claimed }), state, player);
    },
    ACT_VIEW_REQ: {},
    WAITRESS_VIEW_REQ: {},
    ACHIEVE_YUJIAN_REQ: {},
  },
  // At level 5 three chapters are open. A fight in the tower already moves the first task of
  // chapter 4, but nothing is pushed for it. At level 7 the count of chapters rises to 4, above
  // `told`, and all open records go out, that early progress included.
  sees: (request, body, state, player) => {
    // Taken before `advance`, yet the push shows the new counts, because these are the very
    // records that it changes in place.
    const [records, c] = [openRecords(state, player), openChapters(player)];
    // What is done before its chapter opens counts too.
    const moved = advance(quests, state.records, deedOf(request, body, player), body);
    // With a new chapter come its tasks.
    const update = c > state.told ? records : records.filter((record) => moved.includes(record));
    // Only after the update has been chosen: set earlier, it would equal `c`, and a new chapter
    // would never be noticed.
    state.told = c;
    // Requests that moved nothing in an open chapter and came with no new one cause no push at
    // all.
    return update.length ? { MISSION_PUSH: { c, update } } : undefined;
  },
  tables: {
    daily_main: Object.fromEntries(
      chapters.map(([unlock, reward], index) => [index + 1, { unlock, reward }]),
    ),
    daily_mission: Object.fromEntries(rows.map(({ by: _, ...row }) => [row.id, row])),
  },
  texts: {
    1025: '领取',
    1750: '第{0}章',
    11249: '需等级{0}',
    13159: '已完成 {0}/{1}',
    13160: '完成本章全部任务可领取',
    13277: '{0}后开启新的篇章',
  },
  titles: { zxrw_fonts_title_png: '主线' },
  pictures: {
    zxrw_btn_xz_png: { kind: 'tab' },
    zxrw_btn_wxz_png: { kind: 'tab' },
    zxrw_img_dha_png: { kind: 'panel', size: [496, 66] },
    zxrw_img_dhl_png: { kind: 'button', tone: 'bronze' },
  },
  visits: [['MainTaskView']],
});
