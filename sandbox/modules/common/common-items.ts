/*
 * Turns short tuples of goods into the item tables, pictures and descriptions that modules share.
 * Goods on the shelves first gain the ways to get them and a selling price; those in kept and
 * elsewhere become rows without the shelf defaults. A final description joins the written words,
 * the effect read from the columns and what madeOf returns, so the gain of a pill need not be
 * written twice. What a thing states in its own columns wins over the defaults. The contents of
 * boxes are named by searching the shelves and resources, so both must be defined before the first
 * rows are built.
 */
import { type Look, wishOf } from '@sandbox/art/look';
import type { PictureWish } from '@sandbox/art/pictures';
import { attributes, gearAttributes } from '@sandbox/attributes';
import { defineSandbox, type Row } from '@sandbox/module';
import { lookOfQuality } from '@sandbox/qualities';
import { madeOf, pillRecipes } from '@sandbox/recipes';
import { isSold, marketWay } from '@sandbox/stores';
import { AttrId } from '@/common/config/AttrId';
import { DataIdKind } from '@/common/config/DataIdKind';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { toPairList } from '@/framework/helpers/rewards';

/**
 * Spread last wherever a row is put together, so a column named here replaces the default of its
 * shelf. Leaving it out keeps the default.
 */
type Columns = Partial<Row>;

/** Id, name, quality, its pictogram and tone, what it is; then whatever else its row says. */
export type Good = readonly [
  id: number,
  name: string,
  quality: number,
  look: Look,
  desc: string,
  columns?: Columns,
];

/** The ways to get a thing, as words with a jump each; 0 leads nowhere. */
const from = (link: string): Columns => ({ link });
/**
 * The canuse of 1 is needed because shelves set 0 for their goods. Effects without a param leave
 * it undefined, which is fine as long as effectOf does not have to read an amount from it.
 */
const usable = (effecttype: number, param?: string | number): Columns => ({ effecttype, param, canuse: 1 });
/**
 * The attribute is written as id:amount. With '101:2' the row keeps that string as its param, and
 * effectOf splits it to tell the player of a gain of 2.
 */
const pill = (attribute: string): Columns => usable(EffectType.MEDICINE, attribute);
/**
 * Overrides the selltype of 1 that shelves give. It also makes the thing usable, which is all that
 * marks the renaming and face-changing goods as such, since they state no effect.
 */
const notForSale: Columns = { selltype: 0, canuse: 1 };
/** What is for sale is offered as a whole stack, which nobody means to open at once. */
const box = (contents: string): Columns => ({ ...usable(EffectType.PACKAGE, contents), ...notForSale });

/** How one takes what adds to an attribute for good. */
const TAKEN: Readonly<Record<number, string>> = {
  [EffectType.MEDICINE]: '服',
  [EffectType.SPECIALDAN]: '服',
  [EffectType.WINE]: '饮',
};

/** What comes of using other things. */
const USES: Readonly<Record<number, string>> = {
  [EffectType.GONG]: '使用即可学会。',
  [EffectType.MAP]: '到藏宝之处探索时，打开行囊使用，便可掘宝。',
  [EffectType.FISHING]: '使用后便以此竿垂钓，更易钓得珍稀的鱼。',
  [EffectType.FASHION]: '使用后收入衣阁。',
};

/**
 * Words about the gain are left out for medicines and special pills, because effectOf appends
 * them. The pills with JINGJIE and FERRY get nothing appended, so their own words have to tell
 * what they do. A link given here replaces the whole list of ways that withWays works out, and a
 * sell replaces the price by quality: 1006 brings 500 instead of 2 * 6 * 6 = 72.
 */
const pills: Good[] = [
  [1001, '聚气丹', 1, 'pill+fluffy-swirl mint', '入门弟子人手一瓶，可令气息绵长。', pill('101:2')],
  [1002, '养元丹', 2, 'pill+sprout green', '温养元气，滋味微苦。', pill('103:3')],
  [1003, '洗髓丹', 3, 'pill+droplets cyan', '洗去凡尘浊气，服后三日不可食荤。', pill('102:5')],
  [1004, '培元丹', 4, 'pill+plant-roots amber', '固本培元，药性温和。', pill('101:10')],
  [1005, '凝神丹', 5, 'pill+third-eye blue', '静心凝神，打坐时服用最佳。', pill('106:20')],
  [
    1006,
    '筑基丹',
    6,
    'pill+peaks gold',
    '筑基一重至九重时服用，可升一重境界；其余境界服之无效，渡劫也须靠自己。',
    {
      ...usable(EffectType.JINGJIE, '11,20'),
      sell: 500,
      // Adventures don't bring it.
      link: `${marketWay(1006)};炼丹:${ViewMapingIndex.DanFangMainView}`,
    },
  ],
  [1007, '清灵丹', 7, 'pill+lotus jade', '一缕清香入喉，灵台为之一净。', pill('107:50')],
  [1008, '玄黄丹', 8, 'pill+sun orange', '取天玄地黄之意，坚筋骨、壮体魄。', pill('103:45')],
  [
    1009,
    '破障丹',
    9,
    'pill+flame pink',
    '瓶颈难破之时，此丹可助一臂之力。修满十重、渡劫入下一境界前服用，每颗成功率 +5%。',
    {
      ...usable(EffectType.FERRY, 0.05),
      link: `论剑台:${ViewMapingIndex.ArenaView};历练所得:0`,
    },
  ],
  // Only the nine grades of pills have a limit.
  [1010, '紫府丹', 9, 'pill+star-swirl purple', '开紫府、养神识，服后三日，双目如电。', pill('105:60')],
  [
    1011,
    '九转金丹',
    14,
    'pill+sea-dragon gold',
    '九转功成，丹成之日满室金光。',
    usable(EffectType.SPECIALDAN, '101:200'),
  ],
  [
    1012,
    '太清神丹',
    17,
    'pill+yin-yang paper',
    '相传为上古太清仙人所炼，世间仅余数枚。',
    usable(EffectType.SPECIALDAN, '106:500'),
  ],
];

