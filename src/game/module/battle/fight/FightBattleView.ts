import { type Container, RenderLayer } from 'pixi.js';
import { setShown } from '@/common/display/setShown';
import type { BossSkin, FightReport } from '@/common/fight/FightReport';
import { clock } from '@/engine/clock';
import { guard } from '@/engine/guard';
import { removeTweens } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { whenWhole } from '@/engine/ui/comeWhole';
import { SoundConst } from '@/framework/sound/SoundConst';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { FightBattleDirector } from './director/FightBattleDirector';
import type { FightScreen } from './director/FightScreen';
import { FightConst } from './FightConst';
import { FightD } from './FightD';

const FIELD = 'zd_bg_zdcj01_jpg';
/** The places through which the field jolts with all who stand on it, and the milliseconds of each jolt. */
const SHOCK = [
  { x: -8, y: -14 },
  { x: 7, y: 11 },
  { x: -5, y: -7 },
  { x: 3, y: 4 },
  { x: 0, y: 0 },
];
const JOLT = 45;

/** The replay of a battle, with its speed and a way to skip it. The player's side stands right. */
export class FightBattleView extends skinned(BaseView, 'FightBattleSkin') implements FightScreen {
  director: FightBattleDirector | undefined;
  readonly labelLayer = this.fieldGp.addChildAt(new RenderLayer(), this.fieldGp.getChildIndex(this.skillGrp));

  /** For a test it asks who is to fight. */
  override open(isTest = false): void {
    super.open(isTest);
    this.testGp.visible = isTest;
    this.barGp.visible = !isTest;
    // A replay brings its own field.
    if (isTest) this.bgImg.source = FIELD;
    this.playMusic(SoundConst.fight1);
    // What was there stays in sight until the field has come; on a slow line the fight soon begins in the dark.
    whenWhole(this, stage.keepPicture());
    const stop = clock.onFrame('layout', () => {
      if (this.bgImg.isComing) return;
      stop();
      this.#hideCovered();
    });
    this.own(stop);
  }

  /** The callback comes once, when the replay is over, skipped, replaced or closed. */
  playReport(report?: FightReport | null, callBack?: () => void, owner?: unknown, boss?: BossSkin): void {
    const replaced = this.news ?? [];
    this.news = [() => callBack?.call(owner)];
    this.testGp.visible = false;
    this.barGp.visible = true;
    this.bgImg.source = report?.bgStr || FIELD;
    setShown(this.starInfo, Boolean(report?.stars));
    this.starInfo.initData(report?.stars ?? []);
    const director = new FightBattleDirector(this, boss);
    this.director = director;
    this.own(() => director.destroy());
    director.setReport(report);
    for (const tell of replaced) guard(tell);
  }

  override refresh(): void {
    this.speedBtn.label = `速度 ×${FightD.getSpeed()}`;
  }

  getSkillLayer(): Container {
    return this.skillGrp;
  }

  getToastLayer(): Container {
    return this.toastGrp;
  }

  shockGround(): void {
    removeTweens(this.groundGp);
    const jolts = this.tween(this.groundGp);
    for (const place of SHOCK) jolts.to(place, FightD.getTime(JOLT));
  }

  showRound(round: number, wave: number, waves: number): void {
    this.roundGp.visible = true;
    this.roundLb.text = `第 ${round} 回合`;
    this.waveLb.text = `第 ${wave}/${waves} 阵`;
    setShown(this.waveLb, waves > 1);
  }

  /** Over to its end or skipped. */
  onPlayEnd(): void {
    this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.skipBtn, () => this.onPlayEnd());
    this.tap(this.speedBtn, () => {
      FightD.speed = FightD.speed ? 0 : 1;
      this.refresh();
    });
    this.tap(this.idsBtn, () => {
      this.applyFunc(FightConst.FIGHT_TEST_REQ, Number(this.atkInput.text), Number(this.defInput.text));
    });
    this.tap(this.nameBtn, () => this.applyFunc(FightConst.FIGHT_TESTAVA_REQ, this.nameInput.text.trim()));
  }

  /** Its ground covers the stage: drawing what lies below would cost half of the frames on a slow phone. */
  #hideCovered(): void {
    const { children } = this.myParent;
    const { GAME, UI_Main, FIXED_UI } = LayerManager;
    const below = children.slice(0, children.indexOf(this));
    for (const covered of [GAME, UI_Main, FIXED_UI, ...below, this.nightRect]) {
      covered.renderable = false;
      this.own(() => {
        covered.renderable = true;
      });
    }
  }
}
