/*
 * Has no data or requests, and only names its resource group once its children are created.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** Says that no encounter waits. */
export class EncounterEmptyView extends skinned(BaseView, 'EncounterEmptySkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_encounterEmpty');
  }
}