/**
 * With no columns of their own, herbs take everything from the defaults: they can't be used, and
 * they sell for twice the square of their quality. That is 2 for quality 1 and 512 for quality 16.
 */
const herbs: Good[] = [
  [1101, '灵草', 1, 'herbs-bundle green', '山野间随处可见，炼丹的根基。'],
  [1102, '凝血草', 2, 'flamed-leaf red', '叶脉殷红，捣碎外敷可止血。'],
  [1103, '月见花', 3, 'jasmine paper', '只在月圆之夜开放。'],
  [1104, '七星草', 4, 'flower-star cyan', '叶上七点银斑，排列如北斗。'],
  [1105, '百年茯苓', 5, 'mushrooms amber', '生于古松之下，形如卧兔。'],
  [1106, '寒潭莲子', 6, 'lotus-flower mint', '寒潭深处所结，入口冰凉。'],
  [1107, '千年人参', 8, 'plant-roots gold', '已初具人形，采时须以红绳系之。'],
  [1108, '九叶芝兰', 10, 'vanilla-flower purple', '一叶一甲子，九叶则成仙草。'],
  [1109, '龙涎果', 13, 'shiny-apple orange', '生于蛟龙洞口，得之不易。'],
  [1110, '瑶池蟠桃', 16, 'peach pink', '三千年一开花，三千年一结果。'],
];

/**
 * An ore that no adventure brings must also be listed in onlySold, as 1201 and 1207 are; otherwise
 * withWays adds adventures to its ways.
 */
const ores: Good[] = [
  [1201, '粗铁', 1, 'ore gray', '寻常铁匠铺里也能见到。'],
  [1202, '赤铜精', 3, 'metal-bar orange', '色如晚霞，质地柔韧。'],
  [1203, '寒铁', 5, 'metal-bar cyan', '触手生寒，铸剑的上好材料。'],
  [1204, '星辰砂', 7, 'powder gold', '陨石碎屑，夜里泛着微光。'],
  [1205, '万年温玉', 9, 'emerald jade', '冬日握之生暖，最宜养神。'],
  [1206, '庚金之精', 12, 'gold-nuggets gold', '五金之首，锋锐无匹。'],
  [1207, '补天石', 15, 'dripping-stone rose', '据说是女娲补天时遗落的一角。'],
  [1208, '混沌源晶', 18, 'floating-crystal purple', '天地未分时凝成，见者皆屏息。'],
];

/**
 * 1304 states its own way, so neither the market nor adventures are added to it, whatever the
 * stores hold.
 */
const talismans: Good[] = [
  [1301, '清心符', 2, 'talisman+lotus mint', '贴于额前，杂念自消。'],
  [1302, '疾行符', 3, 'talisman+wingfoot cyan', '一炷香内健步如飞。'],
  [1303, '避雷符', 6, 'talisman+lightning-storm gold', '雷声近时，符纸便微微发热。'],
  [1304, '遁地符', 8, 'talisman+earth-crack amber', '入土三尺，无影无踪。', from('斗法天梯:0')],
  [1305, '护身金符', 11, 'talisman+beast-shield gold', '可挡结丹修士全力一击。'],
  [1306, '替身纸人', 13, 'voodoo-doll paper', '危急之时替主受难，随即化为飞灰。'],
];

/**
 * The param of a GONG scroll is the id of what it teaches, not an amount. The gain of each layer
 * is written out in the words, since effectOf appends just a fixed sentence for GONG and MAP. For
 * DANYAO, ADEVICE and BOOK it appends nothing, so those descriptions must explain the use
 * themselves.
 */
const scrolls: Good[] = [
  [
    1401,
    '《引气诀》',
    2,
    'manual+fluffy-swirl green',
    '人人皆可修习的入门心法，每修一层，真元增加6。',
    usable(EffectType.GONG, 111),
  ],
  [
    1402,
    '《御风术》',
    5,
    'manual+tornado cyan',
    '乘风而起，逍遥百里。每修一层，敏捷增加6。',
    usable(EffectType.GONG, 411),
  ],
  [
    1403,
    '《青莲剑典》',
    10,
    'manual+lotus jade',
    '剑出如莲，一步一花。每修一层，真元增加24。',
    usable(EffectType.GONG, 901),
  ],
  [
    1404,
    '《太虚真经》',
    16,
    'manual+yin-yang gold',
    '通篇不过三百字，参透者寥寥。每修一层，根骨增加24。',
    usable(EffectType.GONG, 902),
  ],
  [
    1411,
    '丹方残卷',
    6,
    'scroll-unfurled paper',
    '在行囊中细细参悟，可得一张未曾学过的丹方。',
    usable(EffectType.DANYAO),
  ],
  [
    1412,
    '图纸残卷',
    7,
    'brush-scroll blue',
    '墨线已淡，在行囊中补全，可得一张未曾学过的图纸。',
    usable(EffectType.ADEVICE),
  ],
  [
    1413,
    '旧书一册',
    3,
    'open-book bronze',
    '使用可得些许修为与悟性，书斋也多一册未读之书。',
    usable(EffectType.BOOK),
  ],
  [1414, '残破藏宝图', 8, 'treasure-map amber', '图上一角画着三座山峰。', usable(EffectType.MAP)],
];

