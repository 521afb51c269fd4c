/*
 * Lets the player arrange pets in the battle positions and sends the result as one string. A tap
 * changes only `#slots` and `#idle`; the model keeps the old positions until the server answers. A
 * load or a position reply then fills both again from the model. `#text` is the form that is sent,
 * and its difference from `#saved` tells whether there is anything to send.
 */
import { Slots } from '@/common/picker/Slots';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { PET_POSITIONS } from './PetConst';
import type { PetItemIdleData } from './PetItemIdle';
import type { PetModel } from './PetModel';
import type { PetPosData } from './PetPos';
import type { PetVo } from './PetVo';
import { positionPairs } from './petLooks';

const ALL_TAKEN = 1656;
const CHANGED = 1679;

/** The three battle positions. They are arranged here first, and sent together. */
export class PetEquipView extends skinned(BaseView<PetModel>, 'PetEquipViewSkin') {
  #slots = new Slots(PET_POSITIONS.length);
  /** The positions as the server has them. */
  #saved = '';
  /** The pets below the slots, in their order. */
  #idle: number[] = [];

  override open(): void {
    super.open();
    this.fullDlg.addHomeBottomIds(ViewConst.PetEquip);
    this.#takePositions();
  }

  override updateByModel(_model: BaseModel, change?: unknown): void {
    this.refreshSoon();
    // What the player has arranged so far outlasts all other news.
    if (change !== ProtoType.PET_LOAD_RES && change !== ProtoType.PET_POS_RES) return;
    if (change === ProtoType.PET_POS_RES) toast(CHANGED);
    this.#takePositions();
    // Applies after a reload as well as after a change of positions; with neither view open, this
    // one stays.
    if ([ViewConst.PetEquipUpgradeView, ViewConst.PetDetail].some((id) => App.ViewManager.getOpenView(id)))
      this.fallView();
  }

  override refresh(): void {
    const { model } = this;
    const pets = this.#slots.ids.map((tid) => model.getPetVo(tid));
    // An empty slot has no `vo`, so its close callback does nothing.
    this.posList.items = pets.map(
      (vo, index): PetPosData => ({ pos: index + 1, vo, closeCB: () => vo && this.#toggle(vo) }),
    );
    [this.figure1, this.figure2, this.figure3].forEach((figure, index) => {
      figure.show(pets[index]?.row?.model);
    });
    const idle = this.#idle.map((tid) => model.pet(tid));
    this.idleList.items = idle.map(
      (petVo): PetItemIdleData => ({ petVo, clickBtnCB: () => this.#toggle(petVo) }),
    );
    App.MCUtils.setLight(this.changeBtn, model.getHasPetCanPos());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.changeBtn, () => {
      // Moving a pet away and back to its slot gives the saved text again, and nothing is sent.
      if (this.#text !== this.#saved) void this.applyFunc(ProtoType.PET_POS_REQ, this.#text);
    });
  }

  get #text(): string {
    return positionPairs(this.#slots.ids)
      .map((pair) => `${pair};`)
      .join('');
  }

  #takePositions(): void {
    // Slot 0 stands for position 1, and a position without a pet passes undefined to keep its
    // place.
    this.#slots = new Slots(
      PET_POSITIONS.length,
      PET_POSITIONS.map((pos) => this.model.getPetByPos(pos)?.tid),
    );
    // Must follow the new slots, because `#text` is built from them.
    this.#saved = this.#text;
    this.#idle = this.model.getIdlePets().map(({ tid }) => tid);
  }

  #toggle({ tid }: PetVo): void {
    const { model } = this;
    // False means that no slot was free, so the idle list has to stay as it is too.
    if (!this.#slots.toggle(tid)) {
      toast(ALL_TAKEN);
      return;
    }
    // Asked after the toggle: a pet now in a slot leaves the idle list, while one taken out
    // returns to it and is sorted in by the model's order.
    this.#idle = this.#slots.has(tid)
      ? this.#idle.filter((idle) => idle !== tid)
      : [...this.#idle, tid].sort((one, other) => model.actPetListSort(model.pet(one), model.pet(other)));
    this.refresh();
  }
}
