import '@/engine/host/newerFunctions';
import { host } from '@/engine/host/host';
import { page } from '@/platform/page';
import { AccountForm } from './accountForm';
import * as layer from './loadingLayer';
import { loadScript, renewScripts } from './loadScripts';
import { ParentFrame } from './parentFrame';

/** The script lists of the client; see the build. */
interface ScriptManifest {
  initial: string[];
  game: string[];
  start: string[];
}

const { runMainProgress, popUiMessage } = layer;
const configuration = page._gameCfg_ ?? {};
const isDebug = configuration.platform === 'debug';
let manifest: ScriptManifest;
let pageLogin: AccountForm | ParentFrame | undefined;
/** The game's scripts, once they are asked for, and those that have run. */
let game: Promise<void> | undefined;
let gameScriptsRun = 0;

/** Loads the scripts of the login stage and starts the client. */
async function loginGame(): Promise<void> {
  runMainProgress(1, '游戏准备中...');
  // Any channel that we took instead would be a wrong one.
  if (!page._gameCfg_) throw new Error('the page has no configuration: config.js is missing or broken');
  const url = `./manifest.json?v=${Math.random()}`;
  const { status, text } = await host().request({ url });
  if (status >= 400) throw new Error(`manifest.json: status ${status}`);
  manifest = JSON.parse(text) as ScriptManifest;
  const scripts = [...manifest.initial, ...manifest.game].map(fresh);
  await loadScript(scripts, (count) => {
    const share = `${count}/${scripts.length}`;
    runMainProgress((count / scripts.length) * 100, `资源加载中,请耐心等待...${share}`);
  });
  runMainProgress(99, '引擎启动中,请耐心等待...');
  if (!page.startClient) throw new Error('the scripts of the manifest brought no client');
  await page.startClient(document.getElementById('player')!);
}

/** Brings the game's scripts. After a failure the next call goes on where it happened. */
function loadGame(): Promise<void> {
  game ??= loadScript(manifest.start.slice(gameScriptsRun).map(fresh), () => {
    gameScriptsRun++;
  }).catch((error) => {
    game = undefined;
    throw error;
  });
  return game;
}

/** Whoever works on the game never gets yesterday's scripts. */
function fresh(path: string): string {
  return isDebug ? `${path}?v=${Math.random()}` : path;
}

/** Who frames the page on purpose says so in its configuration; then that page knows the player. */
function findLogin(): AccountForm | ParentFrame {
  if (!('parentOrigin' in configuration)) return new AccountForm(document.getElementById('server')!);
  return new ParentFrame(host().frames, String(configuration.parentOrigin ?? ''));
}

function fail(error: unknown): void {
  console.error(error);
  popUiMessage('加载失败!');
  renewScripts();
}

Object.assign(page, layer, {
  gameStar: (_first: unknown, _second: unknown, loaded: () => void, receiver: unknown) => {
    loadGame()
      .then(() => loaded.call(receiver))
      .catch(fail);
  },
  prepareGame: () => void loadGame().catch(console.warn),
  InnerSdk: {
    login: (callback) => {
      pageLogin ??= findLogin();
      layer.showBackground(true);
      layer.removeLoading();
      pageLogin.login(callback);
    },
  },
} satisfies Partial<typeof page>);

layer.retryOnTap(isDebug ? '连接失败!请检查网络后重试...' : '网络连接失败!请检查设置后重试...');
loginGame().catch(fail);
