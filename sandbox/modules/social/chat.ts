import { defineSandbox, type Player } from '@sandbox/module';
import { ownLook, person } from '@sandbox/people';
import { type ChatMessage, ChatShowType, type Shared } from '@/common/chat/ChatMessage';
import { ChannelType } from '@/common/config/ChannelType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';

const REFUSED = 400;
const KEPT = 50;
/** Milliseconds after which somebody has something to say again. */
const PAUSE = 20_000;

const { world, league, system } = ChannelType;

const channels: Record<Exclude<keyof typeof ChannelType, 'DAILY' | 'JOURNAL'>, string> = {
  world: '世界',
  league: '仙盟',
  system: '系统',
  LOG: '日志',
  climb: '天梯',
  crossSer: '阵营',
  wjbzCrossSer: '霸主',
  crusade: '讨伐',
  citywar: '城战',
  newcitywar: '矿战',
  xianmo: '仙魔',
  xianmoCamp: '本阵',
  grandHunt: '探陵',
  Battlefield: '战场',
};
const local = ['world', 'league', 'system', 'LOG'];
const tones: Record<string, string> = { world: 'jade', league: 'blue', system: 'red', LOG: 'bronze' };

const emojis =
  `微笑 sharp-smile,大笑 imp-laugh,嘴馋 gluttonous-smile,得意 diamonds-smile,生气 angry-eyes,可爱 baby-face,
  爱心 hearts,心碎 broken-heart,点赞 thumb-up,差劲 thumb-down,握手 shaking-hands,祈祷 prayer,拳头 fist,玫瑰 rose,
  莲花 lotus,喝茶 teapot,干杯 beer-stein,仙桃 peach,元宝 gold-bar,礼物 present,灯笼 asian-lantern,太阳 sun,月亮 moon,
  闪电 focused-lightning,火焰 flame,宝剑 broadsword,太极 yin-yang,打坐 meditation,睡觉 night-sleep,猪头 pig-face,
  狐狸 fox-head,熊猫 panda`
    .split(',')
    .map((entry) => entry.trim().split(' '));

const smallTalk = [
  '有没有道友一起去论剑台？',
  '刚钓上一条大鱼@得意#',
  '闭关三日，终于突破了！多谢诸位护法@握手#@干杯#，改日请大家到洞府喝茶。',
  '求问筑基丹哪里有卖@祈祷#',
  '世界树下记得给我赐福呀@莲花#',
  '今日宜打坐，不宜渡劫@打坐#',
  '通天塔又卡在这一层，守关的狮子太凶了@心碎#',
  '仙盟招人，每日捐献即可，不催不骂@握手#',
  '有人一起闯仙盟试炼吗？差一位@拳头#',
  '斗蛐蛐连输三场，今日不碰罐子了@睡觉#',
  '丹房炸炉的道友，不止我一个吧？',
  '新酿的酒开坛了，见者有份@干杯#',
  '野外妖首又被抢先一步@生气#',
  '刚入门，先修功法还是先强化装备？',
  '先把日常做完，灵石就不愁了@点赞#',
  '我家灵童今日出门，给我带了支桃木簪@爱心#',
  '世界妖王还剩最后几条血，速来！@宝剑#',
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
];
/** So much has been said before anybody comes. */
const SAID = 6;

const history: ChatMessage[] = [];
let lastId = 0;

/** Adds a line to a channel, and gives the push that tells of it. */
export function say(t: number, message: Partial<ChatMessage>) {
  const line = { id: ++lastId, t, st: Math.floor(Date.now() / 1000), svo: {}, ...message };
  history.push(line);
  const rids = history.splice(0, history.length - KEPT).map(({ id }) => id);
  return { TALK_MSG_PUSH: { msgs: [line], rids } };
}

function chatter(turn: number, channel: number = world) {
  const avo = person((turn * 7) % 100);
  return say(channel, { msg: smallTalk[turn % smallTalk.length]!, sAct: { avo: { ...avo, id: avo.aid } } });
}

/** What a player says goes to him and to all others. */
function spoken(player: Player, channel: unknown, message: Partial<ChatMessage>) {
  const avo = { ...ownLook(player), id: player.aid };
  const pushes = say(Number(channel), { ...message, sAct: { avo } });
  return { pushes, toOthers: pushes };
}

say(system, { wo: 1, msg: '欢迎来到修仙界，<font color="0xbf4949">切勿轻信</font>陌生道友的传音。' });
say(system, { svo: { tid: 1, fills: [person(2).n] } });
say(world, { svo: { tid: 2 } });
chatter(4, league);
for (let turn = 0; turn < SAID; turn++) chatter(turn);

const idle = { dailyBtn: 'its log is shown already' };

/** The chat, in which others talk while the player is busy. */
export default defineSandbox({
  state: () => ({ heardAt: Date.now() }),
  unsent: { 'ChatMessage.d': 'the client works it out' },
  replies: {
    TALK_LOAD_REQ: () => ({ body: { msgs: history } }),
    TALK_MSG_REQ: ({ channelId, content }, _state, player) =>
      channelId === system ? { state: REFUSED } : spoken(player, channelId, { msg: String(content) }),
    TALK_SHARE_REQ: ({ cid, tid, fill, svo }, _state, player) =>
      spoken(player, cid, { svo: { ...(svo as Shared), tid: Number(tid), fills: [fill ?? []].flat() } }),
  },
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
