import { NewShopType } from '@/common/config/NewShopType';
import { NpcConfig } from '@/common/config/NpcConfig';
import { confirm } from '@/common/confirm';
import { playThenResult } from '@/common/fight/playThenResult';
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { yinLingHelp } from './YinLingHelpView';
import type { YinLingModel } from './YinLingModel';
import type { YinLingBody } from './YinLingVo';

const REALM = 9115;
const BOSS = 9116;
const TOO_STRONG = 9121;
const TOO_WEAK = 9124;
const QUESTION = 9136;

const Apply = { join: 1, challenge: 2 } as const;

/** The star of the day and its boss. Who has the day's realm joins; who hasn't may challenge. */
export class YinLingView extends skinned(BaseView<YinLingModel>, 'YinLingSkin') {
  override refresh(): void {
    const { day, ap } = this.model.yinLingData;
    const { name = '', describe, statename = '', monsterid, rewdes } = this.model.today ?? {};
    const star = this.model.getYinLing(day);
    this.dlg.title = name;
    if (star) Object.assign(this.selectImg, star);
    this.descLb.textFlow = formatTextFlow(describe);
    this.lvLb.textFlow = trRich(REALM, statename);
    this.peopleLb.textFlow = trRich(BOSS, NpcConfig.getBaseData(monsterid)?.name ?? '');
    this.joinImg.visible = ap > 0;
    this.goBtn.visible = this.joinBtn.visible = ap <= 0;
    setList(this.itemList, strToCommIconRenderData(rewdes));
  }

  override updateByModel(_model: BaseModel, changeId?: number, { rst }: YinLingBody = {}): void {
    if (changeId === ProtoType.DIVERSION_APPLY_RES && rst) void playThenResult(rst);
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_yinling');
    this.tap(this.helpBtn, () => openHelp(yinLingHelp()));
    this.tap(this.exchangeBtn, () => {
      const shopId = NewShopType.STAR;
      App.ViewManager.open(ViewConst.DragonStore, { shopId });
    });
    this.tap(this.joinBtn, () => (this.model.hasRealm() ? this.#apply(Apply.join) : toast(TOO_WEAK)));
    this.tap(this.goBtn, () => void this.#challenge());
  }

  async #challenge(): Promise<void> {
    if (this.model.hasRealm()) toast(TOO_STRONG);
    else if (await confirm({ contStr: trRich(QUESTION) })) this.#apply(Apply.challenge);
  }

  #apply(state: number): void {
    void this.applyFunc(ProtoType.YINLING_APPLY_REQ, state);
  }
}