/**
 * Wines work like medicines with another verb in front of the gain. The last three are listed in
 * brewed and point to the cellar instead of adventures; the tea is in onlySold and gets neither.
 */
const food: Good[] = [
  [1501, '松针茶', 1, 'teapot-leaves green', '山泉烹煮，清淡回甘。', usable(EffectType.WINE, '101:1')],
  [1502, '桃花酿', 4, 'porcelain-vase pink', '三月桃花，窖藏三年。', usable(EffectType.WINE, '106:8')],
  [1503, '松醪', 6, 'jug amber', '入口绵软，后劲十足。', usable(EffectType.WINE, '103:15')],
  [1504, '醉仙酿', 10, 'jeweled-chalice gold', '仙人饮之，亦要醉上三日。', usable(EffectType.WINE, '107:90')],
];

/**
 * The last shelf, for whatever fits no other. Boxes and the choice chest write their contents as
 * id:number pairs, and each id must be on a shelf or among the resources, or its name can't be
 * found for the description. A PETPIECE param holds the pieces needed and then the id they turn
 * into: 30 of 1610 make one 1611. Things whose effect is neither in USES nor in TAKEN have to
 * describe it in their own words.
 */
const tokens: Good[] = [
  [
    1601,
    '挑战令',
    5,
    'plaque+crossed-swords red',
    '论剑台所发，交还执事便可领赏。',
    box(`${ItemIds.prestige}:100`),
  ],
  [
    1602,
    '青云令',
    7,
    'plaque+fluffy-cloud cyan',
    '青云门信物，持令者可入门墙。',
    usable(EffectType.SECTJION, 1),
  ],
  [
    1603,
    '供给腰牌',
    4,
    'plaque+footprint amber',
    '巡山弟子的腰牌，交还执事，便发给巡山的供给。',
    box('1001:1;1101:2'),
  ],
  [
    1604,
    '传音玉简',
    3,
    'stone-tablet jade',
    '千里传音，使用可结识散修顾长风。',
    usable(EffectType.FRIEND, 9104),
  ],
  [1605, '储物袋', 6, 'swap-bag bronze', '可为行囊扩充容量。', usable(EffectType.PACKADD)],
  [
    1606,
    '丹炉残片',
    9,
    'broken-pottery orange',
    '在行囊中修补，可得一座尚无的丹炉或器炉。',
    usable(EffectType.DANSTOVE),
  ],
  [1607, '青竹钓竿', 4, 'fishing-pole green', '竿身青翠，握之轻盈。', usable(EffectType.FISHING)],
  [1608, '碧水华服', 12, 'hanfu cyan', '色如春水，行走时似有波光。', usable(EffectType.FASHION, 3)],
  [1609, '洗炼锁', 8, 'padlock gold', '锁住一条属性，洗炼时不变。', usable(EffectType.LOCKATTR)],
  [
    1610,
    '白狐之灵',
    9,
    'fox-tail cyan',
    '集齐三十份，可唤来一只白狐。',
    usable(EffectType.PETPIECE, '30,1611'),
  ],
  [
    1611,
    '白狐',
    9,
    'fox snow',
    '通体雪白，颇通人性。放归山林，它会衔来谢礼。',
    { ...box('1107:1'), ...from('集齐白狐之灵:0') },
  ],
  [1612, '新手礼盒', 5, 'present red', '门派为新弟子备下的一点心意。', box('1001:10;1101:20')],
  [1613, '仙缘锦囊', 11, 'pouch-with-beads gold', '锦缎所制，以红绳系口。', box('1010:2;1206:1')],
  [1614, '鲜花', 2, 'flowers pink', '集齐九朵，可在仙界之门邀道侣相随。', { sell: 2 }],
  [
    1615,
    '百宝匣',
    10,
    'locked-chest gold',
    '匣中诸宝，任取其一。',
    { ...usable(EffectType.SELITEM, '1010:1;1206:1;1305:2;1011:1;1109:1'), ...from('小仙石兑换:0') },
  ],
  [
    1616,
    '内视镜',
    4,
    'bronze-mirror cyan',
    '照见自身根骨与真元。',
    { canuse: 0, goto: `查看;${ViewMapingIndex.AvatarAttribute}` },
  ],
  // As much as so many minutes of sitting bring, whatever the player's realm.
  [
    1620,
    '悟道丹',
    8,
    'pill+meditation gold',
    '使用可得突破所需修为的20%。',
    { canuse: 1, param: 32, link: `日常:${ViewMapingIndex.DailyTask};历练所得:0` },
  ],
  [
    1621,
    '灵石囊',
    6,
    'powder-bag blue',
    '使用可得灵石，所得与一次突破相当，境界越高越多。',
    { ...notForSale, link: `日常:${ViewMapingIndex.DailyTask}` },
  ],
  [60093, '神炉令', 10, 'plaque+tripod orange', '持令可启太古神炉一次。'],
  [60094, '寻宝帖', 10, 'compass gold', '凭帖可寻仙皇秘宝一次。'],
  [60100, '仙缘返券', 9, 'ticket rose', '测试之时的投入，如数奉还。'],
  [67762, '历练阅历', 6, 'boot-prints amber', '阅历满时，历练之书更上一层。'],
  [67763, '活跃点', 5, 'sun orange', '每日勤勉修行所得。'],
  [79039, '同庆符', 8, 'talisman+firework-rocket red', '双十一与各场狂欢所得，可换取节日好礼。'],
  [ItemIds.RENAME, '改名帖', 8, 'writing-brush paper', '前尘已了，另取道号。', notForSale],
  [ItemIds.RESETFACE, '易容散', 8, 'duality-mask rose', '敷面片刻，改头换面。', notForSale],
  [
    ItemIds.SOULOUT,
    '出窍诀',
    9,
    'manual+soul cyan',
    '依诀修习，元神便可出窍，神游太虚。',
    usable(EffectType.SOULOUT),
  ],
  [
    ItemIds.SOULOUT_QUICK,
    '神游术',
    10,
    'manual+teleport purple',
    '修得此术，神游快上一倍。',
    usable(EffectType.SOULOUT),
  ],
  [ItemIds.SENDSELL, '寄售契', 7, 'tied-scroll paper', '神游所得可自动售出。', usable(EffectType.SOULOUT)],
  [ItemIds.Gift, '仙家贺礼', 7, 'swap-bag red', '见面之礼。赠予知己可增好感20，赠予门中长辈可得贡献。'],
];

