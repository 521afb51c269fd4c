import { MainiconIds } from '@/common/config/MainiconIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { sideIcons } from '@/common/hubs/sideIcons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { type ChanceBody, ChanceModel } from './ChanceModel';
import { ChanceView } from './ChanceView';

/** Short stories that the server offers now and then: a talk, a paid choice against the clock, a small mission. */
export class ChanceController extends BaseController<ChanceModel> {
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
    ViewMapUtils.jumps.set(ViewMapingIndex.ChanceView, ViewConst.ChanceView);
    sideIcons.set(MainiconIds.jy, { view: ViewConst.ChanceView, isRed: () => this.model.isRed() });
  }
}
