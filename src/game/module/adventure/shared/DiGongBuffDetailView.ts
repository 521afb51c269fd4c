import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { BuffEntry } from './DiGongBuffSelectItem';

/** What a buff does. */
export class DiGongBuffDetailView extends skinned(BaseView, 'ItemDetailSkin') {
  override open({ vo }: BuffEntry): void {
    super.open();
    this.buffIcon.source = vo?.icon ?? '';
    this.nameLb.textFlow = new Rich(vo?.name ?? '');
    this.descLb.textFlow = new Rich(vo?.test ?? '');
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.closeSelf());
  }
}
