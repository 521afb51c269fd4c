/*
 * Lists the help topics and shows the text of the selected one, with a jump to its screen if it
 * has a link. `childrenCreated` connects list and buttons, `open` fills the list and picks the
 * first topic, and later selections reach `#showTopic` through the list's change event.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { HelpConfig, type HelpRow } from './HelpConfig';

const TITLE = 9092;
const HIDE_BUTTON = 10014;
const HIDING = 10015;

/** What players ask, by topic. */
export class HelpView extends skinned(BaseView, 'HelpSkin') {
  override open(): void {
    super.open();
    this.topicList.items = HelpConfig.base.rows;
    this.topicList.selectedIndex = 0;
    this.#showTopic();
  }

  override refresh(): void {
    this.hideBtn.setShow(services.hasSetting(SettingIds.helpIcon));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    this.hideBtn.data = { text: trRich(HIDE_BUTTON) };
    this.listen(this.topicList, 'change', () => this.#showTopic());
    this.tap(this.hideBtn, () => this.#switchHelpButton());
    this.tap(this.jumpBtn, () => ViewMapUtils.jumpToDlg(this.#topic?.link ?? ''));
  }

  get #topic(): HelpRow | undefined {
    return this.topicList.selectedItem as HelpRow | undefined;
  }

  #showTopic(): void {
    // Without a selected topic the texts are empty and the jump button is hidden.
    const { name = '', desc = '', link } = this.#topic ?? {};
    this.nameLb.text = name;
    this.descLb.textFlow = new Rich(desc);
    // A new text starts at its top, however far the last one was scrolled.
    this.descScr.scrollY = 0;
    setShown(this.jumpBtn, Boolean(link));
  }

  /** Hides the help button of the home screen, or shows it again. */
  async #switchHelpButton(): Promise<void> {
    const { helpIcon, help } = SettingIds;
    // Only hiding asks for consent; an option that is already on is switched back without a
    // question.
    if (services.hasSetting(helpIcon) || (await agreesOnce(help, trRich(HIDING))))
      void this.applyFunc(ProtoType.SETTING_SELECT_REQ, helpIcon);
  }
}
