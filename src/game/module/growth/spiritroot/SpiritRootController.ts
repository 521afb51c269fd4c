/*
 * Runs the clock by which the pool is collected, and merges the server's bodies into the model. A
 * body that brings a cd sets the timer anew; when it fires, a collection is requested, and after
 * it at most one automatic upgrade. Replies and pushes end in the same merging step, so a cd in
 * one of them can move the clock.
 */
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { guide } from '@/common/guidedScreens';
import { SettleTimer } from '@/common/SettleTimer';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { isGiven } from '@/framework/module/Rule';
import type { Answer } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { SpiritRootConfig } from './SpiritRootConfig';
import { SpiritRootItem } from './SpiritRootItem';
import { SpiritRootModel } from './SpiritRootModel';
import { SpiritRootTipView } from './SpiritRootTipView';
import { SpiritRootView } from './SpiritRootView';

export interface RootBody {
  cd?: number | null;
}

const ALSO_COLLECTED = 259;
/** What is waited where a time is over already. */
const SECOND = 1000;

registerComponents('spiritroot', { SpiritRootItem });

/** The spirit roots. Their pool is collected by the clock, with or without a screen. */
export class SpiritRootController extends BaseController<SpiritRootModel> {
  readonly #timer = new SettleTimer(() => this.#collect());

  constructor() {
    super(ControllerConst.SpiritRoot, new SpiritRootModel());
    this.views(LayerManager.UI_Main, { SpiritRoot: SpiritRootView, SpiritRootTip: SpiritRootTipView });
    const merge = (body: RootBody) => this.#take(body);
    this.requests<RootBody>(
      {
        ROOT_LOAD_REQ: {
          load: '加载灵根信息完成',
          silent: true,
          merge: (body) => this.#take(body, { replace: true }),
        },
        ROOT_POOL_UPGRADE_REQ: {},
        ROOT_UPGRADE_REQ: { body: (id: number) => ({ id }), repeats: true },
        ROOT_MANA_REQ: { good: [ALSO_COLLECTED], merge: (body) => this.#takeCollection(body) },
        ROOT_AUTO_REQ: { repeats: true },
      },
      { merge },
    );
    this.pushes<RootBody>({ ROOT_PUSH: { merge } });
    ViewMapUtils.jumps.set(ViewMapingIndex.SpiritRoot, ViewConst.SpiritRoot);
    guide<SpiritRootView>(ViewConst.SpiritRoot, {
      id: 10001,
      fingers: { [GuideFingerIds.root_first]: ({ sp1 }) => sp1.iconImg },
    });
  }

  /**
   * Without the stop, a timer still pending would ask for a collection after the reset.
   */
  override onReset(): void {
    this.#timer.stop();
  }

  /**
   * The model is updated first, because the timer is set from the model's countdown and not from
   * the raw body. A body without cd leaves the running timer alone.
   */
  #take(body: RootBody, options?: MergeOptions): void {
    this.model.updateData(body, options);
    if (isGiven(body.cd)) this.#collectIn(this.model.cd.left());
  }

  /**
   * Zero or less becomes 1000 ms, so a time that is already over leads to a request a second later
   * and not to a rapid chain of them.
   */
  #collectIn(milliseconds: number): void {
    this.#timer.follow(new Countdown(milliseconds > 0 ? milliseconds : SECOND, 'ms'));
  }

  #collect(): Promise<Answer> | null {
    // The reply brings the real time; should it fail, production goes on after this one.
    this.#collectIn(SpiritRootConfig.cycle);
    const answer = this.applyFunc(ProtoType.ROOT_MANA_REQ);
    this.#raiseOne();
    return answer;
  }

  /** Each collection raises at most one thing by itself: the lowest root, or else a method. */
  #raiseOne(): void {
    // The mode is switched off in the model before the server is told, so the check below sees it
    // off and the turn passes to the methods.
    const { model } = this;
    if (model.isAuto && model.areAllAtTop) {
      model.isAuto = false;
      void this.applyFunc(ProtoType.ROOT_AUTO_REQ);
    }
    // No root comes back if the lowest can't be paid; then a method gets the turn although the
    // mode is on.
    const root = model.isAuto && model.getFirstId();
    if (root) {
      void this.applyFunc(ProtoType.ROOT_UPGRADE_REQ, root);
      return;
    }
    const methods = App.ControllerManager.getControllerModel(ControllerConst.Gong);
    const method = methods.au && methods.getGongAuId();
    if (method) void this.applyControllerFunc(ControllerConst.Gong, ProtoType.METHOD_UPGRADE_REQ, method);
  }

  #takeCollection(body: RootBody): void {
    const { model } = this;
    // Fullness is judged by the stock before the body is merged. The old gain is cleared first, so
    // a num in the reply still takes its place.
    if (model.isPoolFull()) model.num = undefined;
    model.barState = !model.barState;
    this.#take(body);
  }
}
