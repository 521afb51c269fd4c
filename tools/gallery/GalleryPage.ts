import type { Container } from 'pixi.js';

/** One page of the gallery: a subject and what to show of it. */
export interface GalleryPage {
  module: string;
  name: string;
  /** Makes the page new at every visit. */
  make(): Container | Promise<Container>;
}
