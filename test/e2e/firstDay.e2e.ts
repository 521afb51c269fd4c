import assert from 'node:assert/strict';
import { steps } from '@sandbox/modules/home/guide';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { createRole } from './game.e2e';
import type { Player } from './Player';
import type { Scenario } from './run';

const ACCOUNT = 'first-day';
const EXPERIENCE = 79_002;
/** A small window is drawn sooner. */
const SMALL = { width: 360, height: 640 };
/** What the client logs when all is loaded, also after a lost connection. */
const READY = '预加载资源结束';

/** The levels up to the gate of the next realm; some announce a feature. */
const LEVELS = [...'四五六七八九十'].map((step) => `炼气${step}重`);
const ANNOUNCING = ['炼气五重', '炼气十重'];

/** Taps a button of the menu or of its popup, by the name of its picture. */
const choose = (player: Player, button: string) => player.presses('bgImg', `zjm_menu_${button}`);

async function goHome(player: Player): Promise<void> {
  await choose(player, 'xl');
  await player.faces('avaIconGp');
}

/** Breaks the connection off at the next request, or as the query says, and waits until the game is back. */
async function loseConnection(player: Player, trouble = 'drop?', meanwhile = async () => {}): Promise<void> {
  const loads = () => player.log.filter((line) => line.startsWith(READY)).length;
  const before = loads();
  await player.page.evaluate((path) => fetch(path), `/sandbox/${trouble}&account=${ACCOUNT}`);
  await meanwhile();
  await player.waitsUntil('the game is back', () => loads() > before);
}

async function start(player: Player): Promise<void> {
  await player.sees('contLb', '开山门');
  await player.presses('closeBtn');
  await player.presses('loginGame');
  await createRole(player, '初来道人');
}

/** Does what each step says, and loses the connection on the way back from the bag. */
async function followTutorial(player: Player): Promise<void> {
  for (const [, finger, tip] of steps) {
    if (finger === GuideFingerIds.main_task) await loseConnection(player);
    if (!finger) await player.presses('tipLb', tip);
    else {
      await player.waitsUntil(`the tutorial says ${tip}`, () => player.find('tipLb', tip));
      await player.touches({ finger: true });
    }
  }
}

/** What a cultivation brings depends on when it is collected, so he sits as often as it takes. */
async function breakThrough(player: Player): Promise<void> {
  await player.waitsUntil('there is experience enough', async () => {
    if (await player.find('jqBtnGp')) return true;
    await player.triesToPress('xiuliangBtn');
    return false;
  });
  await player.presses('jqBtnGp');
  await player.sees('levelLb', '炼气三重');
}

async function isGiven(player: Player, item: number, count: number): Promise<void> {
  const gift = `/sandbox/give?item=${item}&count=${count}&account=${ACCOUNT}`;
  await player.page.evaluate((path) => fetch(path), gift);
}

/** Is given experience, and breaks through up to the next realm, which takes a tribulation. */
async function rise(player: Player): Promise<void> {
  await goHome(player);
  await isGiven(player, EXPERIENCE, 10_000);
  for (const level of LEVELS) {
    // The button is away while the last breakthrough is celebrated.
    await player.waitsUntil(`the level is ${level}`, async () => {
      if (await player.find('levelLb', level)) return true;
      await player.triesToPress('jqBtnGp');
      return false;
    });
    if (ANNOUNCING.includes(level)) await player.dismisses('openLb');
  }
  await player.presses('bgImg', 'zjm_badge_jie');
  await player.presses('rightBtn');
  await player.presses('confirmBtn');
  await player.presses('btnLeave');
  await player.sees('levelLb', '筑基一重');
}

/** Takes a pill that works within this realm, and guilds are open. */
async function takePill(player: Player): Promise<void> {
  await choose(player, 'bb');
  await choose(player, 'qk');
  await isGiven(player, 1006, 1);
  await player.presses('iconImg', '1006_png');
  await player.presses('useBtn');
  await player.sees('levelLb', '筑基二重');
  await player.dismisses('openLb');
}

