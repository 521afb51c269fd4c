import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { Scope } from '@/framework/view/Scope';
import { ArenaConfig } from './ArenaConfig';
import type { StarPlayer } from './ArenaModel';

const { Arena } = ControllerConst;

const SCORE = 9186;
const CHANGE = 9205;

/** What tells an egg from a flower. The text `none` is for players who have no more to throw. */
const egg = {
  effect: 'egg',
  side: -1,
  points: 'eggs',
  colour: Palette.short,
  sign: ' -',
  left: 'eggsLeft',
  none: 9176,
} as const;
const flower = {
  effect: 'flower',
  side: 1,
  points: 'flowers',
  colour: '0x73df39',
  sign: ' +',
  left: 'flowersLeft',
  none: 9177,
} as const;

/** Milliseconds until one may throw again after an egg. */
const REST = 1500;
/** How far beside the middle the change of the score rises. */
const ASIDE = 64;

/** A star of the arena: an egg costs it points, a flower brings some. */
export class ArenaPlayerItem extends skinned(BaseCell<StarPlayer>, 'ArenaPlayerItemSkin') {
  /** What a throw has started. It plays out whatever news of the star come meanwhile. */
  readonly #thrown = new Scope();

  /** Shows what a throw has done. */
  showEff(isEgg: boolean): void {
    const { effect, points, colour, sign, side } = isEgg ? egg : flower;
    this.#thrown.begin();
    const clip = App.MCUtils.addUIEffectS(this.effectGp, effect, { playNum: 1, x: -70, y: -65 });
    this.#thrown.own(() => App.MCUtils.removeMc(clip));
    this.changeLb.horizontalCenter = side * ASIDE;
    this.changeLb.textFlow = trRich(CHANGE, colour, sign + ArenaConfig.getInitValue(points));
    this.#thrown.tween(this.changeLb).set({ alpha: 1, top: 60 }).to({ top: 20 }, 700).to({ alpha: 0 }, 500);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.changeLb.alpha = 0;
    this.tap(this.eggBtn, () => this.#throw(true));
    this.tap(this.flowerBtn, () => this.#throw(false));
  }

  protected override dataChanged(): void {
    const { name, gender, icons, score } = this.data;
    this.headIcon.update({ fvo: { ge: gender, ics: icons } });
    this.nameLb.text = name;
    this.scoreLb.textFlow = trRich(SCORE, score);
    this.#showButtons();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#thrown.begin();
    this.changeLb.alpha = 0;
  }

  #showButtons(): void {
    this.eggBtn.setUsable(!this.data.e);
    this.flowerBtn.setUsable(!this.data.f);
  }

  #throw(isEgg: boolean): void {
    const { left, none } = isEgg ? egg : flower;
    const { ControllerManager } = App;
    if (ControllerManager.getControllerModel(Arena)[left] <= 0) {
      toast(none);
      return;
    }
    if (isEgg) {
      this.eggBtn.enabled = this.flowerBtn.enabled = false;
      this.after(REST, () => this.#showButtons());
    }
    ControllerManager.applyFunc(Arena, ProtoType.COMPETITIVE_CONTRIBUTE_REQ, this.data.aid, isEgg);
  }
}
