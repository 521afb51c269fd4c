import type { PointData } from 'pixi.js';
import type { Browser, Page } from 'playwright-core';
import type { Target } from './aim';

/** Milliseconds that the browser gets for what it does by itself, such as to load a page. */
const LONGEST = 120_000;
/** Looks for something before a player gives up, two frames apart: a busy machine draws fewer, and so gets more time. */
const PATIENCE = 750;
/** Looks for what may be leaving already. */
const GLANCE = 30;
const AIM = '/test/e2e/aim.ts';

export interface Size {
  width: number;
  height: number;
}

export interface Part {
  /** The middle of the part in the window. */
  x: number;
  y: number;
  /** Whether all of it lies in the window. */
  isInside: boolean;
}

/** Somebody who plays in a browser of their own: sees what is drawn and taps it. */
export class Player {
  private constructor(
    readonly page: Page,
    /** What the page has logged. */
    readonly log: string[],
  ) {}

  static async enter(
    browser: Browser,
    address: string,
    prepare: (page: Page) => Promise<unknown> = async () => {},
    size: Size = { width: 720, height: 1280 },
  ): Promise<Player> {
    const context = await browser.newContext({ viewport: size });
    const player = new Player(await context.newPage(), []);
    player.page.setDefaultTimeout(LONGEST);
    player.page.on('console', (message) => player.log.push(message.text()));
    player.page.on('pageerror', (error) => player.log.push(`uncaught: ${error.stack}`));
    await prepare(player.page);
    // Scripts that hang keep the page from ever being loaded as a whole.
    await player.page.goto(address, { waitUntil: 'domcontentloaded' });
    return player;
  }

  /** Collects what toasts say from now on: on a busy machine they are gone before one looks for them. */
  async hearsToasts(): Promise<readonly string[]> {
    const toasts: string[] = [];
    await this.page.exposeFunction('__toast', (text: string) => void toasts.push(text));
    await this.page.evaluate(`import('/src/common/Toast.ts').then(({ Toast }) => {
      const show = Toast.showTipsDownToUp;
      Toast.showTipsDownToUp = function (text, ...style) {
        __toast(String(text));
        return show.call(this, text, ...style);
      };
    })`);
    return toasts;
  }

  leave(): Promise<void> {
    return this.page.context().close();
  }

  /** Fills the page's own login form. */
  async signIn(account: string): Promise<void> {
    await this.page.fill('#accountInput', account);
    await this.page.fill('#passwordInput', 'any');
    await this.page.click('#loginBtn');
  }

  /** The part of a screen with this name in the skin that shows this text; the topmost if there are several. */
  find(name: string, text = ''): Promise<Part | undefined> {
    return this.page.evaluate(
      async (wanted) => {
        const { stage } = await import(/* @vite-ignore */ `${location.origin}/src/engine/Stage.ts`);
        const { layOutNow } = await import(/* @vite-ignore */ `${location.origin}/src/engine/ui/Box.ts`);
        layOutNow();
        const waiting = [stage];
        let found: Part | undefined;
        for (const part of waiting) {
          if (!part.visible || !part.renderable) continue;
          waiting.push(...part.children);
          if (part.isLayoutBox !== true || part.name !== wanted.name) continue;
          if (!String(part.text ?? '').includes(wanted.text)) continue;
          const start = part.toGlobal({ x: 0, y: 0 });
          const end = part.toGlobal({ x: part.width, y: part.height });
          const fits = end.x < window.innerWidth + 1 && end.y < window.innerHeight + 1;
          found = {
            x: (start.x + end.x) / 2,
            y: (start.y + end.y) / 2,
            isInside: start.x > -1 && start.y > -1 && fits,
          };
        }
        return found;
      },
      { name, text },
    );
  }

  /** Waits until the part is there. */
  async sees(name: string, text = ''): Promise<Part> {
    let part: Part | undefined;
    await this.waitsUntil(`there is ${name} ${text && `with "${text}"`}`, async () => {
      part = await this.find(name, text);
      return part;
    });
    return part!;
  }

  /** Waits until a part in the game that shows this text or picture stands still, with no other screen over it. */
  async faces(name: string, shows = ''): Promise<void> {
    await this.#reach({ name, shows });
  }

  /** Taps a part in the game as soon as the player faces it. */
  presses(name: string, shows = ''): Promise<void> {
    return this.touches({ name, shows });
  }

  async touches(target: Target): Promise<void> {
    await this.#click(await this.#reach(target));
  }

  /** Taps a part if the player faces it now. */
  async triesToPress(name: string, shows = ''): Promise<void> {
    const place = await this.#aim({ name, shows }, GLANCE);
    if (place) await this.#click(place);
  }

  /** Taps away a screen that takes no tap before its show is over. */
  async dismisses(name: string, shows = ''): Promise<void> {
    await this.presses(name, shows);
    await this.waitsUntil(`${name} is gone`, async () => {
      if (!(await this.find(name))) return true;
      await this.triesToPress(name, shows);
      return false;
    });
  }

  /** Waits until something holds, which the words say. */
  async waitsUntil(words: string, holds: () => unknown): Promise<void> {
    for (let looks = 0; !(await holds()); looks++) {
      if (looks === PATIENCE) throw new Error(`waits in vain until ${words}`);
      await this.#seesFrame();
    }
  }

  async #reach(target: Target): Promise<PointData> {
    const place = await this.#aim(target, PATIENCE);
    if (place) return place;
    const screens = await this.page.evaluate(`import('${AIM}').then((page) => page.openScreens())`);
    throw new Error(`can't reach ${JSON.stringify(target)} on ${screens}`);
  }

  #aim(target: Target, looks: number): Promise<PointData | undefined> {
    return this.page.evaluate(
      `import('${AIM}').then((page) => page.aim(${JSON.stringify(target)}, ${looks}))`,
    );
  }

  async #click({ x, y }: PointData): Promise<void> {
    await this.page.mouse.click(x, y);
    await this.#seesFrame();
  }

  #seesFrame(): Promise<unknown> {
    return this.page.evaluate(
      () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))),
    );
  }
}
