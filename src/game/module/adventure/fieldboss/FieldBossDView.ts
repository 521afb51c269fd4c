/*
 * Shows a single boss and leads a tap on the attack button through to the request. The window
 * keeps just the boss's id and takes the record from the model at each redraw, so pushes and loads
 * show without further wiring. `#attack` checks what the player could still settle himself, such
 * as tokens, items and a confirmation, and `#send` then checks the state of the boss and the
 * cooldown. Lacking challenge items lead to the purchase window instead, which the add button
 * opens too.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { FigureClip } from '@/common/figure/FigureClip';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { toCommIconRDataList } from '@/framework/helpers/itemCells';
import { cutOffNum, getResourcesStr } from '@/framework/helpers/numberText';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BossConfig } from './BossConfig';
import { escapeLine, nextLine, titleOf } from './bossTexts';
import type { FieldBossModel } from './FieldBossModel';
import { FieldBossVo } from './FieldBossVo';

const HELD_FOR = 1716;
const NOBODYS = 1717;
const POWER = 1718;
const FIGHT_OCCUPIER = 1719;
const BUY_TITLE = 1720;
const BUY_TEXT = 1721;
const SHORT_OF = 1728;
const DEAD = 1729;
const ESCAPED = 1730;
const HOLDS_ANOTHER = 1733;

const MOST_TO_BUY = 99;

/** One boss: its health, rewards and occupier, and the attack on it. */
export class FieldBossDView extends skinned(BaseView<FieldBossModel>, 'FieldBossDViewSkin') {
  readonly #figure = this.mcGp.addChild(new FigureClip());
  #bid = 0;

  /** A load makes all records anew, so none is kept. */
  get bossVo(): FieldBossVo {
    // Where the model has no such boss yet, a bare record stands in: nobody holds it, it is
    // neither dead nor escaped, and its health is full by the config.
    return this.model.getFieldBossVo(this.#bid) ?? new FieldBossVo({ bid: this.#bid });
  }

  override open({ bid }: Pick<FieldBossVo, 'bid'>): void {
    super.open();
    this.#bid = bid;
    this.lairImg.source = `ywys_img_lair${bid}_jpg`;
    const { npc } = this.bossVo;
    if (npc) this.#figure.show(npc.model);
    const row = this.bossVo.getFielConf();
    this.obList1.show(toCommIconRDataList(row?.reward));
    this.obList2.show(toCommIconRDataList(row?.randomrewardshow, true));
    // The countdowns run without any push, so the window redraws by itself. This also brings the
    // cost back once the player's own hold has run out.
    this.every(1000, () => this.refresh());
  }

  override refresh(): void {
    const boss = this.bossVo;
    const [value, maximum] = [boss.getHp(), boss.getHpMax()];
    // `Object.assign` sets the properties in the order written, so the bar has its new maximum
    // before the value.
    Object.assign(this.hpBar, { maximum, value });
    this.nameLb.textFlow = titleOf(boss);
    setGray(this.mcGp, boss.isDie());
    this.#showOccupier(boss);
    this.#showCost(boss);
    this.#showTimes();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Without a maximum the bar reads 0% instead of dividing by zero; 4350 of 17400 reads 25%.
    this.hpBar.textFor = (hp, full) => `${full ? cutOffNum((hp * 100) / full, 0.01) : 0}%`;
    this.tap(this.doBtn, () => this.#attack());
    this.tap(this.addBtn, () => this.#offerItems());
  }

  #showOccupier({ fvo }: FieldBossVo): void {
    for (const part of [this.avaIconGp, this.owerPowLb]) setShown(part, fvo !== undefined);
    this.owerLb.textFlow = fvo ? fvo.n : trRich(NOBODYS);
    if (!fvo) return;
    this.avaIconGp.update({ fvo });
    this.owerPowLb.textFlow = trRich(POWER, getResourcesStr(fvo.sc ?? 0, 0.01));
  }

  #showCost({ cost, shownCost }: FieldBossVo): void {
    this.costGp.visible = shownCost !== undefined;
    // `shownCost` prefers free tokens to challenge items. The button that buys challenge items
    // therefore shows only where no free tokens are asked, so that it never stands beside the
    // other price.
    setShown(this.addBtn, cost.free.v <= 0 && cost.challenge.v > 0);
    if (shownCost) this.costUi.setNamedCost(shownCost);
  }

  #showTimes(): void {
    const { model, bossVo } = this;
    this.escapeLb.textFlow = escapeLine(model, bossVo);
    this.nextLb.textFlow = nextLine(model);
    setShown(this.remainLb, model.getIsStart() && bossVo.getOcd() > 0);
    this.remainLb.textFlow = trRich(HELD_FOR, bossVo.getOcdStr());
  }

  async #attack(): Promise<void> {
    const boss = this.bossVo;
    const { free, challenge } = boss.cost;
    // Only another player's hold that is still running asks for a confirmation. Once its time is
    // up, `fvo` may still name him, but the attack goes ahead without a question.
    const isDefended = boss.isOccupy() && !boss.isOccupyByMe() && boss.getOcd() > 0;
    // The order decides which single message the player gets: a living boss held elsewhere comes
    // before any cost. With 2 challenge items needed and 1 owned, `missing` gives 1 and the
    // purchase opens instead of the attack.
    if (!this.model.getHasOccupyNum(boss.bid)) toast(HOLDS_ANOTHER);
    else if (missing(free) > 0) toast(SHORT_OF, ItemConfig.getItemName(free.k));
    else if (missing(challenge) > 0) this.#offerItems();
    else if (!isDefended || (await confirm({ contStr: trRich(FIGHT_OCCUPIER) }))) this.#send();
  }

  #send(): void {
    // The record is fetched anew, because the confirmation may have stood open for a while.
    // Meanwhile the boss can have died or escaped, or a load can have replaced its record.
    const boss = this.bossVo;
    if (boss.isDie()) toast(DEAD);
    else if (boss.isEscape()) toast(ESCAPED);
    else if (this.model.getFcd() > 0) App.ViewManager.open(ViewConst.FieldBossCd);
    else void this.applyFunc(ProtoType.BOSS_FIELDATK_REQ, boss.bid);
  }

  /**
   * The purchase starts at the number lacking, but at least at 1: with 2 needed and 5 owned
   * `missing` is -3, and the add button still offers 1.
   */
  #offerItems(): void {
    const { challenge } = this.bossVo.cost;
    const price = toPair(BossConfig.getInitValue('fieldItemPrice'));
    App.ViewManager.open(ViewConst.CommBuy, {
      title: tr(BUY_TITLE),
      desc: trRich(BUY_TEXT),
      buyId: challenge.k,
      costId: price.k,
      costPriceOne: price.v,
      useNum: Math.max(1, missing(challenge)),
      canUseNum: MOST_TO_BUY,
      isHideRemain: true,
      sumbitCB: (count) => void this.applyFunc(ProtoType.BOSS_FIELDBUY_REQ, count),
    });
  }
}

/**
 * How many of an item are lacking; zero or less means that there are enough.
 */
const missing = ({ k, v }: ItemPair) => v - ItemUtils.getItemCount(k);
