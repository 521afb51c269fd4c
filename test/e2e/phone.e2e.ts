/*
 * Checks typing on a phone, once in the login form of the page and once in a text field drawn by
 * the engine. The on-screen keyboard is played by shrinking the viewport from 640 to 340 points
 * and growing it again, so each check depends on the size set just before it. The second scenario
 * builds its own small stage in the gallery page instead of signing in.
 */
import assert from 'node:assert/strict';
import type { Scenario } from './run';

const PHONE = { width: 360, height: 640 };
/** What a keyboard leaves of it. */
const TYPING = { width: 360, height: 340 };

export const scenarios: Record<string, Scenario> = {
  'a phone types into the login form, which keeps its size, between notch and home bar': async (enter) => {
    const { page } = await enter('/', undefined, PHONE);
    const boxOf = async (part: string) => (await page.locator(part).boundingBox())!;
    const { width } = await boxOf('#loginDialog');
    await page.click('#passwordInput');
    await page.setViewportSize(TYPING);
    assert.equal((await boxOf('#loginDialog')).width, width);
    const { y, height } = await boxOf('#passwordInput');
    // The whole field has to lie within the 340 points that are left, its lower edge included.
    assert(y > 0 && y + height < TYPING.height, 'the field is covered');
    await page.locator('#passwordInput').blur();
    await page.setViewportSize(PHONE);

    // Pinches and safe areas are set through the DevTools protocol, which ties this part to
    // Chromium.
    const browser = await page.context().newCDPSession(page);
    const pinch = { x: 180, y: 320, scaleFactor: 2, gestureSourceType: 'touch' } as const;
    await browser.send('Input.synthesizePinchGesture', pinch);
    // The pinch asks for twice the size, and the page has to stay at 1.
    assert.equal(await page.evaluate(() => window.visualViewport!.scale), 1);
    await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 44, bottom: 34 } });
    // The canvas gets what notch and home bar leave, 640 - 44 - 34 = 562 points, and starts below
    // the notch at 44.
    await page.waitForFunction(() => document.querySelector('canvas')?.clientHeight === 640 - 44 - 34);
    assert.equal((await boxOf('canvas')).y, 44);
  },

  'a phone types into a field of the game, and the next tap counts': async (enter) => {
    const player = await enter('/gallery.html', undefined, PHONE);
    const { page } = player;
    await page.waitForSelector('canvas');
    // The button writes the field's text into the page title, where the test can read it from
    // outside the canvas.
    await page.evaluate(`Promise.all([
      import('/src/engine/Stage.ts'), import('/src/engine/ui/TextInput.ts'), import('/src/engine/ui/Rect.ts')
    ]).then(([{ stage }, { TextInput }, { Rect }]) => {
      const field = Object.assign(new TextInput(), { name: 'field', left: 20, bottom: 60, width: 400, height: 60 });
      const button = Object.assign(new Rect(), { name: 'button', right: 20, bottom: 60, width: 100, height: 60 });
      button.eventMode = 'static';
      button.on('pointertap', () => (document.title = field.text));
      stage.addChild(field, button);
    })`);
    const scale = () => page.locator('canvas').evaluate((canvas) => canvas.clientHeight);

    await player.presses('field');
    await page.setViewportSize(TYPING);
    await page.keyboard.type('云游');
    await page.waitForFunction(
      () => document.querySelector('input')!.getBoundingClientRect().bottom < innerHeight,
    );
    // The canvas keeps its 640 points although the window has only 340, so nothing in it is drawn
    // smaller.
    assert.equal(await scale(), PHONE.height);

    const canvas = (await page.locator('canvas').boundingBox())!;
    const button = await player.sees('button');
    // The canvas may have been shifted to keep the field in view, so its offset is added to the
    // button's place.
    await page.mouse.move(button.x, button.y + canvas.y);
    await page.mouse.down();
    // The keyboard leaves with the focus.
    await page.setViewportSize(PHONE);
    // The tap is held while the window grows back, so press and release fall on either side of the
    // change of layout.
    await page.waitForTimeout(300);
    await page.mouse.up();
    await page.waitForFunction(() => document.title === '云游');
    await page.waitForFunction(() => document.querySelector('canvas')!.getBoundingClientRect().top === 0);
  },
};
