/*
 * Registers the texts and pictures that festivals have in common, so that a festival's own file
 * brings only what differs. Numbers stay placeholders because a text may serve several rows: 19102
 * words both the task of 1 draw and that of 20.
 */
import { defineSandbox } from '@sandbox/module';

/**
 * Both wallet pictures share this wish, so a new size reaches the two together.
 */
const WALLET = { kind: 'panel', size: [300, 120] } as const;

/** What all festivals read alike. Each has a file of its own beside this one. */
export default defineSandbox({
  texts: {
    3562: '兑换所需的道具不足，参与本活动可得',
    11351: '累计充值 <font color="0x833f03">{0}</font> 仙石',
    11352: '累计消费 <font color="0x833f03">{0}</font> 仙石',
    11543: '每档奖励在活动期间只可领取一次',
    11661: '剩余 {0}',
    11662: '活动结束后，剩余的活动道具将被回收',
    11669: '拥有',
    11710: '每日任务',
    11711: '累计充值',
    11712: '累计消费',
    11779: '可兑换 <font color="{0}">{1}</font>/{2}',
    11915: '任务每日零点刷新，奖励请及时领取',
    11957: '每日限购的礼包零点补货',
    11958: '<font color="0x8fd0b6">{0}</font><font color="0xfef4cd">/{1}</font>',
    11959: '<font color="0xee9a82">{0}</font><font color="0xfef4cd">/{1}</font>',
    12185: '已累计抽取 <font color="0xfbe9b0">{0}</font> 次',
    12372: '跳过动画',
    12390: '完成任务，领取节庆好礼',
    12451: '抽取{0}次',
    19101: '今日登录{0}次',
    19102: '参与节庆抽取{0}次',
    19103: '论剑{0}场',
    19104: '今日在线{0}分钟',
  },
  pictures: {
    nqdw_img_ring_png: { kind: 'ripple', size: [256, 256] },
    qmzy_img_zyd_png: WALLET,
    dw_img_wdpmd_png: WALLET,
  },
});
