/*
 * Shows a piece's name, power, description and attributes from a small record that a caller or a
 * chat link supplies. The same record is what sharing sends, so the view can be rebuilt from it
 * elsewhere. Sharing first asks the model whether it still has to rest, and tells the model once a
 * share succeeded.
 */
import { ShareType } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ChatConfig } from '@/game/module/social/chat/ChatConfig';
import { PetEquipConfig } from './PetEquipConfig';
import type { PetEquipModel } from './PetEquipModel';
import { attrCells, POWER, pieceName } from './pieceLooks';

/** A piece as it is shown and shared. A bare item has only its id. */
export interface PieceView {
  tid: number;
  star?: number | undefined;
  brLv?: number | undefined;
  /**
   * Left out, the power is that of the base attributes alone.
   */
  pw?: number | undefined;
}

/** All about one piece. A worn one can be shared, and leads to its stars. */
export class PetEquipDetailView extends skinned(BaseView<PetEquipModel>, 'PetEquipDetailSkin') {
  override open(pevo: PieceView, isShared = false, suit = 1, isWorn = false, pos?: number): void {
    super.open(pevo, isShared, suit, isWorn, pos);
    const { tid, star = 0, brLv = 0, pw = this.model.getPetEquipBaseAttrPw(tid) } = pevo;
    this.icon.data = { i: tid, lv: brLv, star };
    this.nameLb.textFlow = pieceName(tid);
    this.powLb.textFlow = trRich(POWER, pw);
    this.descLb.textFlow = new Rich(ItemConfig.getItemData(tid)?.desc ?? '');
    // The slot comes from the piece's own row, not from `pos`, so this works for a piece that is
    // not worn. Breaking scales the piece's attributes, and the stars are added on top.
    this.attrList.items = attrCells(
      PetEquipConfig.getStarBrAttrList(star, brLv, PetEquipConfig.slotOf(tid), tid),
      Math.ceil,
    );
    setShown(this.buttonGp, isWorn && !isShared);
    this.tap(this.shareBtn, () => this.#share(pevo));
    // `pos` takes the player to the star page at the slot of this piece.
    this.tap(this.starBtn, () => {
      this.closeSelf();
      App.ViewManager.open(ViewConst.PetEquipStarMainView, suit, ViewConst.PetEquipStarView, pos);
    });
  }

  /** Only a share that went out has to rest. */
  async #share(pevo: PieceView): Promise<void> {
    const { showCd } = this.model;
    // While seconds remain, it says how many and sends nothing.
    if (showCd) {
      services.toast(`${showCd}秒后可再次分享`);
      return;
    }
    // The template is the key of the first share row of this type; types go through `toNumber`
    // because `===` would not match a string with a number.
    const template = toNumber(
      ChatConfig.share.entries.find(([, { type }]) => toNumber(type) === ShareType.petEquipShare)?.[0],
    );
    const answer = await this.applyControllerFunc(
      ControllerConst.Chat,
      ProtoType.TALK_SHARE_REQ,
      ChannelType.world,
      template,
      [ItemConfig.getItemName(pevo.tid)],
      { pevo },
    );
    if (answer?.ok) this.model.petEquipShare();
  }
}
