import { goWithScreen } from '@/common/popup/goWithScreen';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { BuffEntry } from './DiGongBuffSelectItem';

/** What a buff does. It goes with the buffs, as when the server chooses for who takes too long. */
export class DiGongBuffDetailView extends skinned(BaseView, 'ItemDetailSkin') {
  override open({ vo }: BuffEntry): void {
    super.open();
    this.buffIcon.source = vo?.icon ?? '';
    this.nameLb.textFlow = new Rich(vo?.name ?? '');
    this.descLb.textFlow = new Rich(vo?.test ?? '');
    void goWithScreen(this);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.closeSelf());
  }
}
