import assert from 'node:assert/strict';
import type { Player } from './Player';
import type { Scenario } from './run';

/** Lets files come wrong for this player alone, from the next load of the page on; see `Spoils` of the sandbox. */
async function meets(player: Player, ...spoils: string[]): Promise<void> {
  const page = new URL(player.page.url()).search;
  await player.page.evaluate(
    (addresses) => Promise.all(addresses.map((address) => fetch(address))),
    spoils.map((spoil) => `/sandbox/spoil?page=${page.slice(1)}&${spoil}`),
  );
  // A picture that hangs keeps the page from ever being loaded as a whole.
  await player.page.reload({ waitUntil: 'domcontentloaded' });
}

/**
 * Goes on from the login form, and taps away whatever asks for a tap. Each player has an account of his own, since
 * a second sign-in ends the first.
 */
async function getsHome(player: Player): Promise<void> {
  await player.signIn(`baihe-${new URL(player.page.url()).searchParams.get('in')}`);
  await player.waitsUntil('the player is home', async () => {
    if (await player.find('avaIconGp')) return true;
    if (await player.find('closeBtn')) await player.triesToPress('closeBtn');
    else if (await player.find('contLb', '请先阅读')) {
      await player.triesToPress('okBtn');
      await player.triesToPress('checkGp');
    } else if (await player.find('contLb')) await player.page.mouse.click(360, 1200);
    else await player.triesToPress('loginGame');
    return false;
  });
}

export const scenarios: Record<string, Scenario> = {
  'what a café sent in place of files, to be kept for a year, does not keep the player out': async (
    enter,
  ) => {
    const player = await enter('/?in=cafe');
    await meets(
      player,
      'path=start/start.json&as=page',
      'path=start.res.json&as=empty',
      'path=default.thm.json&as=empty',
      'path=config/config.bz&as=page',
    );
    await getsHome(player);
  },

  'skins older than the scripts cost one screen, until the next visit': async (enter) => {
    const player = await enter('/?in=yesterday');
    // The browser keeps them under the version of the new ones, as if the publication had been taken back.
    await meets(player, 'path=default.thm.json&as=older&lacks=HomeHeadSkin.slot3');
    const complaints = () => player.log.filter((line) => line.startsWith("HomeHead can't be opened"));
    await getsHome(player);
    assert.equal(complaints().length, 1);
    await player.page.reload({ waitUntil: 'domcontentloaded' });
    await getsHome(player);
    assert.equal(complaints().length, 1);
  },

  'pictures that hang hold up the start no longer than ten seconds each time': async (enter) => {
    const player = await enter('/?in=tunnel');
    await meets(
      player,
      // The page's own style asks for it too.
      'path=start/login/dl_bg_dld.jpg&as=silent&times=2',
      'path=assets/zjm_img_ziyuandi_png&as=silent',
    );
    await getsHome(player);
  },
};
