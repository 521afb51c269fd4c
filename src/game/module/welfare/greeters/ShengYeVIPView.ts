/*
 * Shows how near the player is to the contact and, once revealed, the contact itself. The
 * shengYeVIP setting divides the two stages: refreshing reads it to pick the button's picture and
 * to show the contact and link, and the first tap of a qualified player marks it. From then on the
 * same button copies the contact.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { markSeen } from '@/common/markSeen';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { platform } from '@/platform/platforms';
import { isQualified, type VipState } from './vipContact';

const FIRST_WAY = 12359;
const SECOND_WAY = 12360;
const LINK = 12361;
const NOT_QUALIFIED = 12362;

/** How far the player is from the contact; then the contact, to be copied or scanned. */
export class ShengYeVIPView extends skinned(ActivityPage<ActivityBaseModel<VipState>>, 'ShengYeVIPViewSkin') {
  override open(): void {
    super.open();
    this.codeGp.visible = false;
    this.linkLb.textFlow = new Rich(`<u>${tr(LINK)}</u>`);
    this.tap(this.linkLb, () => (this.codeGp.visible = true));
    this.tap(this.codeGp, () => (this.codeGp.visible = false));
    this.tap(this.mainBtn, () => this.#claim());
  }

  override refresh(): void {
    const { sv, m, rg } = this.event.state;
    const isRevealed = this.#isRevealed;
    this.titleImg.source = sv.p ?? '';
    this.codeImg.source = sv.co ?? '';
    // The server's text spells a line break as a backslash and an n, which are turned into a real
    // break here.
    this.descLb.textFlow = new Rich((sv.txt ?? '').replaceAll('\\n', '\n'));
    this.contactLb.text = sv.ct ?? '';
    this.contactLb.visible = this.linkLb.visible = isRevealed;
    this.mainBtn.bgStr = isRevealed ? 'vipkf_btn_fz_png' : 'vipkf_btn_hq_png';
    // Grey is only for the stage before the reveal; afterwards the button stays lit whatever the
    // values are.
    this.mainBtn.setGrey(!isRevealed && !isQualified(this.event.state));
    this.rewardRow.show(strToCommIconRenderData(sv.aw));
    this.#showWay('first', FIRST_WAY, m, sv.rg1);
    this.#showWay('second', SECOND_WAY, rg, sv.rg2);
  }

  get #isRevealed(): boolean {
    return services.hasSetting(SettingIds.shengYeVIP) ?? false;
  }

  #showWay(way: 'first' | 'second', textId: number, value: number, threshold: number): void {
    // A threshold of 0 or less means there is no such way, so its whole group is hidden.
    setShown(this[`${way}Gp`], threshold > 0);
    this[`${way}Lb`].textFlow = trRich(textId, threshold);
    // The bar stops at its end, its label doesn't.
    Object.assign(this[`${way}Bar`], { textFor: () => `${value}/${threshold}`, maximum: threshold, value });
  }

  #claim(): void {
    const { state } = this.event;
    // Read before markSeen, so the tap that reveals the contact doesn't copy it as well; copying
    // starts with the next tap.
    const wasRevealed = this.#isRevealed;
    // One way is enough: with rg1 100 and m 40 the first fails, but rg2 50 and rg 60 still
    // qualify.
    const qualifies = isQualified(state);
    this.contactLb.visible = qualifies;
    if (!qualifies) toast(NOT_QUALIFIED);
    else if (!wasRevealed) markSeen(SettingIds.shengYeVIP);
    if (wasRevealed) platform.copyToClipboard(state.sv.ct ?? '');
  }
}
