import { ViewMapUtils } from '@/common/ViewMapUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarRecordType, CitywarTime, CitywarType } from '../CitywarConst';
import type { CitywarModel } from '../CitywarModel';
import type { CitywarBody } from '../citywarRecords';
import { showFights } from '../fight/fights';
import { CitywarEndShowView } from '../popups/CitywarEndShowView';
import { CitywarMapLayer } from './CitywarMapLayer';

const NOT_OPEN = 9157;
const TIME_LEFT = 11038;
const PHASE = 11980;
const RULES = 11996;
const PHASES: Readonly<Record<number, number>> = {
  [CitywarTime.start]: 11981,
  [CitywarTime.end]: 11982,
  [CitywarTime.jz]: 11983,
};

/** Who attacks or pays does it there. They are over with the war. */
const ACTIONS = [
  ViewConst.CitywarBattleView,
  ViewConst.CitywarPalyerView,
  ViewConst.CitywarResultView,
  ViewConst.CitywarBuyView,
  ViewConst.CitywarStandInUseTips,
];

/** All that shows something of the map is over when the player leaves it. */
const POPUPS = [
  ...ACTIONS,
  ViewConst.CitywarTaskView,
  ViewConst.CitywarOtherMainView,
  ViewConst.CitywarRecordView,
  ViewConst.CitywarEndShowView,
];

/** The map of the city war with the player's supplies and the phase. It asks for the war when it opens. */
export class CitywarMainView extends skinned(BaseView<CitywarModel>, 'CitywarMainSkin') {
  readonly mapLayer = new CitywarMapLayer();

  override open(): void {
    this.setResGp('release_citywar');
    super.open();
    this.fullDlg.addHomeBottomIds(ViewConst.CitywarMainView);
    this.mapLayer.open();
    this.noticeItem.show(this.model.s);
    this.#query();
  }

  override close(): void {
    super.close();
    this.applyFunc(ProtoType.CITYWAR_QUIT_REQ);
    this.#clear();
  }

  /** The war has gone on without the player, so he gets the server's picture of it anew. */
  override comeBack(): void {
    this.#clear();
    this.#query();
  }

  override refresh(): void {
    this.foodItem.show(CitywarType.food);
    this.keyItem.show(CitywarType.battle);
    this.troopsItem.show(this.model.blood);
  }

  override updateByModel(_model: BaseModel, id?: number, body: CitywarBody = {}): void {
    const { model, mapLayer } = this;
    switch (id) {
      case ProtoType.CITYWAR_LOAD_RES:
        mapLayer.open();
        this.#updateTime();
        break;
      case ProtoType.CITYWAR_BATCH_PUSH:
        mapLayer.updatePlayerPush(body);
        if (!this.isShow()) return;
        for (const { mid } of body.ud ?? []) mapLayer.updateBuild(model.map.get(mid));
        break;
      case ProtoType.CITYWAR_OCCPY_PUSH:
        mapLayer.updateBuild(model.getDotVo(body.tid));
        break;
      case ProtoType.CITYWAR_REWARD_PUSH:
      case ProtoType.CITYWAR_CLAIM_RES:
        mapLayer.updateBuild(model.getMyDotVo());
        break;
      case ProtoType.CITYWAR_QUERY_RES:
        this.#updateTime();
        this.applyFunc(ProtoType.CITYWAR_LOAD_REQ);
        break;
      case ProtoType.CITYWAR_STATE_PUSH:
        this.#updateTime();
        break;
      case ProtoType.CITYWAR_FIGHT_PUSH:
        showFights(body);
    }
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.mapLayer.layInto(this.fullDlg);
    this.fullDlg.bgGroup.addChildAt(this.smokeLayer, 2);
    this.tap(this.helpBtn, () => {
      this.noticeItem.visible = !this.noticeItem.visible;
    });
    this.tap(this.infoBtn, () => App.ViewManager.open(ViewConst.HelpDetailView, trRich(RULES)));
    this.tap(this.recordBtn, () => {
      const { recordList } = this.model;
      App.ViewManager.open(ViewConst.CitywarRecordView, { recordList, type: CitywarRecordType.history });
    });
  }

  #clear(): void {
    ViewMapUtils.closeView(POPUPS);
    this.mapLayer.close();
  }

  #query(): void {
    this.applyFunc(ProtoType.CITYWAR_QUERY_REQ);
  }

  /** The phase shows after a fight that is being replayed: the results of the war would lie over it. */
  #updateTime(): void {
    services.tellAfterFight(() => {
      if (this.isShow()) this.#showPhase();
    });
  }

  #showPhase(): void {
    const { s, timeVo } = this.model;
    const isOver = s === CitywarTime.end;
    for (const part of [this.barGp, this.infoBtn, this.btnGp, this.mapLayer]) part.visible = !isOver;
    this.endImg.visible = isOver;
    this.smokeLayer.setPlaying(!isOver);
    this.stateLb.textFlow = trRich(PHASE, trRich(PHASES[s ?? 0] ?? NOT_OPEN));
    this.#placeNotice(isOver);

    // A time that is over when it arrives asks nothing: the answer would be the same.
    const time = timeVo.getStateCd(s);
    const onEnd = time.left() ? () => this.#query() : undefined;
    this.countdown(this.timeLb, time, { format: 1, textId: TIME_LEFT, endText: '', onEnd });
  }

  #placeNotice(isOver: boolean): void {
    const { noticeItem } = this;
    const screens = App.ViewManager;
    noticeItem.show(this.model.s);
    if (isOver) {
      ViewMapUtils.closeView(ACTIONS);
      const results =
        screens.getOpenView(ViewConst.CitywarEndShowView) ?? screens.open(ViewConst.CitywarEndShowView);
      if (results instanceof CitywarEndShowView)
        results.addItem(noticeItem, () => this.topGp.addChild(noticeItem));
      // No button leads back to what the player has open.
      results?.fallView();
      noticeItem.position.set(170, -50);
      return;
    }
    screens.close(ViewConst.CitywarEndShowView);
    this.stateLb.validateNow();
    noticeItem.position.set(this.stateLb.width - 30, 80);
  }
}
