/*
 * Shows one deity in one of two states: before activation the progress of its pieces, afterwards
 * its level and the items that feed it. Each refresh reads the model and the tables again and
 * fills only the half that fits the state. The chosen food is the one thing kept here; the food
 * cells set it, and both feeding buttons send it. Buttons only send requests, and what they change
 * is read back from the model.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import type { CostItemData } from '@/common/growth/CostItem';
import { stampBurst } from '@/common/growth/effects';
import type { StepAction } from '@/common/growth/StepButton';
import { step } from '@/common/growth/step';
import { say } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { getResourcesStr } from '@/framework/helpers/numberText';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { GodRow, GodSkillRow } from './GodConfig';
import { GodConfig } from './GodConfig';
import { GodPage } from './GodPage';

/**
 * Sent as the type of a feeding request, to tell the two feeding buttons apart.
 */
const ONE_LEVEL = 1;
const ONE_KEY = 2;
/** The lights around the figure breathe in turns. */
const GLOW = 2000;
const BRIGHT = { alpha: 0.8 };
const DIM = { alpha: 0.3 };

/** A deity with its skills: activates it, feeds it experience, sends it to war. */
export class GodGodView extends skinned(GodPage, 'GodGodViewSkin') {
  /** The experience item that is fed; it stays from one deity to the next. */
  selectIid = 0;

  override open(gid?: number): void {
    super.open(gid);
    for (const side of [this.leftGp, this.rightGp]) this.clip(side, 'sl_mc_lightLoop');
    this.glowsGp.children.forEach((glow, index) => {
      const [first, second] = index % 2 ? [BRIGHT, DIM] : [DIM, BRIGHT];
      // Lights at even places start bright and those at odd places dim. Each ends a round where it
      // began, so the loop has no jump.
      this.tween(glow, { loop: true }).set(second).to(first, GLOW).to(second, GLOW);
    });
  }

  override refresh(): void {
    super.refresh();
    const { model, chosen: gid } = this;
    const row = GodConfig.base.get(gid);
    if (!row) return;
    const isActive = model.isActive(gid);
    this.figure.show(row.model);
    this.currentState = isActive ? 'active' : '';
    this.powerLb.text = `神灵战力 ${model.getGodPower(gid)}`;
    say(this.lvLb, trRich(isActive ? 14768 : 14767, model.getLv(gid)));
    this.skillList.items = GodConfig.getSkillCfg(gid, model.getPieceStar(gid));
    this.warBtn.label = tr(model.w === gid ? 14770 : 14769);
    if (isActive) this.#showLevel();
    else this.#showActivation(row);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const screens = App.ViewManager;
    this.tap(this.attrBtn, () => screens.open(ViewConst.GodAttrView, this.chosen, this.attrBtn));
    this.tap(this.warBtn, () => void this.#send());
    this.listen(this.skillList, 'itemtap', ({ item, cell }: ItemTap<GodSkillRow>) =>
      screens.open(ViewConst.GodSkillView, this.chosen, item.groupid, cell),
    );
  }

  /** To war, or back from there. */
  async #send(): Promise<void> {
    // A deity that is already at war is called back by sending 0 in place of its id.
    const request = this.applyFunc(ProtoType.GOD_WAR_REQ, this.model.w === this.chosen ? 0 : this.chosen);
    // The burst needs an answer and this deity at war afterwards, so calling it back shows none.
    // Both values are read again after the wait, since they may have changed meanwhile.
    if ((await this.answerTo(request)) && this.model.w === this.chosen)
      stampBurst(this.bannerGp, 'sl_fonts_war_png');
  }

  #showActivation({ id, name, spicon }: GodRow): void {
    const next = this.model.activeStep(id);
    const counts = [this.model.getActiveNum(id), GodConfig.piecesOf(id).length];
    // The two pictures are joined in one string: the first stands for missing pieces, the second
    // for a deity that is ready.
    this.pieceImg.source = splitMuilt(spicon, ',')[next.ready ? 1 : 0] ?? '';
    say(this.pieceLb, trRich(next.ready ? 14773 : 14772, name, ...counts));
    this.activeBtn.show(next, {
      label: 14771,
      glows: next.ready,
      run: () => this.applyFunc(ProtoType.GOD_ACT_REQ, id),
    });
  }

  #showLevel(): void {
    const { model, chosen: gid } = this;
    const next = model.levelStep(gid);
    const [level, value] = [model.getLv(gid), model.getExp(gid)];
    const row = GodConfig.levelRow(gid, level);
    const maximum = toNumber(row?.exp);
    const foods = GodConfig.itemList;
    // Has to come before the buttons and cells are built, as they read the choice. A choice
    // already made is kept, even when none of that item is left. Otherwise the first food that is
    // held is taken, or the first listed if none is: with 0 of the first and 3 of the second, the
    // second.
    if (!next.top)
      this.selectIid ||= (foods.find(({ k }) => ItemUtils.getItemCount(k) > 0) ?? foods[0])?.k ?? 0;
    // Both buttons need just one of the chosen item; they differ in label and type only.
    const feed = (label: number, type: number): StepAction => ({
      label,
      glows: next.ready,
      needs: step({ cost: { k: this.selectIid, v: 1 } }),
      run: () => this.applyFunc(ProtoType.GOD_LV_UP_REQ, gid, this.selectIid, type),
    });
    // The attributes of the next level are looked up in the table and are undefined where it has
    // no such row.
    this.panel.show({
      step: next,
      heading: trRich(14774, level),
      now: row?.attr,
      next: GodConfig.levelRow(gid, level + 1)?.attr,
      bar: { value, maximum, text: next.top ? '' : trRich(14775, value, maximum) },
      items: foods.map((food) => this.#foodCell(food)),
      button: feed(14777, ONE_LEVEL),
      twin: feed(14778, ONE_KEY),
      top: { image: 'sl_fonts_full_png' },
    });
  }

  #foodCell({ k, v }: ItemPair): CostItemData {
    // One count serves as the amount on the item and as the shortened number; `v` is the
    // experience that one of it gives.
    const held = ItemUtils.getItemCount(k);
    return {
      item: { i: k, c: held },
      numStr: getResourcesStr(held, 0.1),
      caption: joinRich([rich(ItemConfig.getItemName(k)), trRich(14776, v)], ' '),
      isSel: k === this.selectIid,
      callBack: () => {
        // The refresh moves the selection and rebuilds both buttons, whose need was worked out for
        // the item chosen before.
        this.selectIid = k;
        this.refresh();
      },
    };
  }
}
