/*
 * Puts the benchmarks on `window.__bench`, where code outside these modules can call each by its
 * key. They are only stored here, not started; a new benchmark has to be imported and also entered
 * in this object to be reachable.
 */
import './BenchPage';
import { bag, bagUse } from './bag';
import { battle } from './battle';
import { busyChat, chat } from './chat';
import { configuration } from './configuration';
import { busyHome, home } from './home';
import { list } from './list';
import { messages } from './messages';
import { oneKey } from './oneKey';
import { royale, royalePath } from './royale';
import { scene } from './scene';
import { screens } from './screens';
import { start } from './start';
import { warfare } from './warfare';
import { xianmo } from './xianmo';

window.__bench = {
  scene,
  home,
  busyHome,
  busyChat,
  royale,
  royalePath,
  list,
  bag,
  bagUse,
  chat,
  battle,
  warfare,
  xianmo,
  messages,
  oneKey,
  configuration,
  screens,
  start,
};
