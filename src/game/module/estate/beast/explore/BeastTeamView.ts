/*
 * Shows the team that holds a resource point and, where the point is not the player's own, offers
 * to snatch it or to buy another snatch. The place given to open is kept, and refresh looks the
 * point up through it again, so changed data is picked up. The drawing is left to showOuting,
 * which closes the popup once the point is unknown or its time is over.
 */
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BeastActConfig } from '../BeastActConfig';
import { BeastVo } from '../BeastVo';
import type { PointPlace } from './Outing';
import { OutingPopup } from './OutingPopup';

/** Who holds a point. The player may snatch it from anybody but himself. */
export class BeastTeamView extends OutingPopup {
  #place: PointPlace = { eid: 0, rid: 0 };

  override open({ eid, rid }: PointPlace): void {
    super.open();
    this.#place = { eid, rid };
    this.btn.label = '抢夺';
    setShown(this.tipLab, false);
    this.tap(this.btn, () => this.#snatch());
    this.tap(this.addBtn, () => void this.#buySnatch());
  }

  override refresh(): void {
    const { sjyVo } = this.model;
    const point = sjyVo.getResVo(this.#place.eid, this.#place.rid);
    // An unknown point counts as not his own here, but showOuting below closes the popup for it.
    const isOwn = Boolean(point?.isSelf);
    this.commDlg.title = point?.n ?? '';
    for (const part of [this.btn, this.addGrp]) setShown(part, !isOwn);
    this.showSnatches();
    // A unit without p takes its place in the list, so the third one stands on 3. A missing hp
    // counts as the full share 1.
    this.showOuting(point, (pos) => {
      const unit = point?.us.find(({ p }, index) => (p ?? index + 1) === pos);
      if (!unit) return {};
      const beastVo = new BeastVo(unit.tid).updateData({ lv: unit.lv ?? 0 });
      return { beastVo, bar: BeastActConfig.getSjyBeastHp(unit.hp ?? 1) };
    });
  }

  #snatch(): void {
    this.closeSelf();
    App.ViewManager.open(ViewConst.BeastSJYSelView, this.#place.eid, this.#place.rid, true);
  }

  async #buySnatch(): Promise<void> {
    if (await confirm({ contStr: '购买一次抢夺次数？' }))
      void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_BUY_REQ);
  }
}
