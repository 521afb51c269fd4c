/*
 * Runs the screen of a game in progress. Server news arrives in updateByModel, which passes it to
 * the map layer first and then redraws the holdings or the counts that it touches. Whatever
 * depends on time, such as poison, buffs and the small map, is redrawn by a short timer instead.
 * New holdings are found by comparing the model with a remembered copy. Leaving takes two steps: a
 * confirmed request, then the server's answer, which closes the view.
 */
import { confirm } from '@/common/confirm';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens } from '@/engine/motion/tween';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig } from '../BattlefieldConfig';
import {
  BattlefieldFieldText,
  BattlefieldItemType,
  BattlefieldPorpText,
  BattlefieldPorpType,
} from '../BattlefieldConst';
import type { BattlefieldModel } from '../BattlefieldModel';
import type { BattlefieldBody } from '../battlefieldRecords';
import type { ItemSlot } from '../items/BattlefieldItemItem';
import { BattlefieldMapLayer } from './BattlefieldMapLayer';

const QUIT = 14104;
const POISON_IN = 14165;

const { equip, skill, prop } = BattlefieldItemType;

/** What the player reads when he gets something of a kind. */
const GAINED = [
  [equip, 14192],
  [skill, 14193],
  [prop, 14194],
] as const;

const TICK = 100;
const FOLDING = 200;

/** A running game: the map, its small copy, the poison's clock, and what the player has. */
export class BattlefieldMainView extends skinned(BaseView<BattlefieldModel>, 'BattlefieldMainViewSkin') {
  readonly mapLayer = new BattlefieldMapLayer();
  /** What the player had at the last look, by kind, to tell what is new. */
  #myList: Readonly<Record<number, readonly number[]>> = {};
  #isFolded = false;

  /** Who is back after a lost connection has read the rules, and is in the middle of a fight. */
  override open(isBack = false): void {
    super.open(isBack);
    this.fullDlg.addHomeBottomIds(ViewConst.BattlefieldMainView);
    // Remembered before any news comes in, so that what he already holds isn't announced as
    // gained.
    this.#myList = this.#holdings();
    this.mapLayer.open();
    this.own(() => this.mapLayer.close());
    this.countdown(this.timeLb, () => this.model.ecd, { format: 3 });
    this.every(TICK, () => this.#tick());
    this.#tick();
    this.tween(this.buckleImg, { loop: true }).set({ alpha: 1 }).to({ alpha: 0 }, 830).to({ alpha: 1 }, 1660);
    if (this.model.t === 1 && !isBack) App.ViewManager.open(ViewConst.BattlefieldHelpView);
  }

  /** Leaving means giving up, so the player is asked. */
  override async closeSelf(): Promise<void> {
    if (!(await confirm({ contStr: trRich(QUIT, BattlefieldConfig.getInitValue('quitTime')) }))) return;
    // While the game runs the view stays open until the answer arrives in updateByModel; otherwise
    // it closes straight away.
    if (this.model.isPlaying) void this.applyFunc(ProtoType.WAN_XIAN_QUIT_REQ);
    else super.closeSelf();
  }

  override refresh(): void {
    this.#showHoldings();
    this.#showStatus();
  }

  override updateByModel(model: BaseModel, id?: number, body?: BattlefieldBody): void {
    if (model !== this.model) return;
    // Goes to the base class directly, since closeSelf of this class would ask the player again.
    if (id === ProtoType.WAN_XIAN_QUIT_RES) super.closeSelf();
    // What is gained while the view isn't shown stays out of the remembered list, so a later
    // change of the holdings still announces it.
    if (!body || !this.isShow()) return;
    this.mapLayer.update(body);
    if (body.e || body.sk || body.i) {
      this.#tellGains();
      this.#showHoldings();
    }
    if (body.k !== undefined || body.p || body.up || body.raid) this.#showStatus();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.mainGp.addChild(this.mapLayer);
    this.tap(this.downBtn, () => this.#fold());
    this.listen(this.equipList, 'itemtap', ({ item: { tid } }: ItemTap<ItemSlot>) => {
      this.mapLayer.onTap();
      // An empty slot has no tid, so a tap on it does no more than a tap on the map.
      if (tid) this.mapLayer.actions.onEquip(tid);
    });
  }

  #holdings(): Record<number, readonly number[]> {
    const { e, sk, i } = this.model;
    // Copies, so that a later change to the model's own lists can't alter the remembered state.
    return { [equip]: Object.values(e), [skill]: [...sk], [prop]: [...i] };
  }

  #tellGains(): void {
    const now = this.#holdings();
    for (const [kind, textId] of GAINED) {
      const before = [...(this.#myList[kind] ?? [])];
      for (const tid of now[kind] ?? []) {
        // Each old copy accounts for one new one: from 5 to 5,5,7 the player reads of one more 5
        // and of the 7. Mere reordering announces nothing.
        const index = before.indexOf(tid);
        if (index < 0) toast(textId, BattlefieldConfig.getItemName(kind, tid, true));
        else before.splice(index, 1);
      }
    }
    // Lost things leave the memory too, so getting one back is announced again.
    this.#myList = now;
  }

  #showHoldings(): void {
    const { e, sk, i } = this.model;
    const slots = (length: number) => Array.from({ length }, (_, index) => index);
    this.equipList.items = BattlefieldConfig.equipSlots.map((pos) => ({ type: equip, tid: e[pos], pos }));
    // Free places are shown as rows without a tid: with skillMax 4 and one skill held there are
    // three rows, two of them empty. Should he hold more, the list grows rather than hide any.
    this.skillList.items = slots(Math.max(sk.length, BattlefieldConfig.getInitNumber('skillMax') - 1)).map(
      (index) => ({ type: skill, tid: sk[index], pos: index + 1 }),
    );
    this.propList.items = slots(BattlefieldConfig.getInitNumber('propMax')).map((index) => ({
      tid: i[index],
    }));
  }

  #showStatus(): void {
    this.aliveLb.text = [...this.model.game.p.values()].filter(({ b }) => b).length;
    this.killLb.text = this.model.k;
  }

