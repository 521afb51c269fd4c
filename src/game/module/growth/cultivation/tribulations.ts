import type { Container } from 'pixi.js';
import type { KeyframeRow, KeyframeStep } from '@/engine/motion/playKeyframes';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import type { FerryScene } from './FerryScene';

/** What tells one tribulation from the other. Times are milliseconds from the server's reply. */
export interface Tribulation {
  /** How small the figure and its peak become. */
  scale: number;
  /** The clips of the power that gathers and of the shield, and the size of the shield's glow. */
  gathering: string;
  shield: string;
  shieldGlow: number;
  /** Sets off what the sky does. */
  storm(scene: FerryScene): void;
  outcomeAt: number;
  /** New features show when the last light of a success begins, not when it is full. */
  showsFeaturesAtOnce: boolean;
  /** When each line of the story fades in. */
  lines: readonly number[];
}

/** A part, the values that it starts from, and its steps. */
export type Motions = readonly [part: Container, start: KeyframeRow[1], ...steps: KeyframeStep[]];

export const HIDE: KeyframeStep = [0, { visible: false }];

/** Steps of opacity, each as its target and its duration. */
const fades = (...steps: readonly (readonly [alpha: number, time: number])[]) =>
  steps.map(([alpha, time]): KeyframeStep => [time, { alpha }]);

const CLEAR = { alpha: 0 };

/** The lightning keeps time with the flashes, also when its clip is late. */
const LIGHTNING_AT = 6000;
const LIGHTNING_RATE = 12;
const STRIKES = [2, 9, 15, 21, 29];
const GREAT_STRIKE = 44;
const atFrame = (frame: number) => LIGHTNING_AT + ((frame - 1) * 1000) / LIGHTNING_RATE;

/** Thunder clouds, five strikes of lightning and a great one. */
export const mortalTribulation: Tribulation = {
  scale: 0.5,
  gathering: 'llxsAct',
  shield: 'leidunAct',
  shieldGlow: 1.5,
  storm(scene) {
    scene.after(2900, () => gatherClouds(scene));
    scene.after(LIGHTNING_AT, () => flash(scene));
    for (const frame of STRIKES) scene.after(atFrame(frame), () => explode(scene, 1, 1));
    scene.after(atFrame(GREAT_STRIKE), () => {
      explode(scene, 1.5, 2);
      scene.dropShield();
      scene.imgGy1.visible = false;
    });
  },
  outcomeAt: atFrame(GREAT_STRIKE + 1),
  showsFeaturesAtOnce: false,
  lines: [1580, 3750, 6330, 10000, 13000],
};

/** Four chains of thunder strike twice, a formation spreads, and five thunders fall. */
export const celestialTribulation: Tribulation = {
  scale: 0.41,
  gathering: 'dj_mc_xjllxs2',
  shield: 'dj_mc_xjldcx2',
  shieldGlow: 1.23,
  storm(scene) {
    scene.after(4000, () => strikeChains(scene, scene.firstChainsGp));
    scene.after(4666, () => strikeChains(scene, scene.secondChainsGp));
    scene.after(5166, () => spreadFormation(scene));
    scene.after(6830, () => dropFiveThunders(scene));
  },
  outcomeAt: 9500,
  showsFeaturesAtOnce: true,
  lines: [1580, 3750, 6830, 9000, 12000],
};

function gatherClouds(scene: FerryScene): void {
  scene.effect(scene.leiyunGp, 'leiyunAct');
  const flickers: Motions[] = [
    [scene.leiyun1, CLEAR, ...fades([1, 120], [0.3, 460], [0.9, 200], [0, 1800])],
    [scene.leiyun2, CLEAR, ...fades([0.2, 900], [1, 100], [0.4, 700], [0.8, 150], [0, 1150])],
    [scene.leiyun3, CLEAR, ...fades([0.3, 1500], [1, 170], [0, 1000])],
  ];
  scene.animate(flickers, true);
}

