import type { Browser, Page } from 'playwright-core';

/** Drawing without a graphics card takes its time, more so on a busy machine. */
const PATIENCE = 40_000;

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
    await player.page.goto(address);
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
    if (last && Math.hypot(x - last.x, y - last.y) < 100) await this.page.waitForTimeout(500);
    // What isn't drawn yet can't be hit.
    await this.#seesFrame();
    await this.page.mouse.click(x, y);
    await this.#seesFrame();
  }

  #seesFrame(): Promise<unknown> {
    return this.page.evaluate(
      () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))),
    );
  }
}
