import type { BaseModel } from '@/framework/module/BaseModel';
import type { Answer } from '@/framework/module/rows';
import { BaseView } from '@/framework/view/BaseView';

/** A page of a `TabHost` that shows one of the player's things, and is told when that is another. */
export class GrowthPage<Model extends BaseModel = BaseModel> extends BaseView<Model> {
  /** The id of the thing shown. */
  chosen = 0;

  override open(id = 0): void {
    super.open(id);
    this.chosen = id;
    this.thingChanged();
  }

  setData(id: number): void {
    this.chosen = id;
    this.thingChanged();
    this.refresh();
  }

  /** Nothing either once the page shows something else than that for which it has asked. */
  override async answerTo<Body extends object>(
    request: Promise<Answer<Body>> | null,
  ): Promise<Body | undefined> {
    const { shown } = this;
    const body = await super.answerTo(request);
    return shown === this.shown ? body : undefined;
  }

  /** The place to forget what belonged to the thing before, such as ticks. It also runs at the opening. */
  protected thingChanged(): void {}

  /** Names what the page shows. One that turns to parts of its thing names the part too. */
  protected get shown(): string {
    return String(this.chosen);
  }
}