  #tick(): void {
    this.#countPoison();
    const { myVo, poisonedZones } = this.model;
    this.mapLayer.showPoison(poisonedZones);
    this.smallMap.updateTags(this.mapLayer.players.all, this.model.getLookTime() > 0);
    // The warning shows while his own zone is among the poisoned ones.
    this.buckleGp.visible = myVo !== undefined && poisonedZones.includes(BattlefieldConfig.zoneOf(myVo));
    this.#showBuffs();
  }

  /** The announced zone counts down, and is poisoned at the end. */
  #countPoison(): void {
    const { model } = this;
    // Once the time is up no zone is announced, which hides the line until the model names
    // another.
    if (!model.getPoisonTime()) model.pn = undefined;
    this.poisonGp.visible = model.pn !== undefined;
    const name = BattlefieldFieldText[model.pn ?? 0];
    if (this.poisonGp.visible)
      this.poisonLb.textFlow = trRich(POISON_IN, model.pcd.seconds(), name ? trRich(name) : '');
  }

  #showBuffs(): void {
    // The look buff runs on a clock of the model, so it is added to those that the map layer
    // keeps.
    const times = [
      ...this.mapLayer.buffs.of(this.model.myAid),
      [BattlefieldPorpType.look, this.model.eycd] as const,
    ];
    this.buffLb.textFlow = joinRich(
      times.flatMap(([kind, time]) => {
        // Kinds without a text and clocks that have run out add nothing to the line.
        const textId = BattlefieldPorpText[kind];
        return textId && time.left() ? [trRich(textId, time.seconds())] : [];
      }),
    );
  }

  /** The bag makes way for the map, or comes back. */
  #fold(): void {
    this.mapLayer.onTap();
    this.#isFolded = !this.#isFolded;
    this.currentState = this.#isFolded ? 'folded' : '';
    // A fold still under way is dropped first; its last step would otherwise set the visibility
    // for the wrong state.
    removeTweens(this.bagGp);
    // Taps stop reaching the bag at once, not when it has faded.
    this.bagGp.interactiveChildren = !this.#isFolded;
    // The bag is made visible before the fade, or its return couldn't be seen, and is hidden only
    // after fading out.
    this.tween(this.bagGp)
      .set({ visible: true })
      .to({ alpha: this.#isFolded ? 0 : 1 }, FOLDING, Ease.cubicOut)
      .set({ visible: !this.#isFolded });
  }
}