/** What the workers of the cave bring in. */
const grown = from(`洞府仓库:${ViewMapingIndex.Depot}`);

/** The head bars and cost lines show these; the role's list of resources shows them in this order. */
const resources: Good[] = [
  [
    ItemIds.gold,
    '仙石',
    10,
    'gold-bar gold',
    '坊市充值、节庆活动与仙家礼包中来。',
    from(`充值:${ViewMapingIndex.Recharge};活动所得:0`),
  ],
  [
    ItemIds.stone,
    '灵石',
    5,
    'crystal-cluster blue',
    '每日功课与各处历练所得，变卖行囊之物亦可。',
    from(`日常:${ViewMapingIndex.DailyTask};历练所得:0`),
  ],
  [
    ItemIds.exp,
    '修为',
    6,
    'inner-self mint',
    '日夜吐纳自来。在门派练功，或服悟道丹，来得更快。',
    from(`打坐吐纳:0;门派练功:${ViewMapingIndex.Sect}`),
  ],
  [
    ItemIds.prestige,
    '声望',
    6,
    'flying-crane gold',
    '完成门派任务所得。在坊市路见不平，为道侣祝福，亦可积攒。',
    from(`门派任务:${ViewMapingIndex.Sect};坊市访客:${ViewMapingIndex.Shop}`),
  ],
  [
    ItemIds.contribute,
    '贡献',
    5,
    'plaque+pagoda amber',
    '为门派完成任务所得，可换取门派珍藏。',
    from(`门派任务:${ViewMapingIndex.Sect}`),
  ],
  [ItemIds.food, '粮食', 2, 'wheat gold', '洞府仆役所种，在洞府的仓库派人耕作便有。', grown],
  [ItemIds.wood, '灵木', 3, 'wood-pile bronze', '洞府仆役所伐，营造房舍、扩建仓库都要用它。', grown],
  [ItemIds.iron, '玄铁', 4, 'metal-bar gray', '洞府仆役所采，锻造法器所需。', grown],
  [
    ItemIds.Spirit,
    '灵气',
    5,
    'fluffy-swirl cyan',
    '在灵根处聚集天地灵气所得。',
    from(`灵根聚灵:${ViewMapingIndex.SpiritRoot}`),
  ],
  [
    ItemIds.vir,
    '功德',
    7,
    'prayer-beads gold',
    '奇缘之中行善所积。功德够了，方能相助坊市的访客。',
    from(`奇缘:${ViewMapingIndex.ChanceView}`),
  ],
  [
    ItemIds.evi,
    '业力',
    7,
    'burning-skull purple',
    '奇缘之中作恶所积。业力够了，方能打劫坊市的访客。',
    from(`奇缘:${ViewMapingIndex.ChanceView}`),
  ],
  [
    ItemIds.FAIRYJADE,
    '仙玉',
    9,
    'gem-pendant jade',
    '仙界坊市所用，在宗门演武场得胜便有。',
    from('宗门演武场:0'),
  ],
  [ItemIds.WHITEJADE, '白玉', 6, 'jade-pendant paper', '仙界历练所得，可兑换宝物。', from('仙界历练:0')],
  [ItemIds.DARKJADE, '墨玉', 8, 'saphir ink', '培养法宝所需，历练与活动所得。'],
  [
    ItemIds.LegionGold,
    '仙盟币',
    7,
    'copper-coin orange',
    '为仙盟捐献、完成盟中任务所得，可兑换宝物。',
    from(`仙盟捐献:${ViewMapingIndex.LegionDonate};仙盟任务:0`),
  ],
  [
    ItemIds.Smelt,
    '炼宝值',
    7,
    'melting-metal red',
    '在炼宝炉炼宝所得，可兑换宝物。',
    from(`炼宝炉:${ViewMapingIndex.SmeltTreasure}`),
  ],
  [
    ItemIds.ClanPrestige,
    '宗门声望',
    6,
    'family-tree green',
    '宗门弟子完成任务、护送、演武所得，可兑换宝物。',
    from('宗门任务:0;宗门护送:0;宗门演武场:0'),
  ],
  [ItemIds.DiscpleStone, '收徒石', 8, 'rune-stone purple', '以此石测试资质，可招收弟子。'],
  [ItemIds.BlessScore, '祈福值', 6, 'incense rose', '在世界树下赐福所得，可兑换宝物。', from('世界树:0')],
  [ItemIds.LunDaoBi, '论道币', 8, 'copper-coins cyan', '斗法天梯所得，可在其商店使用。', from('斗法天梯:0')],
  [ItemIds.RongYu, '荣誉', 8, 'plaque+round-star red', '机关兽决斗所得，可兑换宝物。', from('机关兽决斗:0')],
  [ItemIds.YueLi, '阅历', 6, 'book-pile amber', '机关兽探索所得，可兑换宝物。', from('机关兽探索:0')],
  [
    ItemIds.XXianShi,
    '小仙石',
    7,
    'gems gold',
    '仙石碎屑，每日功课所得，可兑换宝物。',
    from(`日常:${ViewMapingIndex.DailyTask}`),
  ],
  [ItemIds.ZJB, '战绩币', 7, 'copper-coin red', '争夺万界霸主所得，可兑换宝物。', from('万界霸主:0')],
  [ItemIds.BJB, '宝鉴币', 7, 'coins purple', '鉴宝所得。'],
  [
    ItemIds.GY,
    '古玉',
    8,
    'tribal-pendant mint',
    '沁色斑斓，不知几世几年，可兑换宝物。',
    from('幽冥地宫:0;四象阵:0'),
  ],
  [ItemIds.SM, '神木', 9, 'holy-oak green', '建木残枝，生机不绝，可兑换宝物。', from('神魔之井:0')],
  [ItemIds.JP, '剑魄', 10, 'shard-sword cyan', '名剑折后所留的一缕剑意。'],
  [ItemIds.WJ, '武经', 8, 'secret-book red', '武道心得，温故知新。'],
  [
    ItemIds.RS,
    '融石',
    7,
    'fire-gem orange',
    '熔炼灵宠碎片所得，可兑换宝物。',
    from(`灵宠熔炼:${ViewMapingIndex.PetView}`),
  ],
  [ItemIds.ZT, '征途令', 8, 'plaque+flying-flag blue', '每一程都有所得。'],
  [ItemIds.XT, '玄铁精', 9, 'crystal-bars gray', '千锤百炼之后所余，可兑换宝物。', from('引灵台:0')],
  [ItemIds.XD, '仙斗币', 9, 'coins-pile amber', '仙道大会所得，可兑换宝物。', from('仙道大会:0')],
  [ItemIds.SQ, '神泉', 9, 'water-drop blue', '一滴可令枯木逢春，可兑换宝物。', from('上古神迹:0')],
  [ItemIds.SJJH, '试炼精华', 9, 'sparkles pink', '九重天上凝结的精华，可兑换宝物。', from('九重天:0')],
];

