/*
 * Lists the fetters as cards and lets the player activate or raise them. A refresh turns each
 * fetter of the model into the data of one card, including callbacks that the card can call later.
 * Activation is requested from here and ends in a burst, while raising opens a view of its own
 * with the group id. The same protocol serves both, so the request differs in nothing but the
 * place it comes from.
 */
import { stampBurst } from '@/common/growth/effects';
import type { Fetter } from '@/common/growth/Fetter';
import type { FetterItemData } from '@/common/growth/FetterItem';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SwordConfig } from './SwordConfig';
import type { SwordModel } from './SwordModel';
import { LEVEL, openSword, swordSlot } from './swordLooks';

const ACTIVE = { lineText: 12306, label: 754 };
const INACTIVE = { lineText: 12307, label: 705 };
const NOT_ACTIVE = { group: 12303, member: 750 };
const MISSING = 12304;

/** The groups of sword spirits that give a bonus together. */
export class SwordFetterView extends skinned(BaseView<SwordModel>, 'FetterListSkin') {
  override refresh(): void {
    this.list.items = this.model.fetters.map((fetter) => this.#describe(fetter));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    Object.assign(this.fullDlg, { titleImgStr: 'yj_fonts_jiban_png', bgImgStr: 'yj_img_bg_jpg' });
  }

  async #activate(gid: number): Promise<void> {
    // The request goes out first and the burst waits for its answer; a falsy answer leaves the
    // list without one.
    const answer = this.applyFunc(ProtoType.SWORD_FETTER_REQ, gid);
    if (await this.answerTo(answer)) stampBurst(this.effectGp, 'com_fonts_jhcg_png');
  }

  #describe(fetter: Fetter): FetterItemData {
    // All texts of a card follow `isActive`: an active group shows its level after a space,
    // another one the inactive mark straight after the name.
    const { gid, row, isActive, lacking } = fetter;
    const nameOf = (tid: number) => SwordConfig.base.get(tid)?.name;
    return {
      ...(isActive ? ACTIVE : INACTIVE),
      fetter,
      title: joinRich(
        [rich(row.name), isActive ? trRich(LEVEL, row.suitlv) : trRich(NOT_ACTIVE.group)],
        isActive ? ' ' : '',
      ),
      refusal: trRich(MISSING, lacking.map(nameOf).join('、')),
      // Looks the sword up when the card asks, not when the card was described, so the stars and
      // the grey state are those of that moment. A member that isn't active is grey and gets the
      // corner text.
      member: (tid) => {
        const sword = this.model.sword(tid);
        return {
          ...swordSlot(tid),
          name: nameOf(tid),
          stars: sword.star,
          isGray: !sword.isActive,
          corner: sword.isActive ? undefined : NOT_ACTIVE.member,
        };
      },
      // The record is fetched at the tap, since a merge in the model replaces records and one kept
      // here could be out of date.
      onMember: (tid) => openSword(this.model.sword(tid)),
      activate: () => void this.#activate(gid),
      raise: () => App.ViewManager.open(ViewConst.SwordFetterUpgradeView, gid),
    };
  }
}
