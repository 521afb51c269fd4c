import type { Browser, Page } from 'playwright-core';
import type { SourcePlaces } from './SourcePlaces';
import type { LookFault, TourScreen, Traces } from './TourPage';

/** The page is large, and the machine may be busy. */
const START_SECONDS = 300;
const STEP_SECONDS = 120;

export interface Visit {
  module: string;
  id: string;
  milliseconds: number;
  /** What went wrong, a line each; none when the screen passed. */
  problems: string[];
  /** What could look better; it fails no screen. */
  remarks?: string[];
  /** With longer texts or later pictures. */
  lookFaults?: LookFault[];
  traces?: Traces | undefined;
}

/** Walks one browser page through screens, one after another, and writes down what goes wrong. */
export class Visitor {
  readonly #browser: Browser;
  readonly #address: string;
  readonly #places: SourcePlaces;
  #page: Page | undefined;
  #problems: string[] = [];
  #remarks: string[] = [];
  #doing = 'starting';
  #picture: string | undefined;

  constructor(
    browser: Browser,
    address: string,
    places: SourcePlaces,
    readonly size: { width: number; height: number },
  ) {
    this.#browser = browser;
    this.#address = address;
    this.#places = places;
  }

  /** The screens and requests of the page; rejects when it doesn't come that far. */
  async offer(): Promise<{ screens: TourScreen[]; requests: string[] }> {
    try {
      const page = await this.#ready();
      return await page.evaluate(() => {
        const { screens, requests = [] } = window.__tour!;
        return { screens, requests };
      });
    } catch (error) {
      throw new Error([`${this.#address} offers no tour.`, ...this.#problems].join('\n'), { cause: error });
    }
  }

  /** Opens the screen, takes its picture when a path for it is given, taps all there is and closes it. */
  async visit(screen: TourScreen, picture?: string): Promise<Visit> {
    const { module, id, fault } = screen;
    if (fault) return { module, id, milliseconds: 0, problems: [fault] };
    let start = performance.now();
    let traces: Traces | undefined;
    let lookFaults: LookFault[] = [];
    this.#problems = [];
    this.#doing = 'starting';
    this.#picture = picture;
    try {
      const page = await this.#ready();
      // What a page says while it starts, such as of music that has yet to come, is not the screen's.
      this.#problems = [];
      start = performance.now();
      await this.#step('opening', () => page.evaluate((target) => window.__tour!.open(target), screen));
      if (picture) {
        await page.evaluate(() => window.__tour!.paint?.());
        await page.screenshot({ path: picture });
      }
      this.#remarks.push(...(await page.evaluate(() => window.__tour!.remarks?.() ?? [])));
      const tapNext = () => page.evaluate(() => window.__tour!.tapNext());
      // A visit may take long, but no single tap does.
      for (let isLeft = true; isLeft; ) isLeft = await this.#step('tapping', tapNext);
      traces = await page.evaluate(() => window.__tour!.traces?.());
      lookFaults = await page.evaluate(() => window.__tour!.lookFaults?.() ?? []);
      await this.#step('closing', () => page.evaluate(() => window.__tour!.close()));
    } catch (error) {
      this.#note(error instanceof Error ? error.message.replace(/^page\.\w+: /, '') : String(error));
    }
    await this.#askPage();
    const milliseconds = Math.round(performance.now() - start);
    const problems = [...new Set(this.#problems)];
    // What a broken screen left behind must not be held against the next one.
    if (problems.length) await this.leave();
    return { module, id, milliseconds, problems, remarks: this.#remarks.splice(0), lookFaults, traces };
  }

  /** Closes the page; the next visit opens a new one. */
  async leave(): Promise<void> {
    const page = this.#page;
    this.#page = undefined;
    await page?.close();
  }

  async #ready(): Promise<Page> {
    if (this.#page) return this.#page;
    const page = await this.#browser.newPage({ viewport: this.size });
    page.on('pageerror', (error) => this.#note(error.stack ?? error.message));
    // The questions in which the sandbox's channels show their pages.
    page.on('dialog', (dialog) => void dialog.accept());
    page.on('response', (response) => {
      const lacks = response.headers()['x-picture-lacks'];
      const name = new URL(response.url()).pathname.split('/').at(-1);
      if (lacks) this.#remarks.push(`${name} is a guess, it has no ${lacks}`);
    });
    page.on('console', (message) => {
      if (!['error', 'warning'].includes(message.type())) return;
      // The browser's own remarks on how it draws say nothing about the screen.
      if (message.text().startsWith('[.WebGL')) return;
      const isRequest = message.text().startsWith('Failed to load resource');
      this.#note(isRequest ? `${message.text()} ${message.location().url}` : message.text());
    });
    this.#page = page;
    await page.exposeFunction('keepPicture', async (name: string) => {
      if (this.#picture) await page.screenshot({ path: this.#picture.replace(/png$/, `${name}.png`) });
    });
    page.setDefaultTimeout(START_SECONDS * 1000);
    await page.goto(this.#address);
    await page.waitForFunction(() => window.__tour);
    return page;
  }

  /** Takes in what the page has noted, each with what it was doing. */
  async #askPage(): Promise<void> {
    try {
      await this.#step('', async () => {
        this.#note(...((await this.#page?.evaluate(() => window.__tour?.problems())) ?? []));
      });
    } catch {
      // A page that doesn't answer has been written down already.
    }
  }

  async #step<Result>(name: string, run: () => Promise<Result>): Promise<Result> {
    this.#doing = name;
    let timer: NodeJS.Timeout | undefined;
    const late = new Promise<never>((_, reject) => {
      const stop = () => reject(new Error(`not done after ${STEP_SECONDS} s`));
      timer = setTimeout(stop, STEP_SECONDS * 1000);
    });
    return Promise.race([run(), late]).finally(() => clearTimeout(timer));
  }

  #note(...problems: string[]): void {
    const doing = this.#doing;
    for (const problem of problems) {
      const line = this.#places.shorten(problem);
      this.#problems.push(doing ? `${doing}: ${line}` : line);
    }
  }
}