/** Things that are kept apart from the bag. */
const elsewhere: Record<string, [kind: number, goods: Good[]]> = {
  production_baseexp: [
    DataIdKind.ITEM,
    [
      [2001, '青砖', 2, 'clay-brick gray', '窑火三日方成，营造洞府所用。'],
      [2002, '百年杉木', 4, 'log bronze', '笔直坚韧，梁柱之选。'],
      [2003, '琉璃瓦', 7, 'fish-scales jade', '日光之下流光溢彩。'],
    ],
  ],
  equip_base: [
    DataIdKind.EQUIPMENT,
    [
      [3001, '青锋剑', 4, 'pointy-sword cyan', '三尺青锋，寒光照人。', { kind: 1 }],
      [3002, '束发玉冠', 5, 'jade-crown jade', '束发正冠，方见精神。', { kind: 2 }],
      [3003, '流云道袍', 6, 'robe jade', '衣袂飘飘，不染尘埃。', { kind: 3 }],
      [3004, '白玉腰带', 6, 'belt paper', '一环白玉，系得万般从容。', { kind: 4 }],
      [3005, '踏云靴', 7, 'cloud-boot mint', '足下生云，步履轻快。', { kind: 5 }],
      [3006, '紫金护腕', 10, 'bracers purple', '紫金百炼，可挡刀兵。', { kind: 6, forge: 1 }],
      [3007, '凤纹玉佩', 12, 'emerald-necklace rose', '佩上凤纹，振翅欲飞。', { kind: 7 }],
      [3008, '乾坤戒', 15, 'power-ring gold', '方寸之间，自有乾坤。', { kind: 8, forge: 1 }],
      [3009, '赤霄剑', 10, 'broadsword red', '剑身赤红，出鞘有龙吟。', { kind: 1, forge: 1 }],
    ],
  ],
  fabao_item: [
    DataIdKind.FABAOMETAIL,
    [
      [4001, '镇妖塔碎片', 9, 'shard+iron-pagoda amber', '塔身一角，隐有妖气游走。'],
      [4002, '昆仑镜碎片', 13, 'shard+bronze-mirror cyan', '残镜之中，似有山河倒影。'],
    ],
  ],
  daghunt_item: [
    DataIdKind.MULONG,
    [
      [5001, '龙鳞', 8, 'dorsal-scales jade', '幼龙换鳞时所落。'],
      [5002, '龙须草', 5, 'curling-vines green', '小龙最爱的零食。'],
    ],
  ],
  weapon_item: [
    DataIdKind.Weapon,
    [
      [6001, '神兵·轩辕剑', 17, 'relic-blade gold', '剑出鞘时，万兵俯首。', from('神兵降临:0')],
      [6002, '神兵·盘古斧', 12, 'battle-axe orange', '一斧落下，清浊自分。', from('神兵降临:0')],
    ],
  ],
  petepuip_equip: [
    DataIdKind.PETEQUIP,
    [[7001, '灵宠项圈', 10, 'jade-collar amber', '戴上之后，灵宠格外精神。']],
  ],
};

