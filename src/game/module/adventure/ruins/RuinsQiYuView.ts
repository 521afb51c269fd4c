/*
 * Shows the encounter that the model names, with a button for each of its options, and closes once
 * the server has accepted a choice.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { RuinsConfig, type RuinsEventRow } from './RuinsConfig';
import { RuinsGameView } from './RuinsGameView';

/** A chance encounter, with one choice to make. */
export class RuinsQiYuView extends skinned(RuinsGameView, 'RuinsQiYuSkin') {
  override open(row: RuinsEventRow): void {
    super.open(row);
    const encounter = RuinsConfig.adventure.get(this.model.adventureID);
    this.iconImg.source = row.icon;
    this.questionLb.textFlow = new Rich(encounter?.question ?? '');
    this.options.show(
      RuinsConfig.readOptions(encounter?.option, ';').map(({ id, label }) => ({
        label,
        choose: () => this.#choose(id),
      })),
    );
  }

  async #choose(option: number): Promise<void> {
    // A refused or lost move gives no reply, so the popup stays open and the player can choose
    // again.
    if (await this.play(() => this.applyFunc(ProtoType.RUINS_ADVENTURE_REQ, option))) this.closeSelf();
  }
}
