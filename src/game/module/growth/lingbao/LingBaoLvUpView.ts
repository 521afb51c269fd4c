/*
 * Feeds a treasure one experience item per request, and offers the breakthrough instead when its
 * level is full. A reply for one item sends an orb to the bar, and the page holds back its redraw
 * until an orb lands. `#orbs` counts those in flight, and `#preLv` is the level that a landing is
 * compared with to decide on the level-up effect. A breakthrough sends no orb, so its reply is
 * celebrated at once.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { addLvUpEffect } from '@/common/display/motions';
import { setShown } from '@/common/display/setShown';
import { passes } from '@/common/gates';
import { namedPrice } from '@/common/growth/costText';
import { gainPop } from '@/common/growth/effects';
import { ItemUtils } from '@/common/ItemUtils';
import { openItemDetail } from '@/common/item/openItemDetail';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoPage } from './LingBaoPage';
import { roleAttributes } from './LingBaoVo';
import {
  COST_TEXTS,
  gainLines,
  heldText,
  showExperience,
  showReady,
  styledName,
  TOO_FEW,
} from './lingBaoLooks';

const AT_TOP = 11439;
const ORB = 'jys_db_djtx001';
const FLIGHT = 700;

/** Feeds a treasure with experience, and breaks through where a level asks for it. */
export class LingBaoLvUpView extends skinned(LingBaoPage, 'LingBaoLvUpSkin') {
  /** Which of the experience items is chosen. */
  curIndex = 0;
  /** The level when the last request was sent, or the first of those whose orbs are still on their way. */
  #preLv = 0;
  /**
   * Orbs in flight. Any number but 0 makes `refresh` return at once.
   */
  #orbs = 0;

  override updateByModel(model: BaseModel, change?: unknown, tid?: unknown): void {
    // Comes before the base class handles the update, so that a refresh from there already finds
    // the orb counted.
    if (change === ProtoType.SOULTREASURE_ONE_LEVEL_RES && tid === this.chosen) this.#flyOrb(this.model.ae);
    super.updateByModel(model);
    if (change === ProtoType.SOULTREASURE_BREACH_RES) this.#celebrate();
  }

  override refresh(): void {
    // Experience shows when its orb has brought it.
    if (this.#orbs) return;
    const { model, vo } = this;
    // Only the level is swapped, so star and ascension count alike in both columns.
    const column = (lv: number) => gainLines(roleAttributes({ ...vo, lv }), lv);
    const isDue = model.breachCost(vo) !== undefined;
    this.nameLab.textFlow = styledName(vo, 'paper');
    this.iconItem.playMc(vo);
    this.homeExp.text = `Lv.${vo.lv}`;
    showExperience(this.expBar, vo);
    // The last level has no row after it, so there is no second column.
    this.columns.show({ now: column(vo.lv), next: model.isTopLevel(vo) ? undefined : column(vo.lv + 1) });
    this.#showItems();
    this.desLab.visible = !isDue;
    setShown(this.useBtn, !isDue);
    setShown(this.jiLianBtn, !isDue && passes({ level: LingBaoConfig.getJiLianOpenLv() }));
    setShown(this.tuPoBtn, isDue);
    showReady(this.useBtn, model.getOneLvUpRedPoint(vo));
    showReady(this.tuPoBtn, model.getLvUpTupoRedPoint(vo));
  }

  protected override thingChanged(): void {
    this.curIndex = this.#orbs = 0;
    // Measured against the last treasure's level, a higher one here would pass for a rise.
    this.#preLv = this.vo.lv;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.useBtn, () => this.#use());
    this.tap(this.jiLianBtn, () => App.ViewManager.open(ViewConst.LingBaoJiLianView, this.chosen));
    this.tap(this.tuPoBtn, () => {
      const cost = this.model.breachCost(this.vo);
      const breach = () => this.#raise(() => this.applyFunc(ProtoType.SOULTREASURE_BREACH_REQ, this.chosen));
      // The request goes out only if the cost can be paid at the moment of the tap.
      if (cost && canPay(cost, says(TOO_FEW))) breach();
    });
  }

  /**
   * Shows one cell with the price while a breakthrough is due, otherwise a cell for each
   * experience item. These keep the order of the config, so `curIndex` fits both the list and the
   * cells.
   */
  #showItems(): void {
    const cell = (i: number) => ({ item: { i, c: ItemUtils.getItemCount(i) } });
    const cost = this.model.breachCost(this.vo);
    this.costRow.showItems(
      cost
        ? [
            {
              ...cell(cost.k),
              caption: namedPrice(cost, heldText(COST_TEXTS, ItemUtils.getItemCount(cost.k), cost.v)),
            },
          ]
        : LingBaoConfig.getExpItem().map((i, index) => ({
            ...cell(i),
            caption: ItemConfig.getItemName(i),
            isSel: index === this.curIndex,
            isChangAn: true,
            // The cells carry `isSel` as a fixed value, so the row is built again to move the
            // mark.
            callBack: () => {
              this.curIndex = index;
              this.#showItems();
            },
          })),
    );
  }

