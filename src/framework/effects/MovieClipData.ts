import { clipData } from '@/engine/motion/MovieClip';

/** The data of a clip, kept in memory for whoever shows it now and then: `clip.source = data.factoryName`. */
export class MovieClipData {
  #entry: ReturnType<typeof clipData.take> | undefined;

  constructor(
    /** The name of the clip. */
    readonly factoryName: string,
    /** The animation it was made for: `clip.play(data.aniName)`. */
    readonly aniName = '',
  ) {
    this.#entry = clipData.take(factoryName);
  }

  /** Gives the data back; once is enough. */
  release(): void {
    if (this.#entry) clipData.release(this.#entry);
    this.#entry = undefined;
  }
}

/** Makes data of one loaded clip. */
export interface MovieClipFactory {
  readonly factoryName: string;
  generateMovieClipData(aniName?: string): MovieClipData;
}
