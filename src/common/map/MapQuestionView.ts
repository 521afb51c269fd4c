import { BaseView } from '@/framework/view/BaseView';
import type { MapQuestion } from './askOnMap';

/** Base of the questions on maps: closing without `agree`, in whatever way, declines. */
export class MapQuestionView extends BaseView {
  #agrees = false;

  override open(question: MapQuestion = {}, ...rest: unknown[]): void {
    super.open(question, ...rest);
    this.#agrees = false;
    this.own(() => (this.#agrees ? question.submitCB?.() : question.cancelCB?.()));
  }

  protected agree(): void {
    this.#agrees = true;
    this.closeSelf();
  }
}
