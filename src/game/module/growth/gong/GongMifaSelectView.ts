/*
 * Popup that offers the learned secret arts of one type, the highest level first, and sends the
 * request to use one or take it out. The type and the art in use are handed over in open and kept
 * for the later steps.
 */
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { secretArts } from './arts';
import type { Choice } from './GongChoiceItem';
import { GongSelectView } from './GongSelectView';

const TITLE = 12781;

/** Puts a secret art of one type to use, or takes the one in use out. */
export class GongMifaSelectView extends GongSelectView {
  #type = 0;
  #inUse: number | undefined;

  override open(type: number, inUse?: number): void {
    super.open(type, inUse);
    this.#type = type;
    this.#inUse = inUse;
    this.commDlg.textId = TITLE;
  }

  override updateByModel(model: BaseModel, message?: unknown): void {
    // Cleared before the base class handles the update, or firstSelected could still look for the
    // art just taken out.
    if (message === ProtoType.METHOD_OFFMIFA_RES) this.#inUse = undefined;
    super.updateByModel(model, message);
  }

  protected override choices(): Choice[] {
    const lv = (id: number) => this.model.mfls[id] ?? 0;
    return this.model
      .getMifaByType(this.#type)
      .sort((a, b) => lv(b) - lv(a))
      .map((id) => ({ kind: secretArts, id }));
  }

  protected override firstSelected(choices: readonly Choice[]): Choice | undefined {
    // If the art in use is not among the choices, nothing is selected. With none in use it is the
    // one of the highest level, or undefined for an empty list.
    return this.#inUse ? choices.find(({ id }) => id === Number(this.#inUse)) : choices[0];
  }

  protected override putIn({ id }: Choice): void {
    this.applyFunc(ProtoType.METHOD_SWITCHMIFA_REQ, id);
  }

  protected override takeOut(): void {
    this.applyFunc(ProtoType.METHOD_OFFMIFA_REQ, this.#type);
  }
}