/**
 * Ids carry meaning here: the last digit is the class, counted from 1, and the tens give the
 * grade. The first six must stay in the order of runeClasses and ahead of the seventh, because
 * higherRunes takes them by position. 8207 has no class, so it has no higher grades and no gain in
 * its description.
 */
const runes: Good[] = [
  [8201, '太极符文', 11, 'triple-yin paper', '阴阳相生，循环不息。'],
  [8202, '青木符文', 4, 'leaf-swirl green', '纹如枝蔓，触之有生意。'],
  [8203, '离火符文', 5, 'flame-spin red', '隐有热意，冬日不凝霜。'],
  [8204, '坎水符文', 6, 'waves blue', '纹路似水，久视而心静。'],
  [8205, '艮山符文', 8, 'peaks amber', '沉稳厚重，不动如山。'],
  [8206, '震雷符文', 13, 'lightning-trio purple', '雷雨之夜，自鸣不已。'],
  [8207, '周天符文', 17, 'star-swirl gold', '星辰运转，尽在方寸。'],
];

/** The item id of the rune of a class at a grade, both from 1. */
export const runeId = (type: number, grade: number) => 8190 + grade * 10 + type;

/** What merging makes of the first six. */
const higherRunes = runes
  .slice(0, 6)
  .flatMap(([id, name, quality, look, desc]) =>
    ['灵符', '仙符'].map(
      (grade, index): Good => [
        id + 10 * (index + 1),
        name.replace('符文', grade),
        quality + 2 * (index + 1),
        look,
        desc,
      ],
    ),
  );

/**
 * Gives undefined for an id that attributes doesn't hold, and that word would then show in a
 * description. Attribute ids in params must therefore be known there.
 */
const nameOf = (attribute: number) => attributes.find(([id]) => id === attribute)?.[1];

/** The classes of runes: name, attribute and what the first grade gives. */
export const runeClasses = [
  ['太极', AttrId.GONGJI, 20],
  ['青木', AttrId.QIXUE, 200],
  ['离火', AttrId.BAOJI, 10],
  ['坎水', AttrId.SHANBI, 10],
  ['艮山', AttrId.FANGYU, 16],
  ['震雷', AttrId.SPEED, 4],
] as const;
/**
 * Doubles with each grade, counted from 1: a first gain of 20 becomes 40 at grade 2 and 80 at
 * grade 3. Grade 1 leaves it as it is.
 */
export const runeGain = (first: number, grade: number) => first * 2 ** (grade - 1);

/** A rune with what it gives, at each of its grades. */
const inlaid = ([id, name, quality, look, desc]: Good): Good => {
  // The last digit less one is the index of the class. 8207 gives 6, past the end of the list, and
  // the empty fallback then leaves attribute and first undefined instead of failing.
  const [, attribute, first] = runeClasses[(id % 10) - 1] ?? [];
  // Undoes runeId for the grade: 8221 gives 822 - 819 = 3, and so 20 * 4 = 80. The number 819 has
  // to change together with the 8190 in runeId.
  const worth = first && `镶入装备可增${nameOf(attribute)} ${runeGain(first, Math.floor(id / 10) - 819)}。`;
  // A rune without a class keeps its plain words. Columns are not passed on, so a rune given some
  // would lose them here.
  return [id, name, quality, look, desc + (worth ?? '')];
};

/** What a piece of equipment adds: the player reads it before he forges or buys one. */
const worth = (quality: number, kind: unknown) =>
  gearAttributes(quality, Number(kind))
    .slice(0, 2)
    .map(({ k, v }) => `${nameOf(k)} ${v}`)
    .join('、');

/** Equipment sells for stones, by its quality. */
const priced = ([id, name, quality, look, desc, columns]: Good): Good => [
  id,
  name,
  quality,
  look,
  `${desc}穿戴可增${worth(quality, columns?.kind)}。`,
  { sell: `${ItemIds.stone}:${quality * 50}`, ...columns },
];

/** Other things too bring the more stones, the finer they are. */
const valued = ([id, name, quality, look, desc, columns]: Good): Good => [
  ...([id, name, quality, look, desc] as const),
  { sell: 2 * quality ** 2, ...columns },
];

/**
 * Must stand before kept, whose descriptions are put together as soon as the module loads.
 */
const TRADED = '可在渔市换取丹药酒食。';
/**
 * Kept goods get no maxnumber from their shared defaults, so fish bring their own. The link takes
 * the place of the adventures that rows would name otherwise.
 */
