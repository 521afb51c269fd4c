/*
 * Lets the player pick one of four bosses, challenge it and buy more challenges. The chosen boss
 * lives in #boss, which open and a tap on an icon set and which refresh and the challenge button
 * read. The counts come from the model's slgVo, so refresh draws both the choice and the server's
 * numbers. #choices ties each kind to its icon and frame for drawing as well as for tapping.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BeastActConfig } from '../BeastActConfig';
import type { BeastActModel } from '../BeastActModel';
import { BeastTF, EmbattleMode } from '../BeastConst';

const CHALLENGES = 7125;
const HELP = 7126;
const BUY = 7142;

/** The trial: four bosses, and rewards by the damage done to one. */
export class BeastSLGView extends skinned(BaseView<BeastActModel>, 'BeastSLGViewSkin') {
  #boss: number = BeastTF.D;

  override open(boss: number = BeastTF.D): void {
    super.open(boss);
    this.#boss = boss;
  }

  override refresh(): void {
    const { rn, rbn } = this.model.slgVo;
    const { name, iconBig } = BeastActConfig.getBoss(this.#boss);
    // All four icons are drawn, but only the frame of the chosen boss is visible.
    for (const { kind, icon, frame } of this.#choices) {
      icon.source = BeastActConfig.getBoss(kind).titleImg;
      frame.visible = kind === this.#boss;
    }
    this.nameLab.text = name;
    this.beastImg.source = iconBig;
    this.hasLab.textFlow = trRich(
      CHALLENGES,
      rn,
      BeastActConfig.getFreeChallenges(DateUtils.getDateDesc().day),
    );
    // Follows the purchases left, not the challenges left: with rn 0 and rbn 2 the button shows,
    // with rn 3 and rbn 0 it doesn't.
    setShown(this.addBtn, rbn > 0);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const { kind, icon } of this.#choices) {
      // The choice is local to this screen, so nothing is sent; refresh must be called here to
      // move the frame and change the name and picture.
      this.tap(icon, () => {
        this.#boss = kind;
        this.refresh();
      });
    }
    this.bzBtn.viewData = [ViewConst.BeastEmbattleView, EmbattleMode.trial];
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.tap(this.addBtn, () => this.#buyChallenge());
    // The boss is looked up at the tap, so the request carries the tid of the one chosen then, not
    // of the one the screen opened with.
    this.tap(this.tzBtn, () =>
      this.applyFunc(ProtoType.MACHINEPLAY_TRIAL_CHALLENGE_REQ, BeastActConfig.getBoss(this.#boss).tid),
    );
  }

  get #choices() {
    return [
      { kind: BeastTF.D, icon: this.icon1, frame: this.iconl1 },
      { kind: BeastTF.S, icon: this.icon2, frame: this.iconl2 },
      { kind: BeastTF.H, icon: this.icon3, frame: this.iconl3 },
      { kind: BeastTF.F, icon: this.icon4, frame: this.iconl4 },
    ];
  }

  /**
   * The price is a pair of item k and count v. The question names the count, the item and the
   * purchases left, and the request goes out only after a yes.
   */
  async #buyChallenge(): Promise<void> {
    const { k, v } = toPair(BeastActConfig.getInitValue('buyGold'));
    const question = trRich(BUY, v, ItemConfig.getItemName(k), this.model.slgVo.rbn);
    if (await agreesOnce(SettingIds.slgBuyTip, question)) this.applyFunc(ProtoType.MACHINEPLAY_TRIAL_BUY_REQ);
  }
}
