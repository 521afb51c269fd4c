import { ownRole } from '@/common/gates';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { formatTextFlow } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BasePart } from '@/framework/view/BasePart';
import { DeityTravelConfig } from './DeityTravelConfig';
import { dressMonster, dressSword, dressTraveller, travellers } from './party';

/** The points after which the land repeats, and the milliseconds of one of its steps. */
const ROUND = 1440;
const STEP = 1000 / 60;
/** Where a monster sets out, where it meets the party, and the milliseconds by which it is there before the blow. */
const FAR = 830;
const NEAR = 400;
const EARLY = 400;
/** Where each spark starts and how long it flies to the box. */
const SPARKS = [
  { x: 340, y: 500, time: 500 },
  { x: 360, y: 520, time: 700 },
  { x: 380, y: 540, time: 600 },
] as const;
const BOX = { x: 636, y: 675 };
/** One look of the sword hangs lower than the others. */
const LOW_SWORD = { skinId: 10003, y: 628 };

/** The party on its way: the land rolls by, and at a steady beat a monster walks up and is struck down. */
export class DeityTravelScene extends skinned(BasePart, 'DeityTravelSceneSkin') {
  readonly #party = [this.mc1, this.mc2, this.mc3, this.mcPet1, this.mcPet2, this.mcPet3];
  readonly #sparks = [this.lightGp1, this.lightGp2, this.lightGp3];
  #beats = 0;
  #cancelApproach: (() => void) | undefined;

  /** Begins anew, with the party standing or on its way. */
  begin(isWalking: boolean): void {
    this.beginScope();
    const figures = [...this.#party, this.mcSword, this.mcMonter];
    this.own(() => {
      for (const figure of figures) figure.close();
    });
    for (const [index, traveller] of travellers().entries())
      dressTraveller(this.#party[index]!, traveller, isWalking);
    dressSword(this.mcSword, ownRole().swordId, isWalking);
    const { skinId } = App.ControllerManager.getControllerModel(ControllerConst.Sword);
    if (skinId === LOW_SWORD.skinId) this.mcSword.y = LOW_SWORD.y;
    this.mcMonter.visible = false;
    if (!isWalking) return;
    for (const spark of this.#sparks) this.skeleton(spark, 'lttx_mc_gdian');
    this.#sendMonster();
    this.#beats = 0;
    this.every(1000, () => this.#beat());
    this.#beat();
    this.talk();
  }

  /** Shows the land of the stage. On the way it passes. */
  showStage(): void {
    const { stage, isUnderWay } = travel();
    for (const [land, picture = '', speed] of [
      [this.upperLand, stage?.scenarioup, 'speedUp'],
      [this.lowerLand, stage?.scenariodown, 'speedDown'],
    ] as const) {
      land.show(picture, picture, ROUND, isUnderWay ? (ROUND / (setting(speed) || 1)) * STEP : 0);
    }
  }

  /** Lets somebody say a line now and then, the first after one such pause. */
  talk(): void {
    const line = () => {
      const text = DeityTravelConfig.playTxt();
      return text ? formatTextFlow(text) : undefined;
    };
    this.talkGp.talk({ every: setting('txtCD') * 1000, stays: setting('txtTime') * 1000, line });
  }

  #beat(): void {
    const length = setting('monsterTime') + setting('moveTime');
    if (++this.#beats % length !== 0) return;
    for (const figure of this.#party) if (figure.visible) figure.changeStateFC(String(figure.data));
    if (this.mcMonter.visible) this.mcMonter.changeStateFC(Action.Attacked, () => this.#sendMonster());
    this.after(length, () => this.#playLight());
  }

  #sendMonster(): void {
    const monster = this.mcMonter;
    removeTweens(monster);
    // The nose of a long one would be seen while it waits.
    Object.assign(monster, { x: FAR, visible: false });
    this.#cancelApproach?.();
    this.#cancelApproach = this.after(setting('monsterTime') * 1000, () => {
      dressMonster(monster, App.MathUtils.randomArray(String(travel().stage?.monster).split(',')));
      this.tween(monster).to({ x: NEAR }, setting('moveTime') * 1000 - EARLY);
    });
  }

  #playLight(): void {
    for (const [index, { x, y, time }] of SPARKS.entries()) {
      const spark = this.#sparks[index]!;
      removeTweens(spark);
      Object.assign(spark, { x, y, visible: true });
      this.tween(spark)
        .to(BOX, time)
        .call(() => (spark.visible = false));
    }
  }
}

const travel = () => App.ControllerManager.getControllerModel(ControllerConst.DeityTravel);
const setting = (key: string) => Math.trunc(DeityTravelConfig.getInitNumber(key));