const caught: Columns = { maxnumber: 99, ...from(`垂钓:${ViewMapingIndex.FishingView}`) };

/**
 * These rows join item_base under a type of their own, but without a maintype, so they belong to
 * none of the seven shelves. They skip withWays and valued: nothing is worked out for them from
 * stores or recipes, and their sell stays 0.
 */
const kept: [kind: number, goods: Good[]][] = [
  [
    DataIdKind.FISHING,
    [
      [8001, '青鲤', 2, 'double-fish jade', `青溪与月牙湖中常见，肉质鲜美。${TRADED}`, caught],
      [8002, '金鳞龙鱼', 13, 'circling-fish gold', `寒潭深处难得一见，一遇风云便化龙。${TRADED}`, caught],
      [8003, '溪虾', 1, 'shrimp rose', `藏在青溪的石缝之间，一惊便跳。${TRADED}`, caught],
      [8004, '石斑', 4, 'flatfish bronze', `青溪与寒潭的底栖之鱼，一身斑纹如山石。${TRADED}`, caught],
      [8005, '银鲈', 5, 'salmon gray', `月夜浮上月牙湖面，鳞光似雪。${TRADED}`, caught],
      [8006, '紫须鲶', 8, 'eel purple', `在月牙湖与寒潭中活过百年，胡须也成了紫色。${TRADED}`, caught],
    ],
  ],
  [DataIdKind.Beast, [[8101, '机关齿轮', 5, 'cog bronze', '齿齿相扣，分毫不差。']]],
  [DataIdKind.Space, [...runes, ...higherRunes].map(inlaid)],
  [DataIdKind.ClanWare, [[8301, '宗门药材', 4, 'pestle-mortar green', '存于宗门库房，供弟子取用。']]],
];

/**
 * The way of last resort: rows uses it when neither the shared nor the own columns name a link,
 * and sampleItems when its caller gives no ways.
 */
const link = '历练所得:0';
/** Sold things that no adventure brings. */
const onlySold = [
  1102, 1201, 1207, 1306, 1401, 1404, 1411, 1413, 1501, 1603, 1604, 1605, 1606, 1607, 1608, 1609, 1610, 1612,
  1613,
];
/** What the cellar brews. */
const brewed = [1502, 1503, 1504];
/** The ways to a thing, the nearest first. */
const withWays = ([id, name, quality, look, desc, columns]: Good): Good => {
  // The order of this list is the order in which the player reads the ways. Conditions that don't
  // hold leave false, which is filtered out below. The cellar stands in for adventures, so a
  // brewed thing never names both. A thing in onlySold names just the market, and the alchemy page
  // if a recipe makes it.
  const ways = [
    isSold(id) && marketWay(id),
    pillRecipes.some(([, pill]) => pill === id) && `炼丹:${ViewMapingIndex.DanFangMainView}`,
    brewed.includes(id) ? `酒窖:${ViewMapingIndex.WineMainView}` : !onlySold.includes(id) && link,
  ];
  // When no way is left the link is an empty string, which still replaces the default of rows, so
  // adventures are not promised by mistake. Own columns come last, and a link among them discards
  // the computed one entirely.
  return [id, name, quality, look, desc, { link: ways.filter(Boolean).join(';'), ...columns }];
};

/**
 * Later spreads win: first the basics, then what the group shares, then what the thing says
 * itself. Rows are keyed by id, so of two goods with the same id in one call only the later
 * remains.
 */
function rows(kind: number, goods: readonly Good[], shared: Columns = {}): Record<string, Row> {
  // The look is skipped here, since it matters to icons alone. Both functions build the picture
  // name as id plus _png, and must keep doing so alike for a row to find its picture.
  return Object.fromEntries(
    goods.map(([id, name, quality, , desc, columns]) => [
      id,
      {
        ...{
          id,
          name,
          quality,
          desc: desc + effectOf(columns) + madeOf(id),
          icon: `${id}_png`,
          type: kind,
          link,
        },
        ...shared,
        ...columns,
      },
    ]),
  );
}

/**
 * Gives the sentence that follows the written description, or an empty string when there is
 * nothing to add. Goods without columns, such as herbs, pass through by way of the empty default.
 */
function effectOf({ effecttype, param }: Columns = {}): string {
  // Boxes look up names on the shelves, which are defined further down. Calling rows on a box
  // while the module is still loading works only after that definition.
  if (effecttype === EffectType.PACKAGE) return `使用可得${contentsOf(String(param))}。`;
  if (effecttype === EffectType.SELITEM) return `可选：${contentsOf(String(param))}。`;
  // A missing effecttype becomes NaN here and finds no entry, in this table or the next.
  const use = USES[Number(effecttype)];
  if (use) return use;
  const verb = TAKEN[Number(effecttype)];
  // '103:45' splits into attribute 103 and amount 45. For other effects the result may be
  // meaningless, but it is used only when a verb was found.
  const [id, amount] = String(param).split(':');
  return verb ? `${verb}之可增${nameOf(Number(id))} ${amount} 点。` : '';
}

/**
 * Makes '1001:1;1101:2' read as 聚气丹 ×1、灵草 ×2. Only shelves and resources are searched, so
 * equipment, runes or the goods of another module can't be named as contents.
 */
