import { MainiconIds } from '@/common/config/MainiconIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { sideIcons } from '@/common/hubs/sideIcons';
import { SettleTimer } from '@/common/SettleTimer';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { follow } from '@/framework/module/hearing';
import { LayerManager } from '@/framework/view/layers';
import { type ChanceBody, ChanceModel } from './ChanceModel';
import { ChanceView } from './ChanceView';

/** Short stories that the server offers now and then: a talk, a paid choice against the clock, a small mission. */
export class ChanceController extends BaseController<ChanceModel> {
  /** The server doesn't say when a paid offer has left. */
  readonly #offerEnd = new SettleTimer(() => {
    this.model.deleteEnded();
    return null;
  });

  constructor() {
    super(ControllerConst.Chance, new ChanceModel());
    this.views(LayerManager.UI_Main, { ChanceView });
    this.requests<ChanceBody>({
      CHANCE_LOAD_REQ: { load: '机缘系统加载完成', merge: (body) => this.model.initData(body, true) },
      CHANCE_GET_REQ: {
        body: (cid: number, key: number) => ({ cid, key }),
        // A second answer would be paid too.
        oneAtATime: (cid: number) => `answer ${cid}`,
        merge: (body, [cid, key]: [number, number]) => {
          this.model.book(cid, key, body);
          // Where the screen was closed before the reply came, nobody else would take the encounter away.
          if (!App.ViewManager.isOpen(ViewConst.ChanceView)) this.model.deleteChances();
        },
        gains: 'ob',
      },
    });
    this.pushes<ChanceBody>({ CHANCE_PUSH: { merge: (body) => this.model.initData(body) } });
    follow(this.id, () => this.#offerEnd.follow(this.model.nextEnd));
    ViewMapUtils.jumps.set(ViewMapingIndex.ChanceView, ViewConst.ChanceView);
    sideIcons.set(MainiconIds.jy, { view: ViewConst.ChanceView, isRed: () => this.model.isRed() });
  }

  override onReset(): void {
    this.#offerEnd.stop();
  }
}
