/*
 * Shows the suit of one battle position and sends the requests that raise its level or put on
 * better pieces. A refresh draws the positions, the slots and the level from the model, and the
 * level step also notes the lv and exp it has drawn. When a level reply arrives, that note is
 * compared with the model to tell the gain, before the update goes on to the base class. Choosing
 * another position swaps suit and pet together and refreshes.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { gainPop } from '@/common/growth/effects';
import { step } from '@/common/growth/step';
import { helps } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { type Reward, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { inPassing } from '@/framework/module/Phase';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';
import { PET_POSITIONS } from '@/game/module/growth/pet/PetConst';
import type { PetModel } from '@/game/module/growth/pet/PetModel';
import type { PetPosData } from '@/game/module/growth/pet/PetPos';
import { experienceGained, playFire, playStateUp } from '@/game/module/growth/shared/experience';
import { PetEquipConfig } from './PetEquipConfig';
import { type PetEquipModel, SLOTS } from './PetEquipModel';
import { AT_TOP, attrCells, FULL, POWER } from './pieceLooks';

const TITLE = 10828;
const LEVEL = 10829;
const GAINED = 10830;
const UPGRADE = 10831;
const ONE_KEY = 10832;
const SHORT = 10861;
const WEARS_NOTHING = 10863;
const NO_PET = 11570;
const LOCKED = 1213;
const STAR_MARK = 'yuanBtnEff';

/** One suit at a time: the pet that wears it, its eight slots and its level. */
export class PetEquipUpgrageView extends skinned(BaseView<PetEquipModel>, 'PetEquipUpgradeSkin') {
  /**
   * The order is the rule: the icon at index 0 is slot 1, and both #showSlots and #wear convert
   * between the two by one.
   */
  readonly #icons = [
    this.equip1,
    this.equip2,
    this.equip3,
    this.equip4,
    this.equip5,
    this.equip6,
    this.equip7,
    this.equip8,
  ];
  #petTid: number | undefined;
  #suit = 1;
  /** What is shown of the suit; a reply may have brought more. */
  #shown = { lv: 0, exp: 0 };

  override open(petTid?: number, suit = 1): void {
    super.open(petTid, suit);
    this.#petTid = petTid;
    this.#suit = suit;
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.contribute]);
    App.MCUtils.setLight(this.upBtn, true);
  }

  override updateByModel(model: BaseModel, message?: unknown): void {
    // Must come before super.updateByModel: the gain is measured against #shown, and a refresh
    // overwrites that through #showLevel, after which the difference would be nothing.
    if (message === ProtoType.PETEQUIP_UPLEVEL_RES || message === ProtoType.PETEQUIP_ONEUPLEVEL_RES)
      this.#tellGain();
    super.updateByModel(model);
  }

  override refresh(): void {
    // Opened without a pet, it shows the first that comes to the position.
    this.#petTid ??= this.#pets.getPetByPos(this.#suit)?.tid;
    this.figure.show(PetConfig.getBaseData(this.#petTid)?.model);
    this.powLb.textFlow = trRich(POWER, this.model.suitPower(this.#suit));
    this.#showPositions();
    this.#showSlots();
    this.#showLevel();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.upBtn, () => this.#wear());
    this.tap(this.bagBtn, () => App.ViewManager.open(ViewConst.PetEquipBagView, this.#suit));
    this.tap(this.masterBtn, () => App.ViewManager.open(ViewConst.PetEquipMasterUpView, this.#suit));
    this.tap(this.starBtn, () => App.ViewManager.open(ViewConst.PetEquipStarMainView, this.#suit));
  }

  get #pets(): PetModel {
    return App.ControllerManager.getControllerModel(ControllerConst.Pet);
  }

  #showPositions(): void {
    const pets = this.#pets;
    // Position 1 is treated as unlocked and may be marked even without a pet. The later positions
    // are marked only while a pet stands in them, and carry a lock name until they are unlocked.
    this.posList.items = PET_POSITIONS.map((pos): PetPosData => {
      const vo = pets.getPetByPos(pos);
      return {
        pos,
        vo,
        select: pos === this.#suit && (pos > 1 || vo !== undefined),
        lockName: pos === 1 || pets.isUnLock(pos) ? undefined : pets.getLockName(pos),
        isQuiet: true,
        onClick: () => this.#choose(pos),
      };
    });
  }

  #showSlots(): void {
    const { model } = this;
    const suit = this.#suit;
    this.#icons.forEach((icon, index) => {
      const pos = index + 1;
      const worn = model.worn(suit, pos);
      if (!worn) {
        // An empty slot gets a picture of its own, for slot 3 lczb_jy_03_png, and no callBack, so
        // there is no detail to open. The single 0 in the name suits slots 1 to 8.
        icon.data = { silhouette: `lczb_jy_0${pos}_png` };
        return;
      }
      const { tid, star, brLv } = worn;
      const pw = model.getUpEquipPower(worn);
      const callBack = () =>
        App.ViewManager.open(ViewConst.PetEquipDetail, { tid, brLv, star, pw }, false, suit, true, pos);
      icon.data = { i: tid, lv: brLv, star, pw, isRed: model.slotRed(suit, pos), callBack };
    });
    // The refusal is a function, so it asks the model for worn pieces when it is called and not
    // now. It holds the suit of this refresh, and choosing another suit refreshes and sets it
    // anew.
    this.starBtn.setRefusal(() => (this.model.wearList(suit).length ? undefined : WEARS_NOTHING));
    this.upBtn.visible = model.hasEquip(suit);
    // The mark on the star button stands for all eight slots, so it goes away only when none of
    // them can gain a star or a break level.
    if (SLOTS.some((pos) => model.slotRed(suit, pos)))
      this.clip(this.starMarkGp, STAR_MARK, { x: -15, y: -22 });
    else App.MCUtils.removeEffect(this.starMarkGp, STAR_MARK);
  }

  #showLevel(): void {
    const { lv, exp } = this.model.suit(this.#suit);
    // A copy of the two numbers, not the suit itself: the model merges replies into the same suit
    // object, so a kept reference would already hold the new values when #tellGain compares.
    this.#shown = { lv, exp };
    // Undefined at the top level, where no further row exists. The bar then gets a maximum of 0
    // and no text.
    const need = PetEquipConfig.getUpgrade(lv + 1)?.exp;
    const shown = this.model.levelStep(this.#suit);
    const { blocked } = shown;
    // Both buttons share the blocked reason of the level step, so with no suits loaded either one
    // is held back for the same cause. They differ in label, cost and request.
    const action = (label: number, cost: Reward, request: RequestTaking<[suit: number]>) => ({
      label,
      needs: step({ cost, blocked }),
      short: helps(SHORT),
      run: () => this.applyFunc(request, this.#suit),
    });
    // The one-key button asks for a single unit of the level item, while the plain one asks for
    // the whole cost of the next level. With a cost of 20 and 5 in hand, the one-key cost is met
    // and the other is not.
    const single = [{ k: PetEquipConfig.getInitNumber('levelId'), v: 1 }];
    this.panel.show({
      step: shown,
      heading: new Rich(`${trRich(TITLE)} ${trRich(LEVEL, lv)}`),
      now: attrCells(PetEquipConfig.getCurUpgradeAttrList(lv, exp)),
      next: attrCells(PetEquipConfig.getCurUpgradeAttrList(lv + 1)),
      bar: { value: exp, maximum: need ?? 0, text: need === undefined ? undefined : `${exp}/${need}` },
      button: action(UPGRADE, shown.cost, ProtoType.PETEQUIP_UPLEVEL_REQ),
      twin: action(ONE_KEY, single, ProtoType.PETEQUIP_ONEUPLEVEL_REQ),
      top: { text: FULL, button: AT_TOP },
    });
  }

  async #choose(pos: number): Promise<void> {
    // Four cases in order: the suit already shown does nothing, a locked position names its lock,
    // one with a pet is switched to, and a free one without a pet offers the way to the pet
    // screen. The lock is tested before the pet, so a locked position is never switched to.
    if (pos === this.#suit) return;
    const pet = this.#pets.getPetByPos(pos);
    if (!this.#pets.isUnLock(pos)) toast(LOCKED, this.#pets.getLockName(pos));
    else if (pet) {
      // Both change together before the refresh. refresh fills in a pet only when none is set, so
      // a stale #petTid would leave the former pet's figure above the new suit.
      this.#suit = pos;
      this.#petTid = pet.tid;
      // What the suit before has gained.
      this.upLb.visible = false;
      this.refresh();
    } else if (await confirm({ contStr: trRich(NO_PET) })) App.ViewManager.open(ViewConst.PetEquip);
  }

  async #wear(): Promise<void> {
    // Held across the wait: if the player has moved to another suit by then, no effect is played,
    // since the icons now stand for other slots.
    const suit = this.#suit;
    const { ws: before } = this.model.suit(suit);
    const isDone = await this.answerTo(this.applyFunc(ProtoType.PETEQUIP_ONEUP_REQ, suit));
    if (!isDone || suit !== this.#suit) return;
    for (const { pos } of this.model.wearList(suit)) if (!before[pos]) this.#icons[pos - 1]?.playStarEffect();
  }

  #tellGain(): void {
    // The note of what was last drawn against what the model holds now. The function passed along
    // gives the experience each level needs, with a missing row going through toNumber.
    const [before, now] = [this.#shown, this.model.suit(this.#suit)];
    const gain = experienceGained(before, now, (lv) => toNumber(PetEquipConfig.getUpgrade(lv)?.exp));
    // Perhaps it was the suit shown before that has gained.
    if (!gain) return;
    playStateUp(this, this.upEffectGp);
    gainPop(this.scope, this.upLb, trRich(GAINED, gain));
    // Experience gained within the same level ends here, with the gain text but without the fire
    // or the master screen.
    if (now.lv === before.lv) return;
    playFire(this, this.fireGp);
    // The master screen opens when isLevelUp accepts the level arrived at, and stays away while
    // inPassing holds.
    if (PetEquipConfig.isLevelUp(now.lv) && !inPassing.holds)
      App.ViewManager.open(ViewConst.PetEquipMasterUpView, this.#suit);
  }
}
