import type { IncomingMessage, ServerResponse } from 'node:http';

/** What comes in place of a file. */
type Fault = (response: ServerResponse, content: () => Promise<string>, lacks: string) => unknown;

export interface Spoil {
  /** The file below `resource/`, or how the paths of several begin, as in `assets/`. */
  path: string;
  as: string;
  /** How many requests it hits; 0 ends it. */
  times: number;
  /** The part that an `older` theme hasn't got, as in `HomeHeadSkin.slot3`. */
  lacks: string;
  /** Hits only players whose page has this in its address. */
  page: string;
}

/** Whatever comes wrong comes to stay: a browser may keep it for a year. */
const KEPT = { 'Cache-Control': 'public, max-age=31536000' };

const faults: Record<string, Fault> = {
  /** The page of somebody in between, such as the login of a café. */
  page: (response) =>
    response
      .writeHead(200, { ...KEPT, 'Content-Type': 'text/html' })
      .end('<!doctype html><title>Welcome</title>'),
  empty: (response) => response.writeHead(200, { ...KEPT, 'Content-Type': 'application/json' }).end('{}'),
  down: (response) => response.writeHead(503).end(),
  silent: () => {},
  older: async (response, content, lacks) =>
    response
      .writeHead(200, { ...KEPT, 'Content-Type': 'application/json' })
      .end(withoutPart(await content(), lacks)),
};

export const FAULTS = Object.keys(faults);

/** The files that arrive spoilt the next times, as networks and half a publication make them. */
export class Spoils {
  #waiting: Spoil[] = [];

  /** False when nobody knows such a fault. */
  add(spoil: Spoil): boolean {
    if (!Object.hasOwn(faults, spoil.as)) return false;
    this.#waiting = this.#waiting.filter(({ path, page }) => path !== spoil.path || page !== spoil.page);
    if (spoil.times > 0) this.#waiting.push(spoil);
    return true;
  }

  /** Answers in place of a file that is to be spoilt. */
  answer(
    path: string,
    request: IncomingMessage,
    response: ServerResponse,
    content: () => Promise<string>,
  ): boolean {
    const { referer = '' } = request.headers;
    const spoil = this.#waiting.find((each) => path.startsWith(each.path) && referer.includes(each.page));
    if (!spoil) return false;
    if (--spoil.times <= 0) this.#waiting = this.#waiting.filter((waiting) => waiting !== spoil);
    void faults[spoil.as]!(response, content, spoil.lacks);
    return true;
  }
}

interface Element {
  id?: string;
  children?: Element[];
}

function withoutPart(theme: string, lacks: string): string {
  const { skins } = JSON.parse(theme) as { skins: Record<string, Element> };
  const [skin = '', part] = lacks.split('.');
  const cut = (element: Element | undefined): void => {
    if (element?.children) element.children = element.children.filter(({ id }) => id !== part);
    element?.children?.forEach(cut);
  };
  cut(skins[skin]);
  return JSON.stringify({ skins });
}
