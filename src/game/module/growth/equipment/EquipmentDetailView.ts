/*
 * Shows one piece and lets the player put it on, take it off, sell it or move it between bag and
 * warehouse. Opening looks the piece up, remembers it and ties the buttons to a record of where it
 * lies. Each refresh looks it up again and either redraws the piece or closes the view. The
 * actions close the view themselves, except when taking off is refused because the bag is full.
 */
import { EquipBtnState } from '@/common/bag/EquipBtnState';
import type { GridCell } from '@/common/bag/GridCell';
import type { HeldThing } from '@/common/bag/HeldThing';
import { moveThing } from '@/common/bag/moveThing';
import { sendInTurn } from '@/common/bag/sendInTurn';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { qualityName } from '@/common/item/qualityName';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { EquipmentConfig } from './EquipmentConfig';
import { EquipPartImg } from './EquipmentConst';
import type { EquipmentModel } from './EquipmentModel';
import type { EquipmentVo } from './EquipmentVo';
import { findPiece } from './findPiece';
import { positionLines } from './positionLines';

const SURE = 3135;
const BAG_FULL = 6094;
const SELL_IT = 6097;

const MAIN_LABELS: Record<number, number> = { [EquipBtnState.UP]: 6092, [EquipBtnState.DOWN]: 6093 };

const { Pack, Warehouse } = ControllerConst;

/** Where a piece lay when it was tapped: its place in the bag, from 0, or its key in the warehouse. */
interface Place {
  uid?: GridCell['uid'];
  cid?: number;
}

/** All about one piece, and what can be done with it where it lies. */
export class EquipmentDetailView extends skinned(BaseView<EquipmentModel>, 'EquipmentDetailSkin') {
  /** The piece as it was when it was tapped. */
  #opened: EquipmentVo | undefined;
  /**
   * Decides where refresh looks for the piece and whose worn pieces it is compared with.
   */
  #isWarehouse = false;

  override open(state: number, where: Place, isWarehouse = false): void {
    super.open(state, where, isWarehouse);
    // A piece that can't be found leaves only the title: the body is hidden and no button is
    // bound.
    const piece = findPiece(where.uid, isWarehouse);
    this.#opened = piece;
    this.#isWarehouse = isWarehouse;
    this.commDlg.title = tr(6089);
    this.bodyGp.visible = piece !== undefined;
    if (!piece) return;

    // A state that neither puts on nor takes off gets the plain confirming label, and its button
    // does no more than close the view.
    this.rightBtn.label = tr(MAIN_LABELS[state] ?? SURE);
    setShown(this.leftBtn, state === EquipBtnState.UP);
    setShown(this.rightBtn, !isWarehouse);
    // A worn piece, marked by iw, can't be deposited; it has to be taken off first.
    setShown(this.depositBtn, !isWarehouse && !piece.iw);
    setShown(this.takeoutBtn, isWarehouse);
    this.tap(this.icon, () => App.ViewManager.open(ViewConst.EquipmentTip, piece));
    const thing = { item: { i: piece.tid, c: 1 }, place: where.cid, uid: where.uid, isWarehouse };
    this.tap(this.leftBtn, () => void this.#sell(thing));
    this.tap(this.rightBtn, () => this.#wear(piece, thing, state));
    this.tap(this.depositBtn, () => this.#move(thing));
    this.tap(this.takeoutBtn, () => this.#move(thing));
  }

  /** Compares with what is worn by now, and goes when the piece is gone, put on or taken off. */
  override refresh(): void {
    if (!this.#opened) return;
    const piece = findPiece(this.#opened.uuid, this.#isWarehouse);
    // A changed iw means that the piece was put on or taken off meanwhile. This needs updates that
    // bring a new object, as a piece changed in place would match itself.
    if (piece?.iw === this.#opened.iw) this.#show(piece);
    else this.closeSelf();
  }

  #show(piece: EquipmentVo): void {
    const { model } = this;
    const item = ItemConfig.getItemData(piece.tid);
    this.icon.update(piece);
    if (!item) return;
    this.icon.setLevel(piece.position);
    this.lbName.textFlow = qualityName(item.quality, item.name);
    this.lbLv.textFlow = trRich(1552, AvatarConfig.getQualityInfoByQua(item.quality)?.quaname ?? '');
    this.powerLb.textFlow = trRich(12159, model.getEquipPower(piece));
    this.partImg.source = EquipPartImg[piece.position] ?? '';
    // A piece in the warehouse is compared through the warehouse's model. Where worn is undefined,
    // EquipmentAtrtrItem takes the piece's own value instead and shows no arrow.
    const owner = this.#isWarehouse ? App.ControllerManager.getControllerModel(Warehouse) : model;
    this.attrList.items = piece.avos.map((row) => ({
      ...row,
      worn: owner.getWearEquipAttr(piece.uuid, row.id),
    }));
    const skill = EquipmentConfig.getEquipSkillData(piece.sid);
    say(this.skillLb, skill && trRich(10345, skill.name, new Rich(skill.desc)));
    // These lines tell of the position and not of the piece, so they come from the equipment model
    // even for a piece in the warehouse.
    this.lineList.items = positionLines(model, piece.position);
  }

  #wear({ uuid }: EquipmentVo, thing: HeldThing, state: number): void {
    if (state === EquipBtnState.UP) sendInTurn(thing, () => applyFunc(ProtoType.EQUIP_PUTON_REQ, uuid));
    else if (state === EquipBtnState.DOWN) {
      const bag = App.ControllerManager.getControllerModel(Pack);
      // Taking off needs a free cell, and only cells that hold something count as taken. With 50
      // taken of 50 the toast appears, nothing is sent and the view stays open.
      const taken = bag.gridData.filter(({ num }) => num > 0).length;
      if (taken === bag.getPackCapacity()) return void toast(BAG_FULL);
      void this.applyFunc(ProtoType.EQUIP_TAKEOFF_REQ, uuid);
    }
    this.closeSelf();
  }

  #move(thing: HeldThing): void {
    this.closeSelf();
    // Depositing and taking out share this call and differ only in the isWarehouse that the thing
    // carries.
    moveThing(thing, 1);
  }

  async #sell(thing: HeldThing): Promise<void> {
    const { item, uid, isWarehouse } = thing;
    // The price is a pair of an item and an amount; an amount of 200 is worded as 200 followed by
    // the name of the item paid.
    const { k, v } = toPair(String(ItemConfig.getItemData(item.i)?.sell ?? ''));
    const contStr = trRich(SELL_IT, ItemConfig.getItemName(item.i), `${v}${ItemConfig.getItemName(k)}`);
    // The view closes before the question is asked, so declining doesn't bring it back. What
    // follows uses only the thing and the free applyFunc, not the view.
    this.closeSelf();
    if (!(await confirm({ contStr }))) return;
    sendInTurn(thing, (place) => {
      if (isWarehouse) return applyFunc(ProtoType.STORAGE_SELLITEM_REQ, place, item.i, 1);
      // Places in the bag count from 0 but the request counts from 1, so place 4 is sent as 5. The
      // warehouse request above takes its key unchanged.
      return applyFunc(ProtoType.EQUIP_SELL_REQ, uid!, place + 1);
    });
  }
}
