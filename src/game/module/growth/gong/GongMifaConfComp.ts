/*
 * Shows the secret art in use for one type, or that its slot is locked or vacant, and opens the
 * popup to choose one.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';
import { describe, gongModel, secretArts } from './arts';
import { MethodConfig } from './MethodConfig';
import { slotLock, VACANT } from './slotLock';

const NONE_TO_PUT = 12779;
const NONE_TO_CHANGE = 12780;

/** The slot of one type of secret art. A tap chooses what it holds. */
export class GongMifaConfComp extends skinned(BasePart, 'GongMifaConfCompSkin', {
  type: 0,
  bgStr: '',
  wordStr: '',
}) {
  update(): void {
    const id = gongModel().smfs[this.type];
    const art = id ? describe({ kind: secretArts, id }) : undefined;
    const lock = slotLock(MethodConfig.mfLock[this.type]);
    // An art in use takes precedence over the lock; the lock's picture and text appear only when
    // smfs holds nothing for this type.
    this.iconImg.source = art?.icon ?? (lock ? 'com_img_wjsdl_png' : 'com_img_kekq_png');
    say(this.nameLb, art?.name);
    say(this.descLb, art?.effect);
    say(this.emptyLb, art ? undefined : (lock ?? VACANT));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => this.#choose());
  }

  #choose(): void {
    // Undefined when the type has no art in use. It picks the wording when there is nothing to
    // choose from, and otherwise tells GongMifaSelectView which art to select first.
    const inUse = gongModel().smfs[this.type];
    const lock = slotLock(MethodConfig.mfLock[this.type]);
    if (lock) services.toast(lock);
    else if (!gongModel().getMifaByType(this.type).length) toast(inUse ? NONE_TO_CHANGE : NONE_TO_PUT);
    else App.ViewManager.open(ViewConst.GongMifaSelectView, this.type, inUse);
  }
}
