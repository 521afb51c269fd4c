import type { Channel } from './ChannelSettings';
import { android } from './channels/android';
import { androidOrvaneTest } from './channels/androidOrvaneTest';
import { bilibili } from './channels/bilibili';
import { box } from './channels/box';
import { douyin } from './channels/douyin';
import { fanti } from './channels/fanti';
import { fantiH5 } from './channels/fantiH5';
import { h5 } from './channels/h5';
import { ios, iosOrvaneTest } from './channels/ios';
import { meizu } from './channels/meizu';
import { oppo } from './channels/oppo';
import { qqxcx } from './channels/qqxcx';
import { uc } from './channels/uc';
import { vivo } from './channels/vivo';
import { voskel } from './channels/voskel';
import { voskmar } from './channels/voskmar';
import { wx } from './channels/wx';
import { xiaomi } from './channels/xiaomi';
import { xl } from './channels/xl';
import { xunlu } from './channels/xunlu';
import { youku } from './channels/youku';
import { PlatformAdapter } from './PlatformAdapter';

/** A channel whose page signs the player in, and that has nothing else to offer. */
const plain: Channel = (name) => new PlatformAdapter(name);

/** All channels by their names in the page configuration. A new one is a file of settings and a name here. */
export const channels: Readonly<Record<string, Channel>> = {
  android,
  androidOrvaneTest,
  bilibili,
  box,
  douyin,
  fanti,
  fantiH5,
  h5,
  huawei: plain,
  ios,
  iosOrvaneTest,
  iosft: plain,
  meizu,
  mt: plain,
  oppo,
  qqxcx,
  uc,
  vivo,
  vosk: plain,
  voskel,
  voskmar,
  wx,
  xiaomi,
  xl,
  xunlu,
  youku,
};
