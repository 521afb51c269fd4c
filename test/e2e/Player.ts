import type { PointData } from 'pixi.js';
import type { Browser, Page } from 'playwright-core';
import type { Target } from './aim';

/** Drawing without a graphics card takes its time, more so on a busy machine. */
const PATIENCE = 40_000;
/** A long scenario waits hundreds of times, and one stall of the machine must not end it. */
const LONG_PATIENCE = 120_000;
/** A look for what may be leaving already. */
const GLANCE = 3000;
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
  #lastTap: Part | undefined;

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
    player.page.setDefaultTimeout(PATIENCE);
    player.page.on('console', (message) => player.log.push(message.text()));
    player.page.on('pageerror', (error) => player.log.push(`uncaught: ${error.stack}`));
    await prepare(player.page);
    // Scripts that hang keep the page from ever being loaded as a whole.
    await player.page.goto(address, { waitUntil: 'domcontentloaded' });
    return player;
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
    for (const end = Date.now() + PATIENCE; Date.now() < end; await this.page.waitForTimeout(50)) {
      const part = await this.find(name, text);
      if (part) return part;
    }
    throw new Error(`sees no ${name} ${text && `with "${text}"`}`);
  }

  async taps(name: string, text = ''): Promise<void> {
    const part = await this.sees(name, text);
    const { x, y } = part;
    const last = this.#lastTap;
    this.#lastTap = part;
    // A tap that follows quickly at the same place may be taken for a stray one.
    if (last && Math.hypot(x - last.x, y - last.y) < 100) await this.page.waitForTimeout(1000);
    // What isn't drawn yet can't be hit.
    await this.#seesFrame();
    await this.page.mouse.click(x, y);
    await this.#seesFrame();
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
    for (const end = Date.now() + LONG_PATIENCE; !(await holds()); await this.page.waitForTimeout(100)) {
      if (Date.now() > end) throw new Error(`waits in vain until ${words}`);
    }
  }

  async #reach(target: Target): Promise<PointData> {
    const place = await this.#aim(target, LONG_PATIENCE);
    if (place) return place;
    const screens = await this.page.evaluate(`import('${AIM}').then((page) => page.openScreens())`);
    throw new Error(`can't reach ${JSON.stringify(target)} on ${screens}`);
  }

  #aim(target: Target, patience: number): Promise<PointData | undefined> {
    return this.page.evaluate(
      `import('${AIM}').then((page) => page.aim(${JSON.stringify(target)}, ${patience}))`,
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
