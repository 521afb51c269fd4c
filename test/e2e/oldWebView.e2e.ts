/*
 * Runs the client in a browser from which newer functions have been taken away, so that a call to
 * one of them fails here as it would in an old web view. The first scenario plays the sources as
 * far as a fight and a festival game; the second builds the client, serves it and also searches
 * its styles. Both pass age as the preparation of the page and end by looking for uncaught errors
 * in the player's log.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { runPackage } from '../../tools/command';
import { addressOf, serveBuild } from '../../tools/serve/serve';
import type { Player } from './Player';
import type { Scenario } from './run';

const ACCOUNT = 'baihe-aging';
/** A small window is drawn sooner. */
const SMALL = { width: 360, height: 640 };

/** What Chrome 84 or Safari 15 lack of what the client might be tempted to call, by its owner. */
const NEWER: Record<string, string[]> = {
  window: ['structuredClone', 'scheduler', 'OffscreenCanvas', 'DecompressionStream'],
  Object: ['hasOwn', 'groupBy'],
  Map: ['groupBy'],
  Promise: ['any', 'try', 'withResolvers'],
  'Array.prototype': ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'],
  'Object.getPrototypeOf(Int8Array.prototype)': [
    'at',
    'findLast',
    'findLastIndex',
    'toReversed',
    'toSorted',
    'with',
  ],
  'String.prototype': ['at', 'isWellFormed', 'replaceAll', 'toWellFormed'],
  'Set.prototype': [
    'difference',
    'intersection',
    'isSubsetOf',
    'isSupersetOf',
    'symmetricDifference',
    'union',
  ],
  'Object.getPrototypeOf(Object.getPrototypeOf([].values()))': [
    ...['drop', 'every', 'filter', 'find', 'flatMap', 'forEach', 'map', 'reduce', 'some', 'take', 'toArray'],
  ],
  AbortSignal: ['any', 'timeout'],
  'Crypto.prototype': ['randomUUID'],
  'Element.prototype': ['checkVisibility', 'replaceChildren'],
  'CanvasRenderingContext2D.prototype': ['letterSpacing', 'roundRect'],
};
/** Styles that such a page would pass over. */
const NEWER_STYLE =
  /(^|[\s;{])(inset|aspect-ratio|translate|rotate|scale)\s*:|:(is|where|has)\(|\d[dls]v[hw]\b/;

/** Makes the page as old as the oldest web view that the client serves. */
async function age(page: Page): Promise<void> {
  // Turns each owner and its names into statements, so Object with hasOwn gives "delete
  // (Object).hasOwn;". The owner may be any expression, hence the brackets, but it has to exist in
  // the browser: an error there would end the script and leave the remaining names in place.
  const taken = Object.entries(NEWER).flatMap(([owner, names]) =>
    names.map((name) => `delete (${owner}).${name};`),
  );
  // An init script runs before the page's own scripts and again after each navigation, so the
  // client never sees the functions.
  await page.addInitScript(taken.join('\n'));
}

function assertUnharmed({ log }: Player): void {
  // Comparing with an empty list, rather than counting, puts the offending lines into the failure
  // message.
  assert.deepEqual(
    log.filter((line) => line.startsWith('uncaught')),
    [],
  );
}

export const scenarios: Record<string, Scenario> = {
  'a web view of 2020 gets home, fights and plays a game of a festival': async (enter) => {
    const player = await enter(`/?platform=h5&account=${ACCOUNT}`, age, SMALL);
    // Makes sure that the removal took effect; without it the scenario could pass in an up-to-date
    // browser and prove nothing.
    assert.equal(await player.page.evaluate(`typeof structuredClone`), 'undefined');
    await player.sees('contLb', '开山门');
    // The evaluation waits for the fetch, so the server has answered before the login is pressed.
    await player.page.evaluate(
      (query) => fetch(`/sandbox/given?${query}`),
      `account=${ACCOUNT}&module=celebrate&visit=0`,
    );
    await player.presses('closeBtn');
    await player.presses('loginGame');
    await player.presses('okBtn');
    await player.faces('avaIconGp');

    // The names are written into the code as JSON and looked up in ViewConst inside the page. The
    // void keeps the evaluation from waiting for, or handing back, what open returns.
    const open = (...views: string[]) =>
      player.page.evaluate(`Promise.all([
        import('/src/framework/App.ts'), import('/src/framework/ids/ViewConst.ts')
      ]).then(([{ App }, { ViewConst }]) =>
        void App.ViewManager.open(...${JSON.stringify(views)}.map((view) => ViewConst[view])))`);
    const toasts = await player.hearsToasts();
    await open('ArenaView');
    await player.presses('startBtn');
    const isResult = (toast: string) => /论剑得胜|论剑惜败/.test(toast);
    // Winning and losing both count as an end. The toasts are looked at again after the press,
    // because the result may have come meanwhile.
    await player.waitsUntil('the fight is over', async () => {
      if (!toasts.some(isResult)) await player.triesToPress('closeImg');
      return toasts.some(isResult);
    });

    await open('CelebrateMainView', 'CelebrateGameView');
    await player.presses('startBtn');
    await player.waitsUntil('a gift has hit something', async () => {
      await player.triesToPress('addGp');
      return !(await player.find('getLb', '0'));
    });
    assertUnharmed(player);
  },

  'a web view of 2020 gets past the login form of the built client': async (enter) => {
    const { passed, output } = await runPackage('tsx', ['tools/build/index.ts']);
    // On failure the output of the build becomes the message.
    assert(passed, output);
    const server = await serveBuild();
    try {
      // This address is complete, so it takes the place of the sandbox server's when the runner
      // resolves it.
      const player = await enter(addressOf(server), age);
      await player.page.waitForSelector('#loginBtn');
      const styles = await player.page.locator('style').allTextContents();
      // Finds "inset: 0" or "100dvh", for example, but not "transform: scale(2)", where no colon
      // follows the word.
      assert.doesNotMatch(styles.join('\n'), NEWER_STYLE);
      await player.signIn('baihe-aging');
      // The page's background goes when the login screen is there.
      await player.page.locator('.bgImg.gone').waitFor({ state: 'attached' });
      assertUnharmed(player);
    } finally {
      // Closed on failure too, or the server would outlive the scenario.
      await server.close();
    }
  },
};
