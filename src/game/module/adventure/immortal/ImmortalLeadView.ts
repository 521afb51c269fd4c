/*
 * Lists the candidates from the model, keeps one of them selected, and sends an invitation to him
 * or to a typed name. The selection is remembered by name, because a new list may put the same
 * person at another index.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LoadLead } from './ImmortalConst';
import type { LeadEntry } from './ImmortalLeadItem';
import type { ImmortalModel } from './ImmortalModel';

const NAME_PROMPT = 915;

/** The player invites a guide: one of those that the server lists, or anybody by name. */
export class ImmortalLeadView extends skinned(BaseView<ImmortalModel>, 'ImmortalLeadSkin') {
  #leadName: string | undefined;

  override open(): void {
    this.setResGp('release_lead');
    super.open();
    this.eachConnection(() => void this.applyFunc(ProtoType.IMMORTAL_LOADAPPLY_REQ, LoadLead.load));
  }

  /** Whom the player has selected stays so for as long as he is listed. */
  override refresh(): void {
    const selected = this.model.fvs.findIndex(({ n }) => n === this.#leadName);
    // `findIndex` gives -1 when the name is no longer listed or none was chosen yet, and
    // `Math.max` turns that into 0, the first candidate.
    this.#selectItem(Math.max(0, selected));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const most = AvatarConfig.getInitNumber('nameMax');
    this.nameInput.maxChars = most;
    this.nameInput.prompt = tr(NAME_PROMPT, most);
    this.tap(this.refreshBtn, () => void this.applyFunc(ProtoType.IMMORTAL_LOADAPPLY_REQ, LoadLead.opt));
    this.tap(this.okBtn, () => {
      // A typed name goes before the selected one; an empty field falls back to the selection.
      void this.applyFunc(ProtoType.IMMORTAL_SENDINV_REQ, this.nameInput.text || this.#leadName);
    });
  }

  #selectItem(selected: number): void {
    const { fvs } = this.model;
    // Undefined when the list is empty, so no earlier name lingers.
    this.#leadName = fvs[selected]?.n;
    // The entries are made anew because `select` is fixed in each of them; this moves the mark
    // from the old cell to the new one.
    this.list.items.replaceAll(
      fvs.map(
        (vo, index): LeadEntry => ({ vo, select: index === selected, choose: () => this.#selectItem(index) }),
      ),
    );
  }
}
