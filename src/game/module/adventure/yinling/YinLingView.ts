import { NewShopType } from '@/common/config/NewShopType';
import { NpcConfig } from '@/common/config/NpcConfig';
import { confirm } from '@/common/confirm';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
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

/** Milliseconds in which the light falls, and fades. */
const FALL = 700;
const GLOW = 400;
/** From the corner of a star's mark to its middle, and how far the chart is shifted up. */
const HALF_STAR = 36;
const SKY_TOP = 20;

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
    const hasJoined = ap > 0;
    this.joinImg.visible = this.avatarBody.visible = this.lightGp.visible = hasJoined;
    this.goBtn.visible = this.joinBtn.visible = !hasJoined;
    this.goBtn.setRefusal(() => (this.model.hasRealm() ? TOO_STRONG : undefined));
    this.joinBtn.setRefusal(() => (this.model.hasRealm() ? undefined : TOO_WEAK));
    this.altarImg.source = hasJoined ? 'yl_img_altar2_png' : 'yl_img_altar_png';
    setList(this.itemList, strToCommIconRenderData(rewdes));
  }

  override updateByModel(_model: BaseModel, changeId?: number, { rst }: YinLingBody = {}): void {
    if (changeId === ProtoType.DIVERSION_APPLY_RES) void this.#showEntry(rst);
    this.refreshSoon();
  }

  override open(): void {
    super.open();
    this.avatarBody.update(App.ControllerManager.getControllerModel(ControllerConst.Avatar));
    this.clip(this.lightGp, 'yl_mc_light', { centred: true, blendMode: 'add' });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_yinling');
    this.tap(this.helpBtn, () => openHelp(yinLingHelp()));
    this.tap(this.exchangeBtn, () => {
      const shopId = NewShopType.STAR;
      App.ViewManager.open(ViewConst.DragonStore, { shopId });
    });
    this.tap(this.joinBtn, () => this.#apply(Apply.join));
    this.tap(this.goBtn, () => void this.#challenge());
  }

  /** After his fight, if there was one, the star's light comes down to the player on the altar. */
  async #showEntry(rst: FightReport | undefined): Promise<void> {
    if (rst) await playThenResult(rst, { result: (isWon) => (isWon ? undefined : { isSucceed: false }) });
    const { day, ap } = this.model.yinLingData;
    const star = this.model.getYinLing(day);
    if (!star || ap <= 0 || !this.isShow()) return;
    const { sparkImg, avatarBody, lightGp } = this;
    sparkImg.visible = true;
    this.tween(avatarBody).set({ alpha: 0 }).wait(FALL).to({ alpha: 1 }, GLOW);
    await this.tween(sparkImg)
      .set({ alpha: 1, scale: 1, x: star.x + HALF_STAR, y: star.y + HALF_STAR - SKY_TOP })
      .to({ x: lightGp.x, y: lightGp.y, scale: 1.6 }, FALL)
      .to({ alpha: 0, scale: 5 }, GLOW).finished;
    sparkImg.visible = false;
  }

  async #challenge(): Promise<void> {
    if (await confirm({ contStr: trRich(QUESTION) })) this.#apply(Apply.challenge);
  }

  #apply(state: number): void {
    void this.applyFunc(ProtoType.YINLING_APPLY_REQ, state);
  }
}
