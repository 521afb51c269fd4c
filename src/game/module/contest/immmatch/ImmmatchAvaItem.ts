/*
 * Draws one opponent of the preliminaries and starts the fight against him. A tap asks for consent
 * through `agreesOnce` and then sends his id; a cell without an opponent hides itself.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { SettingIds } from '@/common/config/SettingIds';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { fullName } from '@/game/module/contest/shared/Contestant';
import type { Opponent } from './ImmmatchConst';

const STANDING = 13833;
const QUESTION = 13834;

/** An opponent of the preliminaries. */
export class ImmmatchAvaItem extends skinned(BaseCell<Opponent>, 'ImmmatchAvaItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, async () => {
      // Read before the question, so that the fight goes to the opponent who was tapped even if
      // the cell gets other data meanwhile.
      const aid = this.data.fvo?.aid;
      if (await agreesOnce(SettingIds.Immmatch, trRich(QUESTION)))
        applyFunc(ProtoType.FAIRY_MATCH_FIGHT_REQ, aid);
    });
  }

  protected override dataChanged(): void {
    const { fvo, r } = this.data;
    this.visible = Boolean(fvo);
    if (!fvo) return;
    this.ava.clearClothesId();
    this.ava.updatePeople(fvo);
    this.nameLb.text = fullName(fvo);
    this.lb.textFlow = trRich(STANDING, fvo.sc, r);
  }
}
