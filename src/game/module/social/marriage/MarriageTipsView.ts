/*
 * Sends the typed name as a search and closes once the model's fo holds somebody. Because refresh
 * takes any value there as a result, open has to clear it first.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { MarriageModel } from './MarriageModel';

const PROMPT = 10901;
const NO_NAME = 11008;

/** Looks for a partner by name. */
export class MarriageTipsView extends skinned(BaseView<MarriageModel>, 'MarriageTipsSkin') {
  override open(): void {
    super.open();
    // Whom an earlier search found would end this one before it began.
    this.model.fo = undefined;
  }

  override refresh(): void {
    // A search that finds nobody leaves fo undefined, so the popup stays for another name.
    if (this.model.fo) this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.nameInput.prompt = tr(PROMPT);
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.okBtn, () => {
      const name = this.nameInput.text;
      if (name) void this.applyFunc(ProtoType.MARRIAGE_QUERY_REQ, name);
      else toast(NO_NAME);
    });
  }
}