  #use(): void {
    const item = LingBaoConfig.getExpItem()[this.curIndex];
    // The level may be full already, though the button that breaks through comes only with the orb.
    if (item === undefined || this.model.breachCost(this.vo)) return;
    // Asked before the top level, so a player without the item hears of the shortage even there.
    if (!ItemUtils.isItemEnough(item, 1)) {
      toast(TOO_FEW);
      openItemDetail(item);
    } else if (this.model.isTopLevel(this.vo)) toast(AT_TOP);
    else this.#raise(() => this.applyFunc(ProtoType.SOULTREASURE_ONE_LEVEL_REQ, this.chosen, item));
  }

  /**
   * While orbs fly, the older level stays as the mark. Say an item is used at level 4 and its
   * reply brings 5: a second use before the orb lands must not set the mark to 5, or the landing
   * would see no rise.
   */
  #raise(send: () => void): void {
    if (!this.#orbs) this.#preLv = this.vo.lv;
    send();
  }

  /** From the item to the bar. */
  #flyOrb(gain: number): void {
    const { expBar } = this;
    // The row may have no cell at this index, and then the orb starts from the button.
    const item = this.costRow.list.cellAt(this.curIndex) ?? this.useBtn;
    // The end of the filled part, before this gain is shown: a value of 30 out of 120 on a bar 400
    // wide gives 100.
    const filled = Math.floor((expBar.value / expBar.maximum) * expBar.width);
    const { x, y } = this.toLocal({ x: filled, y: Math.floor(expBar.height / 2) }, expBar);
    const orb = this.addChild(Object.assign(new Group(), { includeInLayout: false }));
    orb.position.copyFrom(this.toLocal({ x: item.width / 2, y: item.height / 2 }, item));
    // Lets taps reach what lies beneath the orb.
    orb.eventMode = 'none';
    const drop = this.own(() => {
      App.DBUtils.removeEffect(orb, ORB);
      orb.removeFromParent();
    });
    this.skeleton(orb, ORB);
    this.#orbs++;
    this.tween(orb)
      .to({ x, y }, FLIGHT)
      .call(() => {
        drop();
        // Later orbs may be on their way; what has arrived shows all the same.
        const flying = this.#orbs - 1;
        // `refresh` would return at once with orbs counted, so the count is 0 just for the call.
        // With three in flight it goes from 3 to 0 and then to 2.
        this.#orbs = 0;
        this.refresh();
        this.#orbs = flying;
        gainPop(this.scope, this.expAdd, `+${gain}`);
        this.#celebrate();
      });
  }

  /**
   * Moves the mark up after comparing, so that orbs landing later don't celebrate the same rise
   * again.
   */
  #celebrate(): void {
    if (this.vo.lv > this.#preLv) addLvUpEffect(this.lvUpEffectGrp);
    this.#preLv = this.vo.lv;
  }
}
