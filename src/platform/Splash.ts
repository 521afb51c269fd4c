import type { Container } from 'pixi.js';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { services } from '@/framework/services';
import type { SplashPicture } from './ChannelSettings';
import { CoverImage } from './CoverImage';

/** A channel's own pictures on the stage until the login screen opens. */
export class Splash {
  readonly #group = new Group();
  #isOver = false;
  #isSeen = false;

  /** `uncover` is called when the first picture is there, or at the end if none has come. */
  constructor(
    private readonly pictures: readonly SplashPicture[],
    private readonly uncover: () => void,
  ) {
    this.#group.percentWidth = 100;
    this.#group.percentHeight = 100;
    this.#group.touchThrough = true;
  }

  show(container: Container): void {
    if (this.#group.parent || this.#isOver) return;
    // Above the backdrop, and below any screen, however late a picture comes.
    container.addChildAt(this.#group, Math.min(1, container.children.length));
    const { resURL = '', version } = services.gameCfg;
    for (const { file, key = '', place } of this.pictures) {
      const path = file ?? (services.gameCfg[key] && `special/${services.gameCfg[key]}`);
      if (!path) continue;
      const picture = place
        ? Object.assign(new Image(), { horizontalCenter: 0, ...place })
        : new CoverImage();
      picture.once('load', () => this.#reveal());
      picture.source = `${resURL}resource/${path}?v=${version}`;
      this.#group.addChild(picture);
    }
  }

  /** Takes the pictures away for good. */
  end(): void {
    this.#isOver = true;
    this.#reveal();
    this.#group.removeFromParent();
    this.#group.removeChildren();
  }

  #reveal(): void {
    if (this.#isSeen) return;
    this.#isSeen = true;
    this.uncover();
  }
}

/** The background of the login screen, on channels whose page has no picture of its own. */
export const loginPicture: readonly SplashPicture[] = [{ file: 'start/login/dl_bg_dld.jpg' }];
