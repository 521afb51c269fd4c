/*
 * Lists the pets, shows the chosen one with its pieces and melt rewards, and sends requests to
 * melt once or ten times. The choice is kept as a tid, and the PetVo is looked up in the model
 * whenever it is needed, so a refresh shows current numbers. After a reply the gain is split into
 * its usual and its extra part, then a burst plays while the piece count rolls. The final refresh
 * puts the true count back and the buttons are released.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { namedPrice } from '@/common/growth/costText';
import { ItemUtils } from '@/common/ItemUtils';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { sumListItem, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from './PetConfig';
import type { PetMeltData } from './PetMeltItem';
import type { PetModel } from './PetModel';
import type { PetVo } from './PetVo';
import { lockPicture } from './petLooks';

const COLOURED = 6088;
/** The count of pieces rolls after so many milliseconds, so often, so fast. */
const ROLL = { start: 400, times: 6, pace: 70 };
/**
 * Milliseconds from the start of the burst to the sparks.
 */
const SPARKS_AFTER = 260;

/** The gain trembles over the pet, then flies to what the player holds. */
const BURST = [
  [
    'burstGp',
    { x: 300, y: 360, scale: 1, visible: true },
    [130, { x: 298, y: 353 }],
    [70, { x: 299, y: 346 }],
    [60, { y: 344 }],
    [70, { y: 342 }],
    70,
    [130, { y: 344 }],
    [70, { x: 311, y: 359 }],
    [530, { x: 105, y: 618, scale: 0 }],
    [0, { visible: false }],
  ],
] as const satisfies KeyframeRow[];

/** Melts the pieces of a pet into the currency of the pet shop. */
export class PetMeltView extends skinned(BaseView<PetModel>, 'PetMeltViewSkin') {
  /** The pets in the order of the opening: melting must not move them. */
  #tids: number[] = [];
  /**
   * Template id of the chosen pet, 0 if the list is empty. Async steps compare it with the tid
   * they began with to notice a change of pet.
   */
  #tid = 0;
  #stopBurst: (() => void) | undefined;

  override open(): void {
    super.open();
    // Only ids are kept; refresh() fetches the pets anew, so their order stays while their counts
    // change.
    this.#tids = this.model.getMeltList().map(({ tid }) => tid);
    this.#tid = this.#tids[0] ?? 0;
    // Each opening starts with both buttons enabled, whatever an earlier roll left.
    this.#lock(false);
  }

  override refresh(): void {
    const pet = this.#pet;
    this.petList.items = this.#tids.map(
      (tid): PetMeltData => ({ petVo: this.model.pet(tid), isSelect: tid === this.#tid }),
    );
    this.figure.show(pet.row?.model);
    this.nameLb.text = pet.n;
    this.numLb.text = String(pet.getPieceNums()[0]);
    this.lockImg.source = lockPicture(pet.sl === 1);
    this.rewardRow.show(PetConfig.getMeltReward(pet.quality).map(({ k, v }) => ({ item: { i: k, c: v } })));
    // Without a configured price, item 0 at a cost of 0 stands in, so the destructuring cannot
    // fail.
    const [{ k, v } = { k: 0, v: 0 }] = toPairList(PetConfig.getInitValue('xjCost'));
    for (const [costUi, runs] of [
      [this.costUi1, 1],
      [this.costUi2, 10],
    ] as const) {
      // Each button is checked for its own total: at a price of 2, the tenfold one turns red below
      // 20 held.
      const colour = ItemUtils.isItemEnough(k, runs * v) ? Palette.text : Palette.red;
      costUi.initItem(k, namedPrice({ k }, trRich(COLOURED, `0x${colour.toString(16)}`, runs * v)));
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.petList, 'itemtap', ({ item }: ItemTap<PetMeltData>) => {
      this.#tid = item.petVo.tid;
      this.refresh();
    });
    // It opens with them under the finger.
    this.oneBtn.costs = this.tenBtn.costs = true;
    this.tap(this.oneBtn, () => void this.#melt(1));
    this.tap(this.tenBtn, () => void this.#melt(10));
    this.tap(this.lockImg, () => this.applyFunc(ProtoType.PET_SACRIFICE_LOCK_REQ, this.#tid));
    this.tap(this.convertBtn, () => {
      const shopId = NewShopType.WELT;
      App.ViewManager.open(ViewConst.DragonStore, { shopId });
    });
  }

  get #pet(): PetVo {
    return this.model.pet(this.#tid);
  }

  #lock(isLocked: boolean): void {
    for (const button of [this.oneBtn, this.tenBtn]) button.enabled = !isLocked;
  }

  async #melt(runs: number): Promise<void> {
    // Taken before the wait, because a tap on the list can change #tid until the answer comes.
    const tid = this.#tid;
    const body = await this.answerTo(this.applyFunc(ProtoType.PET_SACRIFICE_REQ, tid, runs));
    // The player may have turned to another pet meanwhile.
    if (!body || tid !== this.#tid) return;
    const [base, extra] = PetConfig.getMeltReward(this.#pet.quality);
    // Sums what the reply granted and picks out the one item set by xjItem; a reply without it
    // counts as 0.
    const total = sumListItem(body.ob ?? []).find(({ k }) => k === PetConfig.getInitNumber('xjItem'))?.v ?? 0;
    // What the runs yield without any bonus. With a base of 5, ten runs give 50; if the reply
    // totals 62, the extra icon shows 12.
    const usual = (base?.v ?? 0) * runs;
    this.baseIcon.update(base && { i: base.k, c: usual }, true);
    this.extraIcon.update(extra && { i: extra.k, c: total - usual }, true);
    void this.#playMelt(tid);
  }

  async #playMelt(tid: number): Promise<void> {
    // Both buttons stay disabled until the roll is over, about 400 + 6 × 70 = 820 milliseconds.
    // The list stays open to taps.
    this.#lock(true);
    this.clip(this.sweepGp, 'pet_sp', { centred: true, playNum: 1 });
    this.#burst();
    await this.wait(ROLL.start);
    for (let roll = 0; roll < ROLL.times; roll++) {
      await this.wait(ROLL.pace);
      // Another pet was chosen, so its count must not be overwritten with random numbers. A break
      // and not a return, as the refresh and the unlocking below must still run.
      if (tid !== this.#tid) break;
      const [pieces] = this.#pet.getPieceNums();
      // A random number with at least as many digits as the real count: 45 pieces give 10 + 0 to
      // 44, so 10 to 54.
      this.numLb.text = String(10 ** (String(pieces).length - 1) + Math.floor(Math.random() * pieces));
    }
    // Replaces the last random number with the real count.
    this.refresh();
    this.#lock(false);
  }

  #burst(): void {
    // A burst still running from the melt before would move the same group.
    this.#stopBurst?.();
    this.#stopBurst = this.scope.play(playKeyframes(this, BURST));
    const sparks = [this.sparkGp1, this.sparkGp2];
    // Leftover sparks are cleared at once, the new ones start only after the delay.
    for (const group of sparks) App.MCUtils.removeEffect(group, 'pet_bz');
    this.after(SPARKS_AFTER, () => {
      for (const group of sparks) this.clip(group, 'pet_bz', { centred: true, playNum: 1 });
    });
  }
}