const contentsOf = (param: string) =>
  toPairList(param)
    .map(({ k, v }) => `${[...shelves.flat(), ...resources].find(([id]) => id === k)?.[1]} ×${v}`)
    .join('、');

/**
 * The wish read from the look is spread after the kind, so a kind in the look would win over
 * 'item'.
 */
function icons(goods: readonly Good[]): Record<string, PictureWish> {
  return Object.fromEntries(goods.map(([id, , , look]) => [`${id}_png`, { kind: 'item', ...wishOf(look) }]));
}

/**
 * Things of a module's own that lie in the bag: rows for `tables.item_base`, and their `pictures`. The ways to get them
 * are words with a jump each: "论剑:9;历练:0".
 */
export function sampleItems(goods: readonly Good[], ways = link) {
  // A maintype of 7 puts these goods with the tokens, on the shelf that item_warehouse calls 杂物.
  // Unless their own columns say otherwise, they can be neither used nor sold.
  const columns = { maxnumber: 9999, maintype: 7, canuse: 0, sell: 0, selltype: 0, link: ways };
  const sold = goods.map(([id, name, quality, look, desc, own]): Good => {
    // For goods on sale the market replaces the ways passed in, instead of joining them; a link of
    // their own still beats both. For goods not on sale this is false, and spreading false adds
    // nothing.
    const market = isSold(id) && { link: marketWay(id) };
    return [id, name, quality, look, desc, { ...market, ...own }];
  });
  // Pictures are taken from the goods as they came, because the added columns don't change a look.
  return { rows: rows(DataIdKind.ITEM, sold, columns), pictures: icons(goods) };
}

/**
 * The position is the maintype, counted from 1, and item_warehouse lists its names in the same
 * order: pills 1, herbs 2, up to tokens 7. Reordering or inserting a shelf means changing that
 * list, and the fixed 7 in sampleItems if the tokens move.
 */
const shelves = [pills, herbs, ores, talismans, scrolls, food, tokens];
/**
 * Merges shelves and kept goods into one table, so ids must be unique across all of them: on a
 * clash the later group silently replaces the earlier row. Shelf goods pass through withWays and
 * valued before rows sees them. Both put their result ahead of the own columns, so 1614 keeps its
 * sell of 2 although its quality would give 8.
 */
const base = Object.assign(
  {},
  ...shelves.map((goods, index) =>
    rows(DataIdKind.ITEM, goods.map(withWays).map(valued), {
      maxnumber: 9999,
      maintype: index + 1,
      canuse: 0,
      selltype: 1,
    }),
  ),
  ...kept.map(([kind, goods]) => rows(kind, goods, { canuse: 0, sell: 0, selltype: 0 })),
) as Record<string, Row>;

/** Things of every kind and quality for all modules to give, ask for and trade in. */
export default defineSandbox({
  tables: {
    item_base: base,
    item_resource: Object.fromEntries(
      Object.entries(rows(DataIdKind.RES, resources)).map(([id, row], sort) => [
        id,
        { ...row, display: sort < 16 ? 0 : 1, sort },
      ]),
    ),
    ...Object.fromEntries(
      Object.entries(elsewhere).map(([table, [kind, goods]]) => [
        table,
        rows(kind, goods.map(kind === DataIdKind.EQUIPMENT ? priced : (good) => good)),
      ]),
    ),
    item_cap: {
      1: { initnum: 50, cost: '1605:1', show: '布囊' },
      2: { initnum: 80, cost: '1605:2', show: '锦囊' },
      3: { initnum: 120, cost: '1605:4', show: '储物戒' },
    },
    item_warehouse: Object.fromEntries(
      ['丹药', '灵草', '矿石', '符箓', '典籍', '酒食', '杂物'].map((name, index) => [
        index + 1,
        { id: index + 1, name, maintype: index + 1 },
      ]),
    ),
  },
  pictures: {
    ...icons([...shelves.flat(), ...[...kept, ...Object.values(elsewhere)].flatMap(([, goods]) => goods)]),
    // The cells of equipment have a plain frame.
    ...Object.fromEntries(
      elsewhere.equip_base![1].map(([id, , quality, look]) => [
        `${id}_png`,
        { kind: 'item', ...wishOf(look), plate: lookOfQuality(quality).tone },
      ]),
    ),
    ...Object.fromEntries(
      resources.map(([id, , , look]) => [`${id}_png`, { kind: 'coin', ...wishOf(look), size: [80, 80] }]),
    ),
    [`${ItemIds.Power}_png`]: { kind: 'coin', icon: 'crossed-swords', tone: 'rose', size: [80, 80] },
    zjm_img_gdyx_png: { kind: 'panel', size: [416, 407] },
    sgzb_img_jt_png: { kind: 'arrow', size: [30, 30] },
    sgzb_img_jt2_png: { kind: 'arrow', size: [30, 30] },
    // Forged pieces, and places that hold nothing.
    // Equipment details show runes by a name of their own.
    ...Object.fromEntries(
      Object.entries(icons([...runes, ...higherRunes])).map(([name, wish]) => [`i${name}`, wish]),
    ),
    com_img_wpk2_png: { kind: 'frame', tone: 'bronze' },
    com_img_wpk3_png: { kind: 'frame', tone: 'ink' },
    // Draws put things of every quality into this one.
    com_img_wpkhong_png: { kind: 'frame', tone: 'ink' },
  },
});
