/*
 * Counts a player's shares and pays rewards for them out of two lists, each reward once. A share
 * raises the counts in the event state, and the two reward replies compare those counts with the
 * targets in `tiers` and `extras`. The same lists are flattened into the event's text, so what the
 * client is told and what is granted can't drift apart. Claims are noted in that state too, before
 * the gift is handed over.
 */
import { eventState, runEvents } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';

interface Invitations {
  num: number;
  ns: number[];
  st: number;
  rt: number;
  re: number;
  rw: Record<number, number[]>;
  /** When the next one counts. */
  next: number;
}

const ID = ActivityIds.YQHLACT;
const WAIT = 30;
/**
 * Indexed by reward type less one: type 1 is measured against `st`, 2 against `rt`, 3 against
 * `re`. The order has to match the types in `extras`.
 */
const COUNTERS = ['st', 'rt', 're'] as const;

const tiers: Record<number, string> = {
  1: '79000:20;1001:3',
  2: '79000:30;1002:2',
  3: '79000:50;1003:1;1205:1',
  5: '79000:100;1007:1',
};
const extras: [type: number, target: number, reward: string][] = [
  [1, 3, '79001:3000;1002:2'],
  [1, 10, '79000:100;1004:1'],
  [1, 20, '79000:200;1005:1'],
  [1, 50, '79000:500;1008:1'],
  [2, 1, '79000:60'],
  [2, 5, '79000:300;1007:1'],
  [3, 30, '79000:100;1007:1'],
  [3, 300, '79000:800;1010:1'],
];

const of = (player: Player) => eventState<Invitations>(player, ID);

/** Inviting friends; its icon shows on hosts that share, such as `?host=friends`. */
export default defineSandbox({
  tables: runEvents({
    [ID]: {
      atmp: {
        name: '邀请有礼',
        reward: Object.entries(tiers).join('|'),
        more: extras.join('|'),
      },
      seconds: 3650 * 86_400,
      state: { num: 1, ns: [], st: 3, rt: 0, re: 0, rw: {}, next: 0 },
      icon: 'shaking-hands rose',
    },
  }),
  replies: {
    ACT_SHARE_REFRESH_REQ: (_request, _state, player) => {
      const { num, st, rt, re } = of(player);
      return { body: { num, st, rt, re } };
    },
    ACT_SHARE_REGISTER_REQ: {},
    // `next` is in milliseconds, while `time` in the reply is in seconds. It starts at 0, so a
    // first share passes at once; another within 30 seconds is refused and raises neither count.
    ACT_SHARE_REQ: (_request, _state, player) => {
      const state = of(player);
      if (Date.now() < state.next) return REFUSED;
      state.next = Date.now() + WAIT * 1000;
      return { body: { num: ++state.num, st: ++state.st, time: WAIT } };
    },
    ACT_NUMREWARD_REQ: ({ n }, _state, player) => {
      const [{ num, ns }, count] = [of(player), Number(n)];
      // With `num` at its starting 1, n = 1 is paid, n = 2 has to wait for one share, and n = 4 is
      // refused at any count for want of a tier.
      if (!tiers[count] || num < count || ns.includes(count)) return REFUSED;
      ns.push(count);
      return giving(player, tiers[count], { ns });
    },
    ACT_SHARE_REWARD_REQ: ({ ty, num }, _state, player) => {
      const tier = extras.find(([type, target]) => type === ty && target === num);
      if (!tier) return REFUSED;
      const [[type, target, reward], state] = [tier, of(player)];
      const claimed = (state.rw[type] ??= []);
      // `st` starts at 3, so target 3 of type 1 is payable from the start and target 10 after
      // seven more shares.
      if (state[COUNTERS[type - 1]!] < target || claimed.includes(target)) return REFUSED;
      claimed.push(target);
      // Just the target taken now is reported here, whereas `ns` above goes back whole.
      return giving(player, reward, { rw: { [type]: [target] } });
    },
  },
  texts: {
    11158: '领取',
    11294: '更多奖励',
    11295: '累计邀请',
    11296: '好友注册',
    11297: '好友充值',
    11298: '累计邀请 {0} 次',
    11299: '<font color="0x4c773a">{0}</font>{1}',
    11300: '<font color="0xbf4949">{0}</font>{1}',
    11301: '{0} 位好友踏入仙途',
    11302: '好友累计充值 {0} 元',
    12444: '把游戏分享给好友即算一次邀请。好友由你的分享进入游戏后，其注册与充值也会为你累计奖励。',
    12445: '邀请好友',
    12446: '再邀请 {0} 次可领全部奖励',
    12447: '分享给好友或群聊，即算一次邀请',
    12448: '{0} 后可再邀请',
    12449: '道友同行，仙路不孤',
  },
  pictures: {
    yqyl_img_banner_jpg: { icon: 'shaking-hands', tone: 'rose', text: '呼朋唤友', size: [632, 170] },
    'yqyl_fonts_yqcs*_png': (count) => ({
      kind: 'tag',
      tone: 'red',
      size: [144, 64],
      text: `邀请${count}次`,
    }),
  },
  visits: [
    ['YqhlAct'],
    { open: ['YqhlActDetailView'], cause: 'nothing: the tabs of the invitations hold the same' },
  ],
});
