import assert from 'node:assert/strict';
import type { Player } from './Player';
import type { Scenario } from './run';

const LOADED = '加载角色信息完成';

async function start(player: Player, account: string, isNew = true): Promise<void> {
  await player.signIn(account);
  if (isNew) {
    await player.sees('contLb', '开山门');
    await player.taps('closeBtn');
  }
  await player.taps('checkGp');
  await player.taps('loginGame');
}

/** Reads the story and makes a role as it comes, with a name of one's own. */
async function createRole(player: Player, name: string): Promise<void> {
  await player.taps('bgImg');
  await player.taps('bgImg');
  await player.taps('saveBtn');
  await player.taps('nameInput');
  await player.page.keyboard.press('ControlOrMeta+A');
  await player.page.keyboard.type(name);
  await player.taps('startBtn');
}

export const scenarios: Record<string, Scenario> = {
  'a newcomer gets home, and stays there through a tunnel': async (enter) => {
    const player = await enter('/');
    await start(player, 'wanderer');
    await createRole(player, '云游散人');
    await player.sees('nameLb', '云游散人');

    const loads = () => player.log.filter((line) => line === LOADED).length;
    assert.equal(loads(), 1);
    await player.page.evaluate(() => fetch('/sandbox/drop?account=wanderer'));
    for (let waited = 0; loads() < 2 && waited < 10_000; waited += 50) await player.page.waitForTimeout(50);
    assert.equal(loads(), 2);
    await player.sees('nameLb', '云游散人');
    assert.equal(await player.find('contLb'), undefined, 'a tip covers the game');
    assert.deepEqual(
      player.log.filter((line) => line.startsWith('uncaught')),
      [],
    );
  },

  'who signs in on a second device reads so on the first': async (enter) => {
    const first = await enter('/');
    await start(first, 'restless');
    await first.sees('storyGp');
    const second = await enter('/');
    await start(second, 'restless', false);
    await first.sees('contLb', '账号已在其他设备登录');
    await second.sees('storyGp');
    await first.taps('okBtn');
    await first.page.waitForSelector('#accountInput');
  },

  'who pays gets what was bought, and who leaves the till reads that nothing was paid': async (enter) => {
    const player = await enter('/?platform=h5&account=yunke-buyer');
    const answers = [true, false];
    player.page.on('dialog', (till) => void (answers.shift() ? till.accept() : till.dismiss()));
    await player.sees('contLb', '开山门');
    await player.taps('closeBtn');
    await player.taps('loginGame');
    await player.taps('okBtn');
    // What the day has opened comes next, and flies to its button.
    await player.taps('openLb', '开启');
    while (await player.find('bgRect')) await player.page.waitForTimeout(50);
    await player.page.evaluate(async () => {
      const { ViewMapUtils } = await import(
        /* @vite-ignore */ `${location.origin}/src/common/ViewMapUtils.ts`
      );
      const { ViewMapingIndex } = await import(
        /* @vite-ignore */ `${location.origin}/src/common/config/ViewMapingIndex.ts`
      );
      ViewMapUtils.jumpToDlg(ViewMapingIndex.Recharge);
    });
    await player.sees('bonusLb', '300');
    // A busy machine may draw the next frame when the message has gone.
    const buys = (message: string) =>
      Promise.all([player.sees('txtLb', message), player.taps('priceLb', '30')]);
    await buys('支付成功');
    // The first purchase counts double.
    await player.sees('resLb', '5760');
    await buys('支付未完成');
  },
};
