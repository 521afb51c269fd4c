/*
 * Lists the sword spirits as cards and leads to the screens around them. The sort box stores the
 * chosen order and redraws; a refresh then asks the model for the list in that order and sets the
 * lights of the two side buttons. A tap on a card passes the sword on together with the order. The
 * skip button reads and changes a player setting that is kept outside the sword model.
 */
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SwordListSortType } from './SwordConst';
import type { SwordModel, SwordVo } from './SwordModel';
import { openSword } from './swordLooks';

const HELP = 12289;
const HELP_TITLE = 12288;
const SKIP = 12701;
const SKIP_QUESTION = 12700;
/** By `SwordListSortType`. */
const SORTS = [12292, 10283, 12293, 10398];
/** The light runs around a button's picture, above its name. */
const BADGE = { width: 84, height: 83, y: 42 };

/** All sword spirits as cards, in the order of the player's choice. */
export class SwordMainView extends skinned(BaseView<SwordModel>, 'SwordMainViewSkin') {
  #sort: number = SwordListSortType.quality;

  override open(sort: number = SwordListSortType.quality): void {
    super.open(sort);
    this.sortBox.setItemFunc((entry: { sort: number }) => {
      // The order has to be stored before the refresh, which reads it; the scroller goes back to
      // the top because the cards change places.
      this.#sort = entry.sort;
      this.scroller.scrollY = 0;
      this.refresh();
    });
    // The place in `SORTS` is itself the sort value, so it must match the order table of the
    // model. The third entry has index 2, and `getSwordList(2)` sorts by star, then power, quality
    // and level.
    this.sortBox.setData(
      SORTS.map((textId, index) => ({ name: trRich(textId), skinName: 'SwordDownBoxItemSkin', sort: index })),
      sort,
    );
  }

  override refresh(): void {
    const { model } = this;
    this.list.items = model.getSwordList(this.#sort);
    this.skipBtn.data = { text: trRich(SKIP), isShow: Boolean(services.hasSetting(SettingIds.swordFight)) };
    // Lit when any skin can be activated or raised now; the fetter button below follows the
    // fetters in the same way.
    App.MCUtils.setBtnEffect(this.unrealBtn, lengBtnEff, model.getUnrealRedPoint(), BADGE);
    App.MCUtils.setBtnEffect(this.fetterBtn, lengBtnEff, model.getFetterRedPoint(), BADGE);
  }

  /** The first card. */
  getSwordCardItem() {
    return this.list.cellAt(0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_sword');
    this.fullDlg.addHomeBottomIds(ViewConst.SwordMainView);
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP, HELP_TITLE));
    // `#sort` is read at the tap, so the sword is opened with the order the cards have then.
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<SwordVo>) => openSword(item, this.#sort));
    this.tap(this.skipBtn, async () => {
      const { swordFight } = SettingIds;
      // The question comes only when the setting is off; switching it back needs no consent. Both
      // ways send the same request, and a refused question sends none.
      if (services.hasSetting(swordFight) || (await confirm({ contStr: trRich(SKIP_QUESTION) })))
        void this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, swordFight);
    });
  }
}
