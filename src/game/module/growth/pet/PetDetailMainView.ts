/*
 * Hosts the pages for raising an owned pet, together with the row of pets, the figure, and the
 * buttons for position, name and equipment. `open` fixes the order of the row before the base
 * class takes over, and `pages`, `things` and `hero` supply the contents for the chosen pet. Each
 * refresh also notes that pet in the model as `currDetailPetTid`.
 */
import { setShown } from '@/common/display/setShown';
import { enter, isOpen } from '@/common/gates';
import type { HeroLook } from '@/common/growth/HeroStage';
import type { Thing } from '@/common/growth/TabHost';
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { PetAwakeView } from './PetAwakeView';
import { PetBloodView } from './PetBloodView';
import { PetGoWarImgStrs } from './PetConst';
import { PetLevelView } from './PetLevelView';
import type { PetModel } from './PetModel';
import { PetSkillsView } from './PetSkillsView';
import type { PetVo } from './PetVo';

/** The pages on which the owned pets are raised. */
export class PetDetailMainView extends skinned(TabHost<PetModel>, 'PetDetailMainViewSkin') {
  protected override readonly opensAtLight = true;
  /** The pets as they stood at the opening, so that none moves away while it is raised. */
  #order: readonly number[] = [];

  /** Opens with a pet, or like every host with a page and a template id. */
  override open(petOrPage?: { tid: number } | number, tid?: number): void {
    // Set before `super.open`, so that the order is there as soon as the base class asks for
    // `things`.
    this.#order = this.model.getOwnedPets().map((pet) => pet.tid);
    if (typeof petOrPage === 'object') super.open(undefined, petOrPage.tid);
    else super.open(petOrPage, tid);
  }

  override refresh(): void {
    super.refresh();
    this.model.currDetailPetTid = this.chosen;
    this.figure.show(this.#pet.row?.model);
    const pos = this.model.positionOf(this.#pet.tid);
    const suits = App.ControllerManager.getControllerModel(ControllerConst.Petequip);
    setShown(this.equipBtn, pos !== undefined);
    this.equipBtn.setGrey(!isOpen(ViewConst.PetEquipUpgradeView));
    // `suitRed` is asked only for a pet that holds a position; without one the mark gets 0.
    this.equipBtn.setRedPoint(Number(pos !== undefined && suits.suitRed(pos)));
  }

  protected override pages(): PageRow[] {
    const { model } = this;
    const pet = this.#pet;
    return [
      { id: ViewConst.PetDetail, view: PetLevelView, caption: '升级', isRed: model.levelStep(pet).ready },
      { id: ViewConst.PetAwake, view: PetAwakeView, caption: '觉醒', isRed: model.canAwake(pet) },
      { id: ViewConst.PetBloodView, view: PetBloodView, caption: '血脉', isRed: model.bloodStep(pet).ready },
      { id: ViewConst.PetTrain, view: PetSkillsView, caption: '技能' },
    ];
  }

  protected override things(): Thing[] {
    const pets = this.model.getOwnedPets();
    // A pet that is no longer owned yields an empty array, which `flatMap` drops.
    const known = this.#order.flatMap((tid) => pets.find((pet) => pet.tid === tid) ?? []);
    // Pets gained since the opening go to the end: with the order 3, 1, 2 and pets 1 to 4 owned,
    // the row is 3, 1, 2, 4. The set can remove the repeats because both lists hold the same
    // objects.
    return [...new Set([...known, ...pets])].map((pet) => ({
      id: pet.tid,
      ...pet.slot,
      glows: this.model.canRaise(pet),
    }));
  }

  protected override hero(): HeroLook {
    const pet = this.#pet;
    // The pictures start at position 1, so 0 gives a pet outside the battle no mark.
    const mark = PetGoWarImgStrs[this.model.positionOf(pet.tid) ?? 0];
    return { name: pet.getName(), mark, note: `${pet.lv}级　战力 ${pet.getTotalPower()}` };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.posBtn, () => App.ViewManager.open(ViewConst.PetPosSet, this.#pet));
    this.tap(this.renameBtn, () => App.ViewManager.open(ViewConst.PetRenameView, this.#pet));
    this.tap(this.equipBtn, () => {
      const { tid } = this.#pet;
      enter(ViewConst.PetEquipUpgradeView, tid, this.model.positionOf(tid));
    });
  }

  /**
   * Resolved at each use, so the tap handlers act on the pet that is chosen at that moment.
   */
  get #pet(): PetVo {
    return this.model.pet(this.chosen ?? 0);
  }
}
