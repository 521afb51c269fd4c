import { readdirSync } from 'node:fs';
import { ROOT } from '../command';
import type { LookFault } from './TourPage';

const FOLDER = 'resource/skins';

/** Knows in which file a fault of the look is to be mended. */
export class SkinPlaces {
  readonly #files = new Map(
    readdirSync(`${ROOT}/${FOLDER}`, { recursive: true, encoding: 'utf8' }).map((file) => [
      file.replace(/^.*\/|\.xml$/g, ''),
      `${FOLDER}/${file}`,
    ]),
  );

  /** The way to the part from the first skin that is no shared one. */
  place({ parts }: LookFault): string {
    const own = parts.findIndex(({ skin }) => !this.#files.get(skin)?.startsWith(`${FOLDER}/common/`));
    const way = parts.slice(0, own + 1 || 1);
    const names = way.map(({ name }) => name).reverse();
    return `${this.#files.get(way.at(-1)?.skin ?? '') ?? 'no skin'} ${names.join('/')}`;
  }
}
