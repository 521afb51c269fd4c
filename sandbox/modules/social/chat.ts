/*
 * Runs a chat whose lines are held in one history for everybody. `say` numbers a line, stores it
 * and trims its channel; both the invented talk of `chatter` and the players' own lines from
 * `spoken` go through it. A few lines are said while the module loads, and later ones come along
 * with requests that have nothing to do with the chat, once enough time has passed. The number of
 * the last line also decides what is said next, so the talk follows a fixed pattern and needs no
 * chance.
 */
import { REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import items from '@sandbox/modules/common/common-items';
import { minutesAway } from '@sandbox/modules/player/avatar';
import { ownLook, person } from '@sandbox/people';
import { type ChatMessage, ChatShowType, type Shared } from '@/common/chat/ChatMessage';
import { ChannelType } from '@/common/config/ChannelType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';

/**
 * Counted for each channel, not for the whole history.
 */
const KEPT = 50;
/** Milliseconds after which somebody has something to say again. */
const PAUSE = 20_000;

const { world, league, system } = ChannelType;

/**
 * Each entry yields a row of `talk_base` and a picture named after its key, so the icon a row asks
 * for exists. The type demands a label for every channel but the two left out.
 */
const channels: Record<Exclude<keyof typeof ChannelType, 'DAILY' | 'JOURNAL'>, string> = {
  world: '世界',
  league: '仙盟',
  system: '系统',
  LOG: '日志',
  climb: '九霄',
  crossSer: '阵营',
  wjbzCrossSer: '霸主',
  crusade: '讨伐',
  citywar: '城战',
  newcitywar: '矿战',
  xianmo: '仙魔',
  xianmoCamp: '本阵',
  grandHunt: '古墓',
  Battlefield: '战场',
};
/**
 * Names in this list get `iscross` 0, the others 1.
 */
const local = ['world', 'league', 'system', 'LOG'];
const tones: Record<string, string> = { world: 'jade', league: 'blue', system: 'red', LOG: 'bronze' };

/**
 * Each entry is a name and an icon, parted by one space; `trim` removes the line breaks of the
 * literal. The position gives the number of an emoji in both the table and the pictures, so an
 * entry added in the middle renumbers those after it. The lines below write these names between @
 * and #.
 */
const emojis =
  `微笑 face-smile,大笑 face-laugh,嘴馋 face-hungry,得意 face-proud,生气 face-angry,可爱 baby-face,
  爱心 hearts,心碎 broken-heart,点赞 thumb-up,差劲 thumb-down,握手 shaking-hands,祈祷 prayer,拳头 fist,玫瑰 rose,
  莲花 lotus,喝茶 teapot,干杯 beer-stein,仙桃 peach,元宝 gold-bar,礼物 present,灯笼 asian-lantern,太阳 sun,月亮 moon,
  闪电 focused-lightning,火焰 flame,宝剑 broadsword,太极 yin-yang,打坐 meditation,睡觉 night-sleep,猪头 pig-face,
  狐狸 fox-head,熊猫 panda,流泪 face-crying`
    .split(',')
    .map((entry) => entry.trim().split(' '));

/** What anybody says. */
const smallTalk = [
  '有没有道友一起去论剑台？',
  '刚钓上一条大鱼@得意#',
  '闭关三日，终于突破了！多谢诸位护法@握手#@干杯#，改日请大家到洞府喝茶。',
  '昨夜的雨下得好，药园里冒了一片新芽@莲花#',
  '世界树下记得给我赐福呀@莲花#',
  '今日宜打坐，不宜渡劫@打坐#',
  '通天塔又卡在这一层，守关的狮子太凶了@心碎#',
  '仙盟招人，每日捐献即可，不催不骂@握手#',
  '有人一起闯仙盟试炼吗？差一位@拳头#',
  '斗蛐蛐连输三场，今日不碰罐子了@睡觉#',
  '丹房炸炉的道友，不止我一个吧？',
  '新酿的酒开坛了，见者有份@干杯#',
  '野外妖首又被抢先一步@生气#',
  '先把日常做完，灵石就不愁了@点赞#',
  '我家灵童今日出门，给我带了支桃木簪@爱心#',
  '上回的世界妖王只差一刀，气煞我也@宝剑#',
  '渡劫失败第四回，天雷认得我了@闪电#',
  '昨夜梦见自己飞升，醒来还在扫地@大笑#',
  '坊市今日的货不错，去晚就没了@元宝#',
  '幽冥地宫里太黑，谁借我一盏灯@灯笼#',
  '多谢昨日送花的道友@玫瑰#',
  '听说九霄之巅的雪终年不化。',
  '灵宠又把丹药偷吃了@狐狸#',
  '求一位道侣，会做饭的优先@嘴馋#',
  '潭边坐了一日，只钓到溪虾@喝茶#',
  '论剑台上那位前辈，下手轻些可好？',
  '月色正好，出来御剑的有几位？@月亮#',
  '整理行囊，翻出三年前的松针茶@可爱#',
  '今日求得上上签，谁来沾沾喜气？@礼物#',
  '山下的桃花开了，比去年早了三日@玫瑰#',
  '仆役说粮仓又空了，到底是谁在偷吃@熊猫#',
  '抄了半日经卷，手比练剑还酸@差劲#',
  '矿脉那边打起来了，我先收工@拳头#',
  '云游四海忘了收行李，装满八个小时了@元宝#',
  '谁的纸鸢挂在我家洞府的松树上？',
  '后山的野猪又来拱药田了@生气#',
  '雨天不出门，在家擦了一遍法宝@喝茶#',
  '走到洞府门口，发现忘带钥匙@大笑#',
  '论剑台看了一日，偷学到两招@点赞#',
  '哪位道友的钱袋落在茶摊了？@元宝#',
  '求问，灵宠掉毛正常吗@狐狸#',
  '屋瓦该换了，一下雨就漏@心碎#',
  '过节想挂一排灯笼，谁手艺好？@灯笼#',
  '读书到天亮，一句没记住@睡觉#',
  '新剑太亮，走夜路省了灯油@得意#',
  '万界霸主押错了人，吃土三日@差劲#',
  '采药遇雨，山洞里撞见同门@微笑#',
  '有人在九霄见过那位白衣客吗？',
  '剑灵说它累了，要歇一日@宝剑#',
  '攒钱买宅子，先从少喝酒做起@干杯#',
  '新泡的雾山茶，谁来尝一口？@喝茶#',
  '画符又糊了一张，手还是抖@差劲#',
  '谁家炼丹，烟都飘到我这儿了？',
  '连钓三尾都是溪虾，换个地方吧。',
  '昨夜星象大吉，今日宜开箱@礼物#',
  '洞府的灯一夜未熄，忘了吹@月亮#',
  '听说坊市来了位卖剑的老人@宝剑#',
  '把竹笛落在青竹林了，心疼@心碎#',
  '谁会修屋顶？管饭，还管酒@干杯#',
  '头一回炼出上品，容我显摆@得意#',
  '云海翻涌，像一锅刚开的粥@嘴馋#',
  '山门口那只鹿又来讨吃的@可爱#',
  '今日论剑输赢各半，刚好睡得着。',
  '有没有人也觉得天雷偏心？@闪电#',
  '秋千架上打坐，果然不太稳@大笑#',
  '丢了一把伞，伞上画着白鹭@流泪#',
  '谁把我种的灵草认成野菜了？@生气#',
  '雪夜读书，炉上煨着一壶酒@喝茶#',
  '灵宠学会开柜门了，救命@狐狸#',
  '盟里新来的师妹，剑法真俊@点赞#',
  '祈愿三日，终于有人赐福@祈祷#',
  '秘境里迷了路，绕回了门口@大笑#',
  '早起扫院子，扫出一枚灵石@元宝#',
  '谁有多余的鱼饵，匀我几个？',
  '梅子熟了，摘了半篓给邻居@礼物#',
  '夜里风大，晾的道袍飞走了@流泪#',
  '下棋连输七局，改日再战@握手#',
  '昨日的桂花糕，谁做的？再来@嘴馋#',
];
/** Every fourth line names something of the bag, another thing each time. */
const wishes = [
  '收{0}，手头有余的道友开个价@元宝#',
  '多出些{0}，送给有缘的晚辈@礼物#',
  '今日历练得了{0}，手气不错@得意#',
  '攒了半月，总算凑齐了{0}@大笑#',
  '{0}是先留着，还是这就用了？',
  '梦里捡到一地{0}，醒来两手空空@睡觉#',
  '请教各位，{0}去哪儿寻最快？@祈祷#',
];
/**
 * Worked out once at load, by rising id, for the {0} in `wishes`.
 */
const goods = Object.entries(items.tables!.item_base!)
  .filter(([id]) => Number(id) < 1400)
  .map(([, { name }]) => String(name));
/** What only those say who are still in the first two realms, in the middle, and far up. */
const ofRealms = [
  [
    '刚入门，先修功法还是先强化装备？',
    '求问筑基丹哪里有卖@祈祷#',
    '第一次上论剑台，腿有点抖@可爱#',
    '原来打坐也能涨修为，我还以为是罚站@大笑#',
    '掌门传功时睡着了，求问还算数吗@睡觉#',
  ],
  [
    '结丹那日风雨大作，险些淋成落汤鸡@闪电#',
    '功法练到瓶颈，哪位道友肯指点一二？@祈祷#',
    '攒了半年的醒剑石，今日终于用上了@宝剑#',
    '师弟师妹问路的越来越多，我也成前辈了@喝茶#',
    '丹火总差一口气，诸位用什么炭？@祈祷#',
  ],
  [
    '一闭关便是三十年，坊市的老板都换了人@喝茶#',
    '新来的道友莫急，根基稳了，境界自然来@莲花#',
    '天劫见多了，如今听着雷声倒好睡@睡觉#',
    '洞府里还有几炉旧丹，有缘的晚辈自取@礼物#',
    '小辈御剑，摔得真像当年的我@大笑#',
  ],
] as const;
/** What the system tells between the others' lines: notices, and what one of the strongest has done. */
const tidings = [
  '天降甘霖，各处灵田长势正好。',
  '{0}渡过天劫，霞光满天，诸位道友同贺。',
  '论剑台每日子时按名次发放奖励，请诸位道友留意信箱。',
  '{0}斩下野外妖首，林中重归清静。',
  '{0}在论剑台连胜五场，一时无人应战。',
  '世界妖王每两个小时现世一次，届时请诸位道友同往讨伐。',
  '{0}炼成一炉好丹，丹香飘出十里。',
  '{0}从幽冥地宫全身而退，带回一盏长明灯。',
  '坊市每日更换货品，去晚了可就没了。',
  '{0}登上通天塔高层，塔顶钟声三响。',
  '{0}觅得道侣，今日在洞府大宴宾客。',
  '官府不会以任何名义索要<font color="0xbf4949">密码</font>，谨防受骗。',
];
/** So much has been said before anybody comes. */
const SAID = 6;

let history: ChatMessage[] = [];
/**
 * Raised by every line of any channel, and by `welcome`, so no two lines share an id. `sees` also
 * uses it as the turn.
 */
let lastId = 0;

/** Adds a line to a channel, and gives the push that tells of it. */
export function say(t: number, message: Partial<ChatMessage>) {
  // The message is spread last, so its fields win over the defaults, as when a shared thing
  // replaces the empty `svo`. `st` is in seconds, unlike the milliseconds of `PAUSE`.
  const line = { id: ++lastId, t, st: Math.floor(Date.now() / 1000), svo: {}, ...message };
  history.push(line);
  // Each channel keeps its own, or the many lines of the world would push out the few of the system.
  const old = history.filter((other) => other.t === t).slice(0, -KEPT);
  // With 51 lines in a channel the slice above gives the oldest one, with 50 or fewer none. The
  // ids go out with the push, so that listeners learn which lines are gone.
  const rids = old.map(({ id }) => id);
  history = history.filter((other) => !old.includes(other));
  return { TALK_MSG_PUSH: { msgs: [line], rids } };
}

function chatter(turn: number, channel: number = world) {
  // Turns ending in 9 go to the system channel, whatever channel was asked for. Turn 19 gives news
  // 1: the second of the tidings, with the name of person 3. A text without {0} is left as it is.
  if (turn % 10 === 9) {
    const news = Math.floor(turn / 10);
    const { n } = person((news * 3) % 20);
    return say(system, { wo: 1, msg: tidings[news % tidings.length]!.replace('{0}', n) });
  }
  // Every seventh of them wears a mask, so another step brings all sorts of people.
  const avo = person((turn * 13) % 100);
  // The speaker's level picks the extra lines: up to 20 the first group, 21 to 40 the second,
  // above that the third.
  const lines = [...smallTalk, ...ofRealms[avo.l <= 20 ? 0 : avo.l <= 40 ? 1 : 2]];
  // Turns 4 to 7 make up round 1, and turn 5 is its wish, with the second text and the thing at
  // index 5. The turns 4, 6, 7 and 8 give 3, 4, 5 and 6 once multiplied by 0.75 and rounded down,
  // so the wish between them leaves no gap in the count that steps through the other lines.
  const round = Math.floor(turn / 4);
  // The steps spread the lines of a realm among those that anybody says, and mix all kinds of things.
  const msg =
    turn % 4 === 1
      ? wishes[round % wishes.length]!.replace('{0}', goods[(round * 5) % goods.length]!)
      : lines[(Math.floor(turn * 0.75) * 7) % lines.length]!;
  return say(channel, { msg, sAct: { avo: { ...avo, id: avo.aid } } });
}

/** Tells who comes back how long he was away. Nobody else hears it. */
function welcome(player: Player): ChatMessage[] {
  // No minutes, no line. Below an hour the minutes are told; from then on whole hours, rounded
  // down, so 150 minutes read as 2.
  const minutes = minutesAway(player);
  if (!minutes) return [];
  const time = minutes < 60 ? `${minutes} 分钟` : `${Math.floor(minutes / 60)} 小时`;
  const msg = `道友离开了 ${time}，所得已入囊中；离线至多积攒 8 小时。`;
  // Built by hand because `say` would put it into the history that everybody loads. It still draws
  // its id from the common counter.
  return [{ id: ++lastId, t: system, st: Math.floor(Date.now() / 1000), svo: {}, wo: 1, msg }];
}

/** What a player says goes to him and to all others. */
function spoken(player: Player, channel: unknown, message: Partial<ChatMessage>) {
  const avo = { ...ownLook(player), id: player.aid };
  // The number matters, as `say` finds the lines of a channel by strict comparison. The same push
  // answers the speaker and goes to the others.
  const pushes = say(Number(channel), { ...message, sAct: { avo } });
  return { pushes, toOthers: pushes };
}

// These calls run at load and must stand below the lists and counters they read, which can't be
// used before they are set.
say(system, { wo: 1, msg: '欢迎来到修仙界，<font color="0xbf4949">切勿轻信</font>陌生道友的传音。' });
// The tids 1 and 2 are keys of `talk_notice` below; row 1 has a {0} for the name, row 2 has
// nothing to fill.
say(system, { svo: { tid: 1, fills: [person(2).n] } });
say(world, { svo: { tid: 2 } });
chatter(4, league);
// Turns 0 to 5 hold two wishes, 1 and 5, and no tidings. Ten lines have been said by the end, so
// the first turn that `sees` asks for is at least 10.
for (let turn = 0; turn < SAID; turn++) chatter(turn);

const idle = { dailyBtn: 'its log is shown already' };

/** The chat, in which others talk while the player is busy. */
export default defineSandbox({
  // Starting from now keeps the others quiet for the first 20 seconds.
  state: () => ({ heardAt: Date.now() }),
  unsent: { 'ChatMessage.d': 'the client works it out' },
  replies: {
    TALK_LOAD_REQ: (_request, _state, player) => ({ body: { msgs: [...history, ...welcome(player)] } }),
    TALK_MSG_REQ: ({ channelId, content }, _state, player) =>
      channelId === system ? REFUSED : spoken(player, channelId, { msg: String(content) }),
    // `tid` and `fills` come after the spread, so they win over those inside `svo`. A missing
    // `fill` becomes an empty list, a single one a list of one, and a list stays as it is.
    TALK_SHARE_REQ: ({ cid, tid, fill, svo }, _state, player) =>
      spoken(player, cid, { svo: { ...(svo as Shared), tid: Number(tid), fills: [fill ?? []].flat() } }),
  },
  // Chat requests draw no chatter, nor does one within 20 seconds of the last line heard here.
  // Since players' lines and welcomes raise `lastId` as well, turns can be skipped, and tidings
  // come only when the counter happens to end in 9.
  sees: (request, _body, state) => {
    if (request.startsWith('TALK_') || Date.now() - state.heardAt < PAUSE) return undefined;
    state.heardAt = Date.now();
    return chatter(lastId);
  },
  tables: {
    talk_init: { cost2: { value: '10' } },
    talk_base: Object.fromEntries(
      Object.entries(channels).map(([name, describe]) => [
        ChannelType[name as keyof typeof channels],
        {
          describe,
          recordcount: 50,
          needtime: name === 'world' ? 5000 : 2000,
          maxchar: 60,
          test: `向${describe}频道传音`,
          icon: `chat_img_${name}_png`,
          iscross: Number(!local.includes(name)),
          needlevel: 5,
        },
      ]),
    ),
    talk_notice: {
      1: {
        content:
          '<font color="0xa9711f">{0}</font>在论剑台连胜十场，<font color="0x2f7766" u="1">前往挑战</font>',
        content2: '{0}在论剑台连胜十场',
        showtype: ChatShowType.system,
        jump: ViewMapingIndex.ArenaView,
        isclose: 1,
      },
      2: { content: '言语有度，方显道心', showtype: ChatShowType.tip },
    },
    chat_emoji: Object.fromEntries(
      emojis.map(([name], index) => [
        index + 1,
        { id: index + 1, name_chi: name, imgname: `chat_emoji_${index + 1}_png`, orid: index + 1 },
      ]),
    ),
  },
  texts: {
    1084: '境界达到{0}后开启仙盟',
    9123: '活动已结束',
    9240: '道友尚未加入仙盟',
    9241: '加入仙盟',
    9242: '<font color="0x8fd0b6">{0}：</font>',
    9243: '发送',
    9245: '此频道不能发言',
    9246: '仙盟贡献达到 {0} 方可发言',
    9248: '请输入要说的话',
    9249: '请 {0} 秒后再发言',
  },
  pictures: {
    ...Object.fromEntries(
      Object.entries(channels).map(([name, text]) => [
        `chat_img_${name}_png`,
        { kind: 'tag', text, tone: tones[name] ?? 'purple' },
      ]),
    ),
    'chat_emoji_*_png': {
      kind: 'item',
      icon: emojis.map(([, icon]) => icon!),
      tone: ['gold', 'amber', 'orange', 'rose', 'red'],
    },
    chat_btn_emoji_png: { kind: 'skill', icon: 'baby-face', tone: 'amber' },
    chat_img_talk_png: { kind: 'item', icon: 'chat-bubble', tone: 'paper' },
    chat_img_jrlt_png: { kind: 'strip', tone: 'ink' },
    znqd_img_ltd_png: { kind: 'strip', tone: 'red' },
    v1_img_yeqian_liang_png: { kind: 'knob', tone: 'gold' },
    v1_img_yeqian_an_png: { kind: 'knob', tone: 'gray' },
  },
  visits: [
    { open: ['ChatView'], idle },
    { open: ['ChatView', ChannelType.LOG, ChannelType.DAILY, ChannelType.crusade], idle },
    ['EmojiView'],
  ],
});
