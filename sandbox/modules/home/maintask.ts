import { giving } from '@sandbox/giving';
import { byId, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { levelOf } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Row } from '@sandbox/module';
import { advance, newProgress, type Progress, type Quest } from '@sandbox/quests';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { MessageName } from '@/framework/ids/ProtoType';

const NOT_REACHED = 403;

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
const { StoryView, TurnjobView } = ViewMapingIndex;
const { Cave, LianQiMainView, Library, WineMainView } = ViewMapingIndex;
const {
  FaBaoMain,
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

/** What a task gives for going on with what it was about. */
const material = (module: ControllerName, place: number, count: number) =>
  `${itemIds('growth', module)(place)}:${count}`;

/** The chapters: the level that opens each, its reward and its tasks. */
const chapters: [unlock: number, reward: string, tasks: Task[]][] = [
  [
    1,
    '79001:3000;1612:1;1005:3',
    [
      ['服丹入门', '服用行囊中的丹药', 1, 'ITEM_BACKPACK_USE_REQ', PackView, '1002:3;79001:500'],
      ['整装待发', '穿戴一件装备', 1, 'EQUIP_PUTON_REQ', PackView, '3005:1;79001:500'],
      ['掌中青叶', '与青云长老说起那枚叶子', 1, 'STORY_SELECT_REQ', StoryView, '1002:2;79001:500'],
      [
        '开卷有益',
        '参悟行囊中的一册功法',
        1,
        'METHOD_UNLOCK_REQ',
        PackView,
        `79001:500;${ItemIds.Spirit}:200`,
        { finger: `${GuideFingerIds.pack_book},1,在此参悟|${GuideFingerIds.item_use},0,` },
      ],
      ['初试锋芒', '在论剑台挑战对手', 1, 'COMPETITIVE_MATCH_REQ', ArenaView, '1003:2;79001:500'],
      // The tasks of the day ask for fish too.
      [
        '临水垂纶',
        '去溪边学垂钓，钓起一尾鱼',
        1,
        'FISHING_PULL_REQ',
        FishingView,
        '1607:1;79001:500',
        { finger: `${GuideFingerIds.fish_spot},0,` },
      ],
      [
        '日有所课',
        '从这里去看每日任务',
        1,
        'ACT_VIEW_REQ',
        DailyTask,
        '1001:3;79001:500',
        { mode: 420, target: ActivityIds.DAILY },
      ],
    ],
  ],
  [
    2,
    '79001:6000;1605:2;1004:2',
    [
      ['坊市见闻', '在坊市购买一件物品', 1, 'STORE_BUY_REQ', Shop, '3002:1;79001:800'],
      ['灵兽为伴', '激活一只灵宠', 1, 'PET_ACTPET_REQ', PetView, `79001:800;${material('Pet', 1, 6)}`],
      ['拜师学艺', '领取门派功德殿任务', 1, 'SECTS_TASKSTART_REQ', Sect, `79001:800;${ItemIds.prestige}:200`],
      ['精打细算', '点选行囊物品出售', 3, 'ITEM_BACKPACKSELL_REQ', PackView, '3004:1;79001:800'],
      ['渔舟唱晚', '钓起三尾鱼', 3, 'FISHING_PULL_REQ', FishingView, '1502:2;79001:800'],
    ],
  ],
  [
    5,
    '79001:8000;3006:1;1005:2',
    [
      // The first of them waits since this level.
      ['步步登仙', '领取一份境界奖励', 1, 'ACT_AVALV_AWARD_REQ', ActivityIds.REALM_AWD, '79001:1500;1004:1'],
      // He has sold his herbs: here he gets some for the furnace, and food for his first journeys.
      [
        '洞府初开',
        '在仓库安排一名仆役',
        1,
        'RESOURCE_OPTHIRE_REQ',
        Depot,
        `79001:1500;1101:20;${ItemIds.food}:300`,
      ],
      ['初开丹炉', '在炼丹室开炉炼丹', 1, 'PRODUCT_ALCPRO_REQ', DanFangMainView, '79001:1500;1004:2'],
      [
        '灵根初醒',
        '以灵气提升一处灵根',
        1,
        'ROOT_UPGRADE_REQ',
        SpiritRoot,
        `79001:1500;${ItemIds.Spirit}:400`,
      ],
      ['初入外门', '晋升一级门派职位', 1, 'SECTS_UPPOS_REQ', Sect, `79001:1500;${ItemIds.contribute}:200`],
      ['以武会友', '在论剑台挑战三次', 3, 'COMPETITIVE_MATCH_REQ', ArenaView, '79001:1500;1003:3'],
    ],
  ],
  [
    10,
    '79001:12000;3007:1;1006:1',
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
      // So has the third round of a fight.
      [
        '排兵布阵',
        '上阵一门新的绝学',
        1,
        'FIGHT_ARRAY_REARRANGE_REQ',
        LineupMainView,
        `79001:2000;${ItemIds.prestige}:150`,
      ],
      [
        '千锤百炼',
        '从行囊强化一件装备',
        1,
        'EQUIP_STRENGTH_REQ',
        PackView,
        `79001:2000;${material('Equipment', 1, 20)}`,
        { finger: `${GuideFingerIds.pack_strengthen},1,在此强化` },
      ],
      [
        '宝光初现',
        '在启灵激活一件法宝',
        1,
        'FABAO_ACT_REQ',
        FaBaoMain,
        `79001:2000;${material('FaBao', 1, 30)}`,
      ],
      [
        '银针通窍',
        '冲开一处穴位',
        1,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:2000;${material('Acupoint', 1, 16)}`,
      ],
    ],
  ],
  [
    12,
    '79001:15000;3008:1;1007:1',
    [
      [
        '灵兽渐长',
        '给灵宠喂一颗灵兽丹',
        1,
        'PET_BDYITEM_REQ',
        PetView,
        `79001:3000;${material('Pet', 1, 6)}`,
      ],
      [
        '宝器生辉',
        '提升法宝部件五次',
        5,
        'FABAO_PART_REQ',
        FaBaoMain,
        `79001:3000;${material('FaBao', 2, 5)}`,
      ],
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
        '诸窍渐通',
        '冲穴五次',
        5,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:4000;${material('Acupoint', 1, 30)}`,
      ],
    ],
  ],
  [
    20,
    '79001:24000;1613:1;1010:1',
    [
      ['剑名初扬', '在论剑台挑战五次', 5, 'COMPETITIVE_MATCH_REQ', ArenaView, '1007:1;79001:6000'],
      ['坊市常客', '在坊市购物十件', 10, 'STORE_BUY_REQ', Shop, '1107:1;79001:6000'],
      [
        '灵宝相随',
        '激活一件灵宝',
        1,
        'SOULTREASURE_ACTIVE_REQ',
        LingBaoMainView,
        `79001:6000;${material('LingBao', 41, 10)}`,
        { finger: `${GuideFingerIds.treasure_others},1,在此激活` },
      ],
    ],
  ],
  [
    22,
    `79001:32000;${ItemIds.wood}:400;${ItemIds.stone}:1000`,
    [
      [
        '请神入世',
        '集齐神格激活巨灵神',
        1,
        'GOD_ACT_REQ',
        GodMainView,
        `79001:8000;${material('God', 1, 12)}`,
      ],
      ['营建洞府', '在洞府建一间新屋', 1, 'PRODUCT_BUILD_REQ', Cave, '79001:8000;1201:10;1203:2'],
      ['锤声初起', '在炼器房锻造装备', 1, 'PRODUCT_FRGPRO_REQ', LianQiMainView, '79001:8000;3009:1'],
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
      ['书中岁月', '在书斋读书一次', 1, 'PRODUCT_BOOKREAD_REQ', Library, '79001:10000;1010:1'],
      ['烟波垂钓', '钓起十尾鱼', 10, 'FISHING_PULL_REQ', FishingView, '79001:10000;1502:3'],
      [
        '百穴贯通',
        '冲穴十次',
        10,
        'ACUPOINT_UP_REQ',
        AcupointMainView,
        `79001:10000;${material('Acupoint', 1, 40)}`,
      ],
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
        PackView,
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
        '供奉神灵，升级三次',
        3,
        'GOD_LV_UP_REQ',
        GodMainView,
        `79001:16000;${material('God', 2, 12)}`,
      ],
    ],
  ],
  // Who has come far before it opened finds nothing here that he can't do any more.
  [
    38,
    '79001:90000;1613:3;1010:5',
    [
      ['剑压群雄', '在论剑台挑战十次', 10, 'COMPETITIVE_MATCH_REQ', ArenaView, '79001:22000;1107:2'],
      ['丹道有成', '在炼丹室炼八枚丹药', 8, 'PRODUCT_ALCPRO_REQ', DanFangMainView, '79001:22000;1101:60'],
      ['钓尽烟波', '钓起十五尾鱼', 15, 'FISHING_PULL_REQ', FishingView, '79001:22000;1504:1'],
    ],
  ],
  [
    131,
    '79001:180000;1613:5;1010:8',
    [
      ['万法归宗', '以道祖之尊论剑十场', 10, 'COMPETITIVE_MATCH_REQ', ArenaView, '79001:44000;1107:3'],
      ['九转丹成', '炼九枚丹药，成九转之数', 9, 'PRODUCT_ALCPRO_REQ', DanFangMainView, '79001:44000;1101:90'],
      ['独钓星河', '静坐垂钓，得二十尾鱼', 20, 'FISHING_PULL_REQ', FishingView, '79001:44000;1504:2'],
    ],
  ],
];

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
export const quests: Record<number, Quest & { chapter: number; point: string }> = byId(rows);

