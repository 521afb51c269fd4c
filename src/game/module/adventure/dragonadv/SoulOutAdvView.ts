/*
 * Lets the player choose a mode and a passed chapter, then starts or stops the sweep and shows its
 * progress and log. The shared panel does the choosing and calls back into this view for chapters,
 * place and actions. Requests don't mark anything here: mode and sweep are read from the model at
 * each refresh, and a timer moves the progress in between.
 */
import { LogType } from '@/common/log/LogType';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DragonadvConfig } from './DragonadvConfig';
import type { DragonadvModel } from './DragonadvModel';

const PLACE = 559;
/**
 * The first of three text ids in a row: the modes use 560, 561 and 562.
 */
const FIRST_MODE = 560;
const NOTHING = 565;
const NO_MODE = 576;
const START = 577;
const STOP = 578;
const CHOSEN = 3266;
const NOTHING_CLEARED = 3295;
/** What the stars of a chapter bring, from each threshold on. */
const STAR_TEXTS = [564, 582, 583];

/** Has the soul sweep a passed chapter of the map adventure until it is called back. */
export class SoulOutAdvView extends skinned(BaseView<DragonadvModel>, 'SoulOutAdvSkin') {
  /**
   * The order counts: the box at place 0 stands for mode 1, both when it is tapped and when it is
   * marked.
   */
  readonly #modes = [this.gouClickGrp1, this.gouClickGrp2, this.gouClickGrp3];

  override open(): void {
    this.setResGp('release_soulOut');
    super.open();
    this.panel.chooseLb.textFlow = trRich(CHOSEN, trRich(NOTHING));
    this.panel.open(
      {
        // Chapters and place are given as functions, so that the panel can ask for the model's
        // present state instead of keeping that of the opening.
        chapters: () => this.model.getMapList(),
        place: () => this.#place(),
        labels: { start: START, stop: STOP },
        saleView: ViewConst.SendSellAdv,
        chosen: ({ star = 0 }) => {
          // Takes the last threshold that the stars reach. With thresholds of 1, 4 and 7, five
          // stars give index 1 and so text 582. Below all of them the index is -1, which finds no
          // text, and the label is emptied.
          const textId =
            STAR_TEXTS[DragonadvConfig.getInitList('star').findLastIndex((least) => star >= Number(least))];
          this.starLb.textFlow = textId ? trRich(textId, star) : new Rich('');
        },
        start: () => this.#start(),
        stop: () => this.applyFunc(ProtoType.DADV_SWEEPSTOP_REQ),
      },
      this.model.dtvo?.cid,
    );
    this.logScroller.logType = LogType.SOULOUTADV;
    this.#modes.forEach((box, place) => {
      this.tap(box, () => this.applyFunc(ProtoType.DADV_SWEEPSEL_REQ, place + 1));
    });
    // Only the progress is renewed each second; modes, log and panel wait for a refresh.
    this.every(1000, () => this.#updateOutingCd());
  }

  override refresh(): void {
    this.#modes.forEach((box, place) => {
      box.data = { text: trRich(FIRST_MODE + place), isShow: this.model.ds === place + 1 };
    });
    this.logScroller.updateLogs(App.ControllerManager.getControllerModel(ControllerConst.Log));
    this.panel.refresh();
    this.#updateOutingCd();
  }

  #place(): string | undefined {
    const { dtvo } = this.model;
    // Undefined means that no sweep runs. A sweep whose chapter has no name gives an empty string
    // instead, so the two cases stay apart.
    return dtvo && (DragonadvConfig.getChapter(dtvo.cid)?.name ?? '');
  }

  #start(): void {
    const chapter = this.panel.chooseMap;
    // Mode 0 means none is chosen yet. It is checked before the chapter, so a player who lacks
    // both is told of the mode first.
    if (!this.model.ds) toast(NO_MODE);
    else if (!chapter) toast(NOTHING_CLEARED);
    else void this.applyFunc(ProtoType.DADV_SWEEPSTART_REQ, chapter.id);
  }

  #updateOutingCd(): void {
    const { dtvo } = this.model;
    // The config counts in seconds and the countdown in milliseconds: a value of 60 becomes 60000,
    // so that both arguments of the progress have the same unit.
    const cycle = 1000 * DragonadvConfig.getInitNumber('rewardTime');
    if (dtvo) this.panel.showProgress(dtvo.cd.left(), cycle, trRich(PLACE, this.#place()));
  }
}
