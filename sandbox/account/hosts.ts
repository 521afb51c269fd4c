import { runInNewContext } from 'node:vm';
import type { Feature } from '@/platform/ChannelSettings';
import { FireEventType } from '@/platform/FireEventType';

/** What the host does for an event: a page that it would show, and what it calls back with once that is confirmed. */
interface Deed {
  shows?: string;
  answer?: unknown;
}

/** What a channel's host offers beyond the developer's page. */
interface Host {
  name: string;
  on?: Feature[];
  off?: Feature[];
  events: { [Event in keyof typeof FireEventType]?: Deed };
  hasAdverts?: boolean;
}

const share = { SHAREGAME: { shows: '分享给好友' } };
const advert = { CREATE_VIDEOAD: { shows: '看完广告' }, REWARDED_VIDEO_AD: { shows: '看完广告' } };
const desktop = { shows: '添加到桌面' };
const member = { is_blue_vip: 1, is_super_blue_vip: 0, is_blue_year_vip: 1, blue_vip_level: 3 };

export const hosts = {
  qq: {
    name: 'QQ 小游戏',
    on: ['SHARE', 'IS_ATTENTION', 'QQ_SPRING_ACT', 'QQ_ACTIVITY_CTRL'],
    off: ['QQ_PROGRAM_ENTER', 'VIDEO_BTN'],
    hasAdverts: true,
    events: {
      ...share,
      ...advert,
      ADD_DESKTOP: desktop,
      ADD_COLOR_SIGN: { shows: '添加彩签' },
      ADD_SUBSCIBE: { shows: '订阅消息' },
      FEEDBACK_ADVISE: { shows: '提交反馈' },
      JOINQQGROUP: { shows: '加入玩家群' },
      QQ_RED_ENVELOPES_ACT: { shows: '红包会场' },
    },
  },
  hall: {
    name: '游戏大厅与蓝钻',
    on: ['BLUE_ICON_SHOW'],
    events: {
      BLUE_ROLEINFO: { answer: member },
      OPEN_BLUE_ROLEINFO: { shows: '开通或续费蓝钻' },
      GOTUWEB: { shows: '蓝钻官网' },
    },
  },
  wx: {
    name: '微信小游戏',
    on: ['SHARE', 'AUTHORIZATION', 'IS_WECHAT_ATTENTION'],
    events: {
      ...share,
      CREATEAUTHBUTTON: { shows: '授权头像与昵称' },
      CUSTOMERSERVICE: { shows: '客服会话' },
      GETATTENTIONSTATUS: { answer: 1 },
    },
  },
  fanti: {
    name: '繁体网页版',
    on: ['FANTI_H5'],
    events: {
      FACEBOOK_FANS_HOME: { shows: '为专页点赞' },
      FACEBOOK_SHARE: { shows: '分享专页' },
      TRANSFERTOAPPSTORE: { shows: '前往商店评分' },
    },
  },
  friends: {
    name: '好友邀请',
    on: ['SHARE', 'SHARETOFRIEND'],
    off: ['VIDEO_BTN'],
    events: { ...share, ...advert, SHARE_SHARETOFRIEND: { shows: '邀请这位好友' } },
  },
  app: {
    name: '手机客户端',
    events: {
      GOTOURL: { shows: '打开网页' },
      GOTOBINGNAME: { shows: '实名认证' },
      GOTOBINDPHONE: { shows: '绑定手机' },
    },
  },
  mt: {
    name: '桌面快捷方式',
    off: ['MT_PROGRAM_ENTER'],
    events: { ADD_DESKTOP: desktop, MT_DESKTOP: desktop },
  },
  huawei: {
    name: '快游戏',
    off: ['HUAWEI_PROGRAM_ENTER'],
    events: { ADD_DESKTOP: desktop, SHORTCUT: desktop },
  },
} satisfies Record<string, Host>;

export type HostName = keyof typeof hosts;

/** Lays a host over a channel's adapter. It answers later than it is asked, and not at all when the player says no. */
const play = `(adapter, host, eventTypes, agrees) => {
  const deeds = new Map(Object.entries(host.events).map(([event, deed]) => [eventTypes[event], deed]));
  const perform = async ({ shows, answer }, hearer, owner) => {
    await new Promise((resolve) => setTimeout(resolve));
    if (shows && !agrees(host.name + '：' + shows)) return;
    if (typeof hearer === 'function') hearer.call(owner, answer);
    else hearer?.setAttention?.(answer);
  };
  const fire = adapter.fireEvent.bind(adapter);
  adapter.fireEvent = (type, ...args) => (deeds.has(type) ? perform(deeds.get(type), ...args) : fire(type, ...args));
  if (host.hasAdverts) {
    adapter.hasAdverts = () => true;
    adapter.qqCreateVideoAd = (done, owner) => void perform({ shows: '看完广告', answer: true }, done, owner);
  }
  const setSwitches = () => {
    for (const feature of host.on ?? []) adapter.switchFeature(feature, true);
    for (const feature of host.off ?? []) adapter.switchFeature(feature, false);
  };
  const init = adapter.init.bind(adapter);
  adapter.init = () => [init(), setSwitches()][0];
  setSwitches();
}`;

/**
 * Page script for what only one channel shows: opened with `?host=qq`, the page has that host's features, and asks in a
 * box wherever the host would show a page. `&launch=` gives the launch query, as a text or a record in JSON.
 */
export const hostScript = `
{
  const host = ${JSON.stringify(hosts)}[_gameCfg_.host];
  const { launch } = _gameCfg_;
  const keep = (name, get, set) => Object.defineProperty(globalThis, name, { get, set, configurable: true });
  let adapter;
  if (host) keep('platform', () => adapter, (chosen) => {
    adapter = chosen;
    (${play})(chosen, host, ${JSON.stringify(FireEventType)}, (question) => confirm(question));
  });
  if (launch) keep('cpQuery', () => (launch.startsWith('{') ? JSON.parse(launch) : launch), () => {});
}`;

/** The same for a test. Gives the list into which goes every page that the host shows; the player agrees to all. */
export function playHost(adapter: object, name: HostName): string[] {
  const shown: string[] = [];
  runInNewContext(play, { setTimeout })(adapter, hosts[name], FireEventType, (page: string) =>
    shown.push(page),
  );
  return shown;
}