interface State {
  records: Progress[];
  claimed: number[];
  /** The chapters that the player has been told of. */
  told: number;
}

const openChapters = (player: Player) => chapters.filter(([unlock]) => unlock <= levelOf(player)).length;
const openRecords = ({ records }: State, player: Player) =>
  records.filter(({ id }) => quests[id]!.chapter <= openChapters(player));

/** The main quest: chapters that are done by doing things, and lead to what opens with their levels. */
export default defineSandbox<State>({
  state: (player) => ({
    records: rows.map(({ id }) => newProgress(id)),
    claimed: [],
    told: openChapters(player),
  }),
  // Only the last chapter is still before who has come far.
  yesterday: (state, player) => {
    const last = openChapters(player);
    for (const record of state.records) {
      const { chapter, count } = quests[record.id]!;
      if (chapter < last) Object.assign(record, { p: count, f: 1, g: 1 });
    }
    state.claimed = range(1, last - 1);
  },
  replies: {
    MISSION_LOAD_REQ: (_request, state, player) => {
      state.told = openChapters(player);
      return { body: { c: state.told, cg: state.claimed, ms: openRecords(state, player) } };
    },
    MISSION_CLAIM_REWARD_REQ: ({ id }, { records }, player) => {
      const record = records.find((entry) => entry.id === id);
      if (!record?.f || record.g) return { state: NOT_REACHED };
      record.g = 1;
      return giving(player, quests[record.id]!.point, { update: record });
    },
    MISSION_CHAPTER_REWARD_REQ: ({ id }, { records, claimed }, player) => {
      const chapter = Number(id);
      const isDone = records.every((record) => quests[record.id]!.chapter !== chapter || record.f);
      if (!chapters[chapter - 1] || !isDone || claimed.includes(chapter)) return { state: NOT_REACHED };
      claimed.push(chapter);
      return giving(player, chapters[chapter - 1]![1], { cg: claimed });
    },
    ACT_VIEW_REQ: {},
    WAITRESS_VIEW_REQ: {},
    ACHIEVE_YUJIAN_REQ: {},
  },
  sees: (request, body, state, player) => {
    const [records, c] = [openRecords(state, player), openChapters(player)];
    // Who takes a gift of the day has looked at its tasks.
    const deed = request === 'DAILY_REWARD_REQ' ? 'ACT_VIEW_REQ' : request;
    // What is done before its chapter opens counts too.
    const moved = advance(quests, state.records, deed, body);
    // With a new chapter come its tasks.
    const update = c > state.told ? records : records.filter((record) => moved.includes(record));
    state.told = c;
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
