import { Scroller } from '@/engine/ui/Scroller';
import { ScrollArrows } from './ScrollArrows';

/** For skins: a scroller that shows with arrows where more lies. Its rows may scroll too. */
export class ArrowScroller extends Scroller {
  readonly #arrows = new ScrollArrows(this);

  constructor() {
    super();
    this.#arrows.isNest = true;
    this.#arrows.setOffset(-20);
    this.#arrows.isShown = true;
  }

  /** How far in from the edges the arrows stand; below 0 they stand outside. */
  get arrowInset(): number {
    return this.#arrows.look.offset.vertical;
  }
  set arrowInset(value: number) {
    this.#arrows.setOffset(value);
  }

  get arrowSource(): string {
    return this.#arrows.source;
  }
  set arrowSource(picture: string) {
    this.#arrows.source = picture;
  }

  /** Called whenever the content rests at its end or is new there: the place to ask for the next page. */
  get endCallBack(): (() => void) | undefined {
    return this.#arrows.endCallBack;
  }
  set endCallBack(callBack: (() => void) | undefined) {
    this.#arrows.endCallBack = callBack;
  }

  override destroy(options?: Parameters<Scroller['destroy']>[0]): void {
    this.#arrows.destroy();
    super.destroy(options);
  }
}
