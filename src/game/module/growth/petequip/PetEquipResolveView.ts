/*
 * Lists the bag's pieces, lets the player tick some, adds up the items they would yield and sends
 * their uuids to be given up. Ticks are kept as uuids, apart from the pieces themselves. Both ways
 * of ticking end in refresh, which rebuilds the icons, the gains and the button from them.
 */
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Numeric, sumListItem, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { PetEquipConfig } from './PetEquipConfig';
import type { PieceIcon } from './PetEquipIconView';
import type { PetEquipModel, Piece } from './PetEquipModel';

/** Gives up the pieces that the player ticks, for items. */
export class PetEquipResolveView extends skinned(BaseView<PetEquipModel>, 'PetEquipResolveSkin') {
  readonly #ticks = new Set<Numeric>();

  override open(suit?: number): void {
    super.open(suit);
    this.#ticks.clear();
  }

  override refresh(): void {
    const pieces = this.model.getUnWearList();
    this.itemGrp.items = pieces.map(
      ({ tid, uuid }): PieceIcon => ({
        i: tid,
        showName: true,
        isGou: this.#ticks.has(uuid),
        callBack: () => this.#toggle(uuid),
      }),
    );
    const gains = sumListItem(
      this.#ticked.flatMap(({ tid }) => toPairList(PetEquipConfig.getEquip(tid)?.resolve)),
    );
    this.gainRow.show(strToCommIconRenderData(gains));
    this.hintLb.visible = !gains.length;
    this.doBtn.setUsable(this.#ticked.length > 0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.spareBtn, () => this.#tickSpares());
    this.tap(this.doBtn, () =>
      this.applyFunc(
        ProtoType.PETEQUIP_REMOVE_REQ,
        this.#ticked.map(({ uuid }) => uuid),
      ),
    );
  }

  /**
   * Reads the ticks through the current bag, so the uuid of a piece that is gone or now worn adds
   * no gains and is not sent, though it stays in the set until the view opens again.
   */
  get #ticked(): Piece[] {
    return this.model.getUnWearList().filter(({ uuid }) => this.#ticks.has(uuid));
  }

  #toggle(uuid: Numeric): void {
    // delete answers false when the uuid was not ticked, and then it is added.
    if (!this.#ticks.delete(uuid)) this.#ticks.add(uuid);
    this.refresh();
  }

  #tickSpares(): void {
    // Adds to what is already ticked. Red pieces are left for the player to tick by hand, as
    // getSpares skips them.
    const spares = this.model.getSpares();
    for (const { uuid } of spares) this.#ticks.add(uuid);
    if (!spares.length) services.toast('没有多余的装备');
    this.refresh();
  }
}