/** The tutorial has had him put it on. */
async function lookAtRobe(player: Player): Promise<void> {
  await choose(player, 'bb');
  await choose(player, 'qk');
  await player.presses('slot3');
  await player.faces('lbName', '流云道袍');
  await player.presses('btnClose');
}

async function winInDungeon(player: Player): Promise<void> {
  await choose(player, 'll');
  await player.presses('dragonBuild');
  await player.presses('nameLb', '青竹林');
  await player.presses('goBtn');
  await player.sees('costLb', '每步消耗');
  await loseConnection(player);
  await player.touches({ cell: { x: 3, y: 3 } });
  await player.touches({ cell: { x: 4, y: 4 } });
  await player.presses('fightBtn');
  await player.faces('wordImg', 'com_fonts_sl_png');
  await player.dismisses('closeImg');
  await goHome(player);
}

/** With the levels that he has gained, a new chapter has come. */
async function readNextChapter(player: Player): Promise<void> {
  await player.presses('targetLb');
  await player.presses('nameLb', '第二章');
  await player.faces('titleLb', '灵兽为伴');
  await player.presses('closeBtn');
}

async function getPet(player: Player): Promise<void> {
  await choose(player, 'yc');
  await choose(player, 'lc');
  await player.presses('pieceLb', '30/30');
  await player.presses('activeBtn');
  await player.dismisses('leftLb', '攻击');
  await player.faces('nameLb', '玉兔');
  assert.equal(await player.find('pieceLb', '30/30'), undefined);
  await goHome(player);
}

async function joinSect(player: Player): Promise<void> {
  await choose(player, 'mp');
  await player.presses('joinBtn');
  await player.faces('contLb', '正道青云门');
  await player.presses('rightBtn');
  await player.faces('btnMpdd');
  await goHome(player);
}

async function joinGuild(player: Player): Promise<void> {
  await choose(player, 'xm');
  await player.presses('quickBtn');
  await player.faces('payBtn');
  await goHome(player);
}

/** The server hands the gift over, but its reply is lost. */
async function claimMail(player: Player): Promise<void> {
  await player.presses('bgImg', 'zjm_side_3p_png');
  await player.presses('titleLb', '初入仙途');
  await loseConnection(player, 'lose?at=MAIL_GETITEM_REQ', () => player.presses('actionBtn'));
  await player.faces('labelDisplay', '删除');
  await player.presses('btnClose');
  await goHome(player);
}

/** The event waits for the fifth level. */
async function drawFortune(player: Player): Promise<void> {
  await player.presses('btnImg', 'hd_btn_event1047_png');
  await player.presses('begBtn');
  await player.sees('leftLb', '还可求签 0 次');
  await player.faces('againBtn');
  await player.presses('backBtn');
}

async function pay(player: Player): Promise<void> {
  player.page.on('dialog', (till) => void till.accept());
  await player.presses('bgImg', 'zjm_side_5p_png');
  await player.presses('nameLb', '充值');
  await player.presses('priceLb', '30');
  // The first purchase counts double, and the mail's 100 came once.
  await player.sees('resLb', '760');
  await goHome(player);
}

export const scenarios: Record<string, Scenario> = {
  'a first day, on which the connection drops three times': async (enter) => {
    const player = await enter(`/?platform=h5&account=${ACCOUNT}`, undefined, SMALL);
    const day = [
      ...[start, followTutorial, breakThrough, claimMail, pay, joinSect],
      ...[lookAtRobe, rise, takePill, winInDungeon, drawFortune, readNextChapter, getPet, joinGuild],
    ];
    for (const step of day) await step(player);
    assert.deepEqual(
      player.log.filter((line) => line.startsWith('uncaught')),
      [],
    );
  },
};
