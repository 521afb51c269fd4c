import { removeTweens } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { NewyearConst } from '../NewyearConst';
import type { NewyearEvent, RedBag } from '../NewyearEvent';
import { NewyearRedQiangItem } from './NewyearRedQiangItem';
import { showBag, textsOf } from './redBags';

const POOL = 'NewyearRedQiangItem';
ObjectPool.register(POOL, () => new NewyearRedQiangItem());

/** Milliseconds that a bag falls, and then lies. */
const FALL = 20_000;
const REST = 5000;
/** The room beside where bags fall, and below where they land. */
const SIDE = 100;
const GROUND = 140;
const TILT = 12;

/** New red bags fall across whatever the player looks at. It closes with the last one. */
export class NewyearRedDropView extends skinned(BaseView<NewyearEvent>, 'NewyearRedDropSkin') {
  /** The figures by the ids of their bags. */
  readonly figures = new Map<Numeric, NewyearRedQiangItem>();

  /** Bags that are given fall besides those that wait. */
  override open(...bags: RedBag[]): void {
    super.open();
    this.fallView();
    this.own(() => ObjectPool.clearClass(POOL));
    for (const bag of bags) this.#drop(bag);
    this.#dropNew();
  }

  /** A taken bag comes as its id, one with nothing left for the player as its record. */
  override updateByModel(_model: BaseModel, changeId?: number, about?: Numeric | RedBag): void {
    const hides =
      changeId === ProtoType.ACT_HAPPY_TAKEMONEY_RES || changeId === NewyearConst.ACT_REFRESH_REDBAG;
    if (hides && about !== undefined) this.#hide(typeof about === 'object' ? about.uid : about);
    this.#dropNew();
  }

  #dropNew(): void {
    for (const bag of this.model.own.updateMoney.splice(0)) this.#drop(bag);
    this.#closeIfEmpty();
  }

  #drop(bag: RedBag): void {
    const figure = this.showGp.addChild(ObjectPool.pop<NewyearRedQiangItem>(POOL));
    this.figures.set(bag.uid, figure);
    figure.setName(tr(textsOf(bag.type).name));
    figure.setDiGrp(false);
    figure.setRootGrp(TILT);
    figure.visible = true;
    figure.position.set(Math.floor(Math.random() * (stage.width - 2 * SIDE)) + SIDE, -figure.height);
    figure.tapped = () => showBag(this.model, bag, true) || this.#hide(bag.uid);
    const takeOff = this.own(() => {
      removeTweens(figure);
      figure.tapped = undefined;
      figure.removeFromParent();
      this.figures.delete(bag.uid);
      ObjectPool.push(figure);
    });
    this.tween(figure).to({ y: stage.height - figure.height - GROUND }, FALL);
    this.after(FALL + REST, () => {
      takeOff();
      this.#closeIfEmpty();
    });
  }

  /** It falls on unseen. */
  #hide(uid: Numeric): void {
    const figure = this.figures.get(uid);
    if (figure) figure.visible = false;
  }

  #closeIfEmpty(): void {
    if (!this.showGp.children.length) this.closeSelf();
  }
}
