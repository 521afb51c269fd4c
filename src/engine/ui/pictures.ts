import type { Texture } from 'pixi.js';

/** Where components get pictures by resource name; the resource loader fills it in, tests put their own. */
export const pictures: {
  /** The picture if it is in memory. */
  get(name: string): Texture | undefined;
  /** Brings the picture; undefined when it can't be had, which the loader has logged. */
  load(name: string): Promise<Texture | undefined>;
  /** Whether the picture is being loaded. */
  isComing(name: string): boolean;
  /** Calls back once a picture that couldn't be had is there, until the function that it returns is called. */
  want(name: string, come: () => void): () => void;
  /** Keeps a picture in memory until the function that it returns is called. */
  hold(picture: Texture): () => void;
} = {
  get: () => undefined,
  load: () => Promise.resolve(undefined),
  isComing: () => false,
  want: () => () => {},
  hold: () => () => {},
};
