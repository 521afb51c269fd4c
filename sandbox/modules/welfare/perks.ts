/*
 * Keeps one small state per player, which the requests move forward before a reward goes out. The
 * shortcut, the sign and the subscription pay once, while the two gifts that ask for `ad` are
 * counted by the day and set back in `newDay`. Their limits come from `settings`, which also fills
 * the table, so the client is told the limits that the replies enforce. `told` turns the state
 * into what the client sees.
 */
import { entries } from '@sandbox/art/look';
import { giving } from '@sandbox/giving';
import { changed, initTable, REFUSED } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { timeLeft } from '@sandbox/timeLeft';
import { toPairList } from '@/framework/helpers/rewards';

const WAIT = 60_000;
const SECRET_GIFT = '79000:20;1002:2;1205:1';
/**
 * Given in order, not by chance: with a limit of 3 a day the first three entries go out, 1001:5,
 * then 1001:10, then 1003:2, and the next day begins again at the first.
 */
const POOL = ['1001:5', '1001:10', '1003:2', '1004:1', '1007:1', '1205:2', '79000:50', '79001:5000'];

const settings = {
  tjzmzidonglv: 100,
  wsZiDongLv: 120,
  tableIcon: 'xcx_btn_desktop_png',
  caiqianIcon: 'xcx_btn_sign_png',
  dingyuehaoliIcon: 'xcx_btn_subscribe_png',
  shenmilibaoIcon: 'xcx_btn_secret_png',
  qiyuanIcon: 'xcx_btn_fate_png',
  shenmilibaolimit: 3,
  qiyuanlimit: 3,
  tableGift: '79000:100;1002:3;1205:1',
  caiqianGift: '79000:60;1003:2',
  dingyuehaoliGift: '79000:50;1004:1;1005:1',
  qiyuanGift: POOL.map((entry) => `${entry},10`).join(';'),
};

const fresh = () => ({ ad: 0, cs: 0, se: 0, ts: 0, sm: 0, qy: 0, nextGift: 0 });
type Perks = ReturnType<typeof fresh>;

/**
 * The gifts had today are not stored but derived from the count: a `qy` of 2 gives the first two
 * of the pool. `nextGift` is a moment in time, so the client gets the time left until it instead.
 */
function told({ nextGift, ...perks }: Perks) {
  const qyrw = toPairList(POOL.slice(0, perks.qy).join(';'));
  return { ...perks, smCd: timeLeft(nextGift), smrw: SECRET_GIFT, qyrw };
}

/** The desktop shortcut and the colour sign: type 1 reports the deed, type 2 claims its reward. */
function stepOf(key: 'ad' | 'cs', reward: string) {
  return ({ type }: { type?: unknown }, perks: Perks, player: Player) => {
    // The count is the guard: type 1 passes at 0 and type 2 at 1, each moving it up by one. At 2
    // both are refused, so the reward comes neither twice nor before the report.
    if (perks[key] !== Number(type) - 1) return REFUSED;
    perks[key]++;
    return giving(player, type === 2 ? reward : '', { [key]: perks[key] });
  };
}

/** The perks of mini-program hosts; their button shows with `?host=qq`, `mt` or `huawei`. */
export default defineSandbox({
  tables: { qq_init: initTable(settings) },
  state: fresh,
  replies: {
    QQ_LOAD_REQ: (_request, perks) => ({ body: told(perks) }),
    QQ_DESKTOP_REQ: stepOf('ad', settings.tableGift),
    QQ_COLORSIGN_REQ: stepOf('cs', settings.caiqianGift),
    QQ_SUBSCRIBE_REQ: ({ type }, perks, player) => {
      if (type === 1) return { body: { se: (perks.se = 1) } };
      // Claiming needs the subscription reported first, which sets `se`; `ts` then marks the
      // reward as taken.
      if (!perks.se || perks.ts) return REFUSED;
      perks.ts = 1;
      return giving(player, settings.dingyuehaoliGift, { ts: 1 });
    },
    QQ_SHENMIGIFT_REQ: ({ ad }, perks, player) => {
      if (!ad || perks.sm >= settings.shenmilibaolimit || Date.now() < perks.nextGift) return REFUSED;
      perks.sm++;
      perks.nextGift = Date.now() + WAIT;
      return giving(player, SECRET_GIFT, { sm: perks.sm, smCd: WAIT });
    },
    QQ_QIYUANGIFT_REQ: ({ ad }, perks, player) => {
      if (!ad || perks.qy >= settings.qiyuanlimit) return REFUSED;
      // The count has to rise before `told` runs in the next line, or the list sent back would
      // lack the gift just given.
      const gift = POOL[perks.qy++]!;
      return giving(player, gift, { qy: perks.qy, qyrw: told(perks).qyrw });
    },
  },
  // `nextGift` is left alone, so a wait begun before the day changed still runs its full minute.
  newDay: (perks) => ({ QQ_PUSH: { ...changed(perks, { sm: 0, qy: 0 }), qyrw: [] } }),
  texts: {
    10008: '<font color="0xbf4949">{0}</font>',
    10243: '{0}',
    12365: '添加到桌面',
    12366: '添加彩签',
    12373: '立即订阅',
    12374: '领取奖励',
    12391: '<u>改日再说</u>',
    12392: '道友请留步，看一段影像，这份薄礼便归你了。',
    12393: '观看领取',
    12394: '观看求缘',
    12395: '今日剩余次数：',
    12402: '{0}秒后可领',
  },
  pictures: {
    ...entries({
      xcx_btn_desktop_png: ['桌面', 'smartphone cyan'],
      xcx_btn_sign_png: ['彩签', 'bookmarklet rose'],
      xcx_btn_subscribe_png: ['订阅', 'ringing-bell amber'],
      xcx_btn_secret_png: ['神秘礼包', 'locked-chest purple'],
      xcx_btn_fate_png: ['奇缘', 'flaming-pearl pink'],
    }),
    xcx_img_banner_jpg: { icon: 'present', tone: 'blue', text: '福缘相伴', size: [592, 180] },
    xcx_img_desktop_png: { kind: 'hero', icon: 'smartphone', tone: 'cyan' },
    xcx_img_sign_png: { kind: 'hero', icon: 'bookmarklet', tone: 'rose' },
    xcx_img_subscribe_png: { kind: 'hero', icon: 'ringing-bell', tone: 'amber' },
    xcx_img_secret_png: { kind: 'hero', icon: 'locked-chest', tone: 'purple' },
    xcx_img_fate_png: { kind: 'hero', icon: 'flaming-pearl', tone: 'pink' },
    fbzp_img_yhd_png: { kind: 'stamp', text: '已获得' },
  },
  visits: [
    { open: ['QQProgramMainView'], host: 'qq' },
    ['DesktopView'],
    { open: ['ColorSignView'], given: (perks) => void (perks.cs = 1) },
    ['SubscribeView'],
    ['SecretGiftView'],
    { open: ['StrangeFateView'], given: (perks) => void (perks.qy = 1) },
  ],
});
