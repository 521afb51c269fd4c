/*
 * Shows the day's star, boss and rewards, and lets the player join or challenge. Each refresh
 * redraws everything from the model: ap decides whether the buttons or the joined state are seen,
 * and the realm decides which button refuses. Both ways end in #apply, which sends the state to
 * the server; a challenge asks for confirmation first. What the player sees afterwards depends on
 * the ap that comes back into the model.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { NpcConfig } from '@/common/config/NpcConfig';
import { confirm } from '@/common/confirm';
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { yinLingHelp } from './YinLingHelpView';
import type { YinLingModel } from './YinLingModel';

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
    // Until the day has a row, the empty object and the defaults let the rest of the method run
    // without a check for each field.
    const { name = '', describe, statename = '', monsterid, rewdes } = this.model.today ?? {};
    const star = this.model.getYinLing(day);
    this.dlg.title = name;
    // Copies x and y onto the marker. Days 1 to 7 have a star; for another day, such as 0, the
    // marker stays where it was.
    if (star) Object.assign(this.selectImg, star);
    this.descLb.textFlow = formatTextFlow(describe);
    this.lvLb.textFlow = trRich(REALM, statename);
    this.peopleLb.textFlow = trRich(BOSS, NpcConfig.getBaseData(monsterid)?.name ?? '');
    const hasJoined = ap > 0;
    this.joinImg.visible = this.avatarBody.visible = this.lightGp.visible = hasJoined;
    this.goBtn.visible = this.joinBtn.visible = !hasJoined;
    // The two refusals exclude each other: at or above the day's realm, challenging is refused as
    // too strong and joining is free, below it the reverse. As functions they can read the realm
    // anew each time they are called.
    this.goBtn.setRefusal(() => (this.model.hasRealm() ? TOO_STRONG : undefined));
    this.joinBtn.setRefusal(() => (this.model.hasRealm() ? undefined : TOO_WEAK));
    this.altarImg.source = hasJoined ? 'yl_img_altar2_png' : 'yl_img_altar_png';
    setList(this.itemList, strToCommIconRenderData(rewdes));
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

  async #challenge(): Promise<void> {
    // Declining sends nothing and leaves the screen as it is.
    if (await confirm({ contStr: trRich(QUESTION) })) this.#apply(Apply.challenge);
  }

  #apply(state: number): void {
    void this.applyFunc(ProtoType.YINLING_APPLY_REQ, state);
  }
}
