/*
 * Offers the small rewards tied to the platform the game runs on, such as following, binding a
 * phone or sharing. Each event has a state with a flag that starts at 0, and claim builds the
 * answer to a request: it passes the event, the flag and the reward to giveOnce, which refuses
 * when the flag is set, and otherwise sets it and gives the reward. Feedback, exchange and the
 * group page take part with their tables and visits alone.
 */
import { eventState, runEvents } from '@sandbox/events';
import { type Answer, defineSandbox } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { toPairList } from '@/framework/helpers/rewards';
import { FOR_GOOD, giveOnce } from './eventGift';

const { ATTENTION_ACT, AUTHORIZATION, BIND, COLLECTGIFT, FBFABULOUS, FEEDBACK, EXCHANGE, QGROUP } =
  ActivityIds;

/**
 * Shown in the tables and given by claim unless told otherwise, so a change here alters both what
 * is promised and what is paid.
 */
const reward = '79000:50;1002:5;1205:1';
/**
 * The second part of the FBFABULOUS reward text, after the '|'. It has a flag of its own, so
 * liking and sharing are claimed independently and in either order.
 */
const SHARE_REWARD = '79001:5000;1004:2';

/**
 * Returns the handler rather than running it, so a reply can be written as one call. The key must
 * be the flag that the event's state holds: most use get, while BIND needs alGet and FBFABULOUS
 * has dzr and sr. A wrong key would leave the flag the client looks at unchanged.
 */
const claim =
  (id: number, key = 'get', given = reward): Answer<unknown> =>
  (_request, _state, player) =>
    giveOnce(player, id, key, given);

/** The pages whose rewards depend on the host; `?host=` gives the page one. */
export default defineSandbox({
  tables: runEvents({
    [ATTENTION_ACT]: {
      atmp: { name: '关注有礼', order: 20, reward, banner: 'gzyl_img_banner_png', desc: '1', cost: '1' },
      state: { get: 0 },
    },
    [AUTHORIZATION]: { atmp: { name: '授权有礼', reward }, state: { get: 0 }, icon: 'id-card blue' },
    [BIND]: {
      atmp: { name: '绑定手机', order: 21, reward },
      seconds: FOR_GOOD,
      state: { alGet: 0, rewards: toPairList(reward) },
    },
    [COLLECTGIFT]: { atmp: { name: '收藏有礼', order: 22, reward }, state: { get: 0 } },
    [FBFABULOUS]: {
      atmp: { name: '点赞分享', order: 23, reward: `${reward}|${SHARE_REWARD}` },
      state: { dzr: 0, sr: 0 },
    },
    [FEEDBACK]: { atmp: { name: '意见反馈', order: 24 } },
    [EXCHANGE]: { atmp: { name: '礼包兑换', order: 25, reward }, seconds: FOR_GOOD },
    [QGROUP]: {
      atmp: {
        name: '加群有礼',
        order: 26,
        reward,
        param: '1',
        desc: '加入<font color="0x833f03">官方玩家群</font>，与众道友论道。<br/>入群后向管理员索取礼包码。',
      },
    },
  }),
  yesterday: (_state, player) => {
    // The phone counts as bound and its reward as taken, so giveOnce refuses another claim. alGet
    // is a plain number here, unlike the lists of that name in freegifts.ts.
    eventState<{ alGet: number }>(player, BIND).alGet = 1;
  },
  replies: {
    ACT_ATTENTION_REQ: claim(ATTENTION_ACT),
    ACT_GRANT_REQ: claim(AUTHORIZATION),
    ACT_PHONE_AWARD_REQ: claim(BIND, 'alGet'),
    ACT_ADD_REQ: claim(COLLECTGIFT),
    DIANZAN_DZREWARD_REQ: claim(FBFABULOUS, 'dzr'),
    DIANZAN_SHAREREWARD_REQ: claim(FBFABULOUS, 'sr', SHARE_REWARD),
  },
  texts: {
    192: '领取',
    216: '取消',
    3350: '已领取',
    3352: '前往验证',
    3357: '入群礼包',
    3359: '加入玩家群',
    9155: '已完成',
    9163: '领取',
    10524: '确定',
    10985: '<u>联系客服</u>',
    10986: '尚未关注',
    10997: '一、搜索并关注游戏的公众号',
    10999: '二、回到这里，领取关注礼包',
    10998: '三、找不到公众号时，可向客服索取链接',
    11000: '关注公众号，好礼即刻到手',
    11134: '提交',
    12652: '道友在修行中有何疑难或建言，尽可写下：',
    12653: '联系方式仅用于回复您的反馈',
    12654: '请写下您的意见（100字以内）',
    12655: '请留下联系方式',
    12958: '请填写意见与联系方式',
    12959: '已收到，多谢道友',
    13120: '点赞有礼',
    13121: '分享有礼',
    13122: '前往专页点赞，回来即可领取',
    13123: '把专页分享给好友，回来即可领取',
    13124: '去点赞',
    13125: '去分享',
    13126: '已点赞',
    13127: '已分享',
  },
  pictures: {
    gzyl_img_banner_png: { kind: 'banner', icon: 'ringing-bell', tone: 'green', text: '关注有礼' },
    scyl_img_banner_png: { kind: 'banner', icon: 'round-star', tone: 'amber', text: '收藏有礼' },
    dzfx_img_banner_png: { kind: 'banner', icon: 'magic-palm', tone: 'blue', text: '点赞分享' },
    yjfk_img_banner_png: { kind: 'banner', icon: 'writing-brush', tone: 'cyan', text: '广开言路' },
    dhm_img_banner_png: { kind: 'banner', icon: 'ticket', tone: 'rose', text: '礼包兑换' },
    jqyl_img_banner_png: { kind: 'banner', icon: 'three-friends', tone: 'purple', text: '同道相聚' },
    sqyl_img_hero_png: { kind: 'hero', icon: 'id-card', tone: 'blue' },
    sqyl_img_djdz_png: { kind: 'panel', tone: 'ink', size: [128, 168] },
  },
  visits: [
    { open: ['AttentionAct'], within: ['ActivityMain', ATTENTION_ACT] },
    ['AuthorizatioAct', AUTHORIZATION],
    { open: ['CollectGift'], within: ['ActivityMain', COLLECTGIFT] },
    { open: ['FbFabulousActView'], within: ['ActivityMain', FBFABULOUS] },
    { open: ['FeedbackView'], within: ['ActivityMain', FEEDBACK] },
    { open: ['ExchangeActView'], within: ['ActivityMain', EXCHANGE] },
    { open: ['QGroupActView'], within: ['ActivityMain', QGROUP] },
  ],
});
