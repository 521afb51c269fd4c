/*
 * Drives three ways into the game: a newcomer who makes a role and loses the connection, one
 * account signed in twice, and a till that is first paid and then left. Each scenario signs in
 * under an account that the others here do not use, so none depends on what another left behind.
 * The first two go through start, which ends at the press on the login button; createRole carries
 * on from the story and also serves the scenario of the first day.
 */
import assert from 'node:assert/strict';
import type { Player } from './Player';
import type { Scenario } from './run';

const LOADED = '加载角色信息完成';

async function start(player: Player, account: string, isNew = true): Promise<void> {
  await player.signIn(account);
  if (isNew) {
    await player.sees('contLb', '开山门');
    await player.presses('closeBtn');
  }
  await player.presses('checkGp');
  await player.presses('loginGame');
}

/** Reads the story and makes a role as it comes, with a name of one's own. */
export async function createRole(player: Player, name: string): Promise<void> {
  // The keys go to whatever has the focus, so the field is pressed before anything is typed.
  // Selecting all first makes the typed name replace the one that is already there instead of
  // being added to it.
  await player.dismisses('storyGp');
  await player.presses('saveBtn');
  await player.presses('nameInput');
  await player.page.keyboard.press('ControlOrMeta+A');
  await player.page.keyboard.type(name);
  await player.presses('startBtn');
}

export const scenarios: Record<string, Scenario> = {
  'a newcomer gets home, and stays there through a tunnel': async (enter) => {
    const player = await enter('/');
    await start(player, 'wanderer');
    await createRole(player, '云游散人');
    await player.sees('nameLb', '云游散人');

    const loads = () => player.log.filter((line) => line === LOADED).length;
    // Exactly one loading so far is the base for the wait below: after the drop the count has to
    // go from 1 to 2 before the name is looked for again, or the old screen would pass for the new
    // one.
    assert.equal(loads(), 1);
    await player.page.evaluate(() => fetch('/sandbox/drop?account=wanderer'));
    await player.waitsUntil('the game is back', () => loads() > 1);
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
    // The account has already reached the story on the first device, so no notice is awaited on
    // the second.
    await start(second, 'restless', false);
    await first.sees('contLb', '账号已在其他设备登录');
    await second.sees('storyGp');
    await first.presses('okBtn');
    await first.page.waitForSelector('#accountInput');
  },

  'who pays gets what was bought, and who leaves the till reads that nothing was paid': async (enter) => {
    const player = await enter('/?platform=h5&account=baihe-buyer');
    const answers = [true, false];
    // Each dialog takes the next answer: the first is accepted, the second dismissed. A third
    // would find the list empty and be dismissed too.
    player.page.on('dialog', (till) => void (answers.shift() ? till.accept() : till.dismiss()));
    await player.sees('contLb', '开山门');
    await player.presses('closeBtn');
    await player.presses('loginGame');
    await player.presses('okBtn');
    await player.faces('avaIconGp');
    // Listening starts before the purchase, so that its message is not missed.
    const toasts = await player.hearsToasts();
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
    await player.presses('priceLb', '30');
    await player.waitsUntil('he reads that he has paid', () => toasts.includes('支付成功'));
    // The first purchase counts double.
    await player.sees('resLb', '5760');
    await player.presses('priceLb', '30');
    await player.waitsUntil('he reads that he has not', () => toasts.includes('支付未完成'));
  },
};
