/*
 * Shows one cell for each of four disciple types, with whoever assists for that type at the
 * moment. `refresh` builds the cells anew from the model, so the view keeps no state of its own.
 */
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { DiscipleType } from '../ClanConst';
import type { ClanModel } from '../ClanModel';
import type { AssistantSlot } from './DiscipleAssistantItem';

/**
 * This order is the order of the cells, and a type missing here gets none.
 */
const SLOTS = [DiscipleType.force, DiscipleType.charm, DiscipleType.trick, DiscipleType.balance];
const HELP = [12646, 12645] as const;

/** The disciples who are summoned into the player's battles, one of each type. */
export class DiscipleAssistantView extends skinned(BaseView<ClanModel>, 'DiscipleAssistantViewSkin') {
  override refresh(): void {
    setList(
      this.list,
      SLOTS.map((type): AssistantSlot => ({ type, assistant: this.model.clan.getAssistant(type) })),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(...HELP));
  }
}
