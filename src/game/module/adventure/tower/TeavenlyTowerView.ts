/*
 * Lists a tower's floors and keeps them in step with the model. The type given at opening decides
 * what each redraw lists and what the help and ranking buttons open. Model news normally asks for
 * a redraw soon, but the cloud effect redraws at once, since the clouds can part only on rows that
 * already show the new state.
 */
import { CommScroller } from '@/common/list/CommScroller';
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { TeavenlyTowerConst, Tower } from './TeavenlyTowerConst';
import { TeavenlyTowerItem } from './TeavenlyTowerItem';
import type { TeavenlyTowerModel } from './TeavenlyTowerModel';
import type { TowerBody } from './towerResult';

const HELP: Readonly<Record<number, number>> = { 1: 10402, 2: 10428, 3: 10429, 4: 10430, 5: 10431 };

/** The floors of one tower, the highest at the top. */
export class TeavenlyTowerView extends skinned(BaseView<TeavenlyTowerModel>, 'TeavenlyTowerSkin') {
  towerType: number = Tower.TDTower;
  #arrows: CommScroller | undefined;

  override open(type: number): void {
    super.open(type);
    this.towerType = type;
    this.fullDlg.titleImgStr = `tdt_fonts_${type}_png`;
    const arrows = new CommScroller(this.itemScr, this.itemList);
    arrows.setArrowDes(20);
    arrows.setArrowPosM(-330);
    // The scroller is made anew at each opening, so it is tied to the view's closing and destroyed
    // there.
    this.own(() => arrows.destroy());
    this.#arrows = arrows;
  }

  override refresh(): void {
    const floors = this.model.getDataList(this.towerType);
    setList(this.itemList, floors);
    // The list runs downwards, so with floor 7 current it begins 9, 8, 7 and the target is floor
    // 8, one above the current.
    if (this.model.isSetScr()) this.#arrows?.toItem(floors[1], this.itemList.items);
  }

  override updateByModel(model: BaseModel, changeId?: number, body?: TowerBody): void {
    // The list scrolls to the current floor only when the tower itself has changed.
    if (model !== this.model || (changeId === ProtoType.TOWER_SWITCH_RES && !body?.isFinish)) return;
    this.refreshSoon();
    if (changeId !== TeavenlyTowerConst.TOWER_CLOUD_EFF) return;
    // The order matters: this redraw hides the clouds of the new current floor, and `cloudEff`
    // then shows them again and moves them.
    this.refresh();
    this.#partClouds();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_tower');
    this.tap(this.btnHelp, () => openHelp(HELP[this.towerType] ?? ''));
    this.tap(this.btnRank, () => App.ViewManager.open(ViewConst.TeavenlyTowerRankView, this.towerType));
  }

  #partClouds(): void {
    // Brings the scroller's layout up to date, so that the loop below meets the cells of the new
    // list.
    this.itemScr.validateNow();
    // `model.now` belongs to the Heavenly Dao tower, so rows of further towers, with ids like
    // 4001, do not match.
    for (const row of this.itemList.cells)
      if (row instanceof TeavenlyTowerItem && Number(row.data.id) === this.model.now) row.cloudEff();
  }
}