function flash(scene: FerryScene): void {
  scene.effect(scene.shangdianEff, 'shandianAct', {
    actionName: 'act',
    playNum: 1,
    frameRate: LIGHTNING_RATE,
  });
  const flashes = (peak: number) => [
    ...fades([peak, 80], [0, 500], [peak, 170], [0, 330], [peak, 170], [0, 330], [peak, 170], [0, 410]),
    ...fades([peak, 140], [0, 450], [0, 750], [1, 80], [0, 1020]),
    HIDE,
  ];
  scene.animate([
    [scene.imgDark1, CLEAR, ...flashes(0.5)],
    [scene.ycss, CLEAR, ...flashes(1)],
  ]);
}

function explode(scene: FerryScene, scale: number, shake: number): void {
  App.MCUtils.removeEffect(scene.baozhaEfft, 'baozhaAct');
  scene.effect(scene.baozhaEfft, 'baozhaAct', { scale, playNum: 1 });
  const down = (way: number) => ({ verticalCenter: way * shake });
  scene.animate([
    [scene.bz1, { alpha: 0, scale: 2.24 * scale }, 70, ...fades([1, 10], [0, 420]), HIDE],
    [scene.imgDark, {}, 50, [30, down(3)], [170, down(-2)], [80, down(0)]],
  ]);
}

function strikeChains(scene: FerryScene, holders: Container): void {
  holders.children.forEach((holder, index) => {
    scene.effect(holder, `dj_mc_xjldtl${index + 1}`, { playNum: 1 });
  });
}

const RIPPLES = 9;
const RIPPLE_PACE = 500;

function spreadFormation(scene: FerryScene): void {
  scene.animate([
    [scene.xjbj6, { alpha: 0, scale: 2 }, ...fades([1, 330], [0, 920])],
    [scene.xjbj5, { alpha: 0, scale: 2 }, ...fades([0.94, 250], [0, 830])],
  ]);
  const idle: Image[] = [];
  const ripple = () => {
    const ring = idle.pop() ?? scene.xjbj4Grp.addChild(newRipple());
    scene
      .tween(ring)
      .set({ alpha: 0, scale: 1 })
      .to({ alpha: 1, scale: 1.06 }, RIPPLE_PACE)
      .to({ alpha: 0, scale: 1.12 }, RIPPLE_PACE)
      .call(() => idle.push(ring));
  };
  ripple();
  scene.scope.every(RIPPLE_PACE, ripple, RIPPLES - 1);
}

function newRipple(): Image {
  const ring = new Image('dj_bg_xjbj_gy_004_png');
  ring.eventMode = 'none';
  ring.blendMode = 'add';
  ring.pivot.set(205, 82);
  return ring;
}

function dropFiveThunders(scene: FerryScene): void {
  scene.fourthGp.visible = true;
  scene.effect(scene.thunder5Grp, 'dj_mc_xjleidx', { playNum: 8, callBack: () => scene.dropShield() });
  const pulses = fades([0.48, 10], [0.25, 160], [0.5, 330], [0.25, 330], [0.5, 340], [0.94, 410]);
  scene.animate([
    [scene.xjbjgy002Img, CLEAR, ...pulses, ...fades([0.25, 500], [0, 470])],
    [scene.xjbjgy2003Img, CLEAR, ...fades([0.5, 2320], [0, 10])],
    [scene.xjbjgy005Img, CLEAR, ...fades([0.5, 10], [0.5, 2320], [0, 220])],
    [scene.xjbjgy001Img, CLEAR, 2330, ...fades([1, 10], [0.25, 490], [0, 500])],
    [scene.imgDark1, CLEAR, 2320, ...fades([1, 10], [0, 840])],
    [
      scene.xjbjgy003Img,
      { alpha: 0, scale: 1.07 },
      2320,
      [10, { alpha: 1 }],
      [250, { alpha: 0.25, scale: 1.85 }],
      [590, { alpha: 0, scale: 2.23 }],
    ],
  ]);
}
