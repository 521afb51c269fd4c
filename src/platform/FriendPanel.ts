import { CanvasSource, Texture } from 'pixi.js';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Image } from '@/engine/ui/Image';
import { services } from '@/framework/services';
import { page } from './page';

/** The part of a mini-game host that may see the player's friends. The game shows its canvas and never reads it. */
export interface OpenDataContext {
  canvas: HTMLCanvasElement;
  postMessage(message: object): void;
}

/** The player's friends, drawn by the host over the places that a screen leaves free for them. */
export class FriendPanel {
  #context: OpenDataContext | undefined;
  #image: Image | undefined;
  #stopDrawing: (() => void) | undefined;

  /** Shows friends at these places, which are counted from this far below the top of the stage. */
  open(places: unknown, top: number): void {
    page.shareData = places;
    this.#context ??= page.WxgameOpenDataContext?.();
    if (!this.#context) return;
    // The invite screen asks with a delay, and may be gone by now.
    if (!this.#image || services.isInviting()) this.#show(this.#context.canvas);
    this.#image!.y = top;
    this.post({ from_type: 'friendsPost', friendsPost: places });
    this.post({ from_type: 'getFriendList' });
  }

  close(): void {
    this.#stopDrawing?.();
    this.#image?.removeFromParent();
  }

  post(message: object): void {
    this.#context?.postMessage(message);
  }

  #show(canvas: HTMLCanvasElement): void {
    if (!this.#image) {
      Object.assign(canvas, { width: stage.width, height: stage.height });
      const source = new CanvasSource({ resource: canvas });
      this.#image = Object.assign(new Image(new Texture({ source })), { eventMode: 'none' });
      this.#image.setSize(stage.width, stage.height);
    }
    const { source } = this.#image.picture;
    this.#stopDrawing?.();
    this.#stopDrawing = clock.onFrame('before', () => source.update());
    stage.addChild(this.#image);
  }
}
