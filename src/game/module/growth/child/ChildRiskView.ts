/*
 * Lists the adventures, starts the chosen one, and while it runs plays a looping fight over moving
 * scenery until the box can be opened for the reward. `refresh` derives everything from the model
 * and from `#chosen`; it also starts and stops the waves of monsters. A wave's motions belong to
 * one `Scope`, so ending that scope ends the fight as a whole. The player may look at another
 * adventure while one is running: the countdown stays, but road and fight stand still.
 */
import { FigureClip } from '@/common/figure/FigureClip';
import type { Wording } from '@/common/growth/wording';
import { say } from '@/common/growth/wording';
import { openHelp } from '@/common/popup/help/openHelp';
import { removeTweens } from '@/engine/motion/tween';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { xztx_mc_fag } from '@/framework/effects/descriptors';
import { formatByType } from '@/framework/helpers/durationText';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { pairListToStr, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { Scope } from '@/framework/view/Scope';
import { ChildConfig } from './ChildConfig';
import { JubenId } from './ChildConst';
import type { ChildModel } from './ChildModel';

/** The points that a strip of the landscape is long, and the milliseconds of one of its steps. */
const ROUND = 1440;
/**
 * A road's configured speed is the points it moves in one such step.
 */
const LAND_STEP = 30;
/** Where a monster comes from, and where it meets the child. */
const [FAR, NEAR] = [880, 380];
/**
 * One entry for each sparkle group, in order. With their delays they reach the box after 500, 850
 * and 820 milliseconds.
 */
const SPARKLES = [
  { scale: 1.5, delay: 0, time: 500 },
  { scale: 1, delay: 150, time: 700 },
  { scale: 0.8, delay: 220, time: 600 },
] as const;

/** Adventures: the child is away for a fixed time, fights its way through a landscape, and brings a reward. */
export class ChildRiskView extends skinned(BaseView<ChildModel>, 'ChildRiskSkin') {
  #chosen = 1;
  /** The waves of monsters, while the adventure that is shown runs. */
  #waves: Scope | undefined;
  /**
   * One clip serves all waves; each wave shows its own figure in it, and `#stopWaves` clears it.
   */
  readonly #monster = this.monsterGp.addChild(new FigureClip());

  override open(): void {
    super.open();
    const ids = ChildConfig.adventure.entries.map(([id]) => Number(id));
    // `cj` is 0 when no adventure is under way. Then the last open one in config order is chosen,
    // or 1 if none is open.
    this.#chosen = this.model.cj || (ids.findLast((id) => this.model.isRiskOpen(id)) ?? 1);
    this.riskList.reveal(ids.indexOf(this.#chosen));
    this.figure.chat(JubenId.juben1);
    // The waves have their own scope, kept in a field, so closing the view must end it explicitly.
    this.own(() => this.#stopWaves());
    App.MCUtils.setBtnEffect(this.boxImg, xztx_mc_fag, true);
  }

  override refresh(): void {
    const { model } = this;
    const { res, reward, name } = ChildConfig.adventure.get(this.#chosen) ?? {};
    // Only the adventure that is really running gets moving roads and monsters, not just any that
    // is selected meanwhile.
    const isOnItsWay = model.isRiskRunning && model.cj === this.#chosen;
    const slots = ChildConfig.adventure.entries.map(([key, row]) => {
      const id = Number(key);
      const isLocked = !model.isRiskOpen(id);
      const line = isLocked ? trRich(11259, row.openlv) : row.name;
      return { id, icon: row.icon, name: line, isLocked, isGray: isLocked, isSelected: id === this.#chosen };
    });
    // A tap on a locked entry explains itself and leaves the choice as it was.
    this.riskList.show(slots, ({ id, isLocked }) => {
      if (isLocked) toast(11276);
      else this.#chosen = id;
      this.refresh();
    });
    for (const [road, part, speed] of [
      [this.upperRoad, 'up', 'speedUp'],
      [this.lowerRoad, 'down', 'speedDown'],
    ] as const) {
      // A speed of 2 takes 1440 / 2 = 720 steps of 30 ms, so 21,600 ms a round. A speed of 0
      // counts as 1, which avoids a division by zero. A duration of 0 makes the road stand still.
      const duration = isOnItsWay ? (ROUND / (ChildConfig.getInitNumber(speed) || 1)) * LAND_STEP : 0;
      // The same picture is passed twice, so `ChildRoad` mirrors the middle one to make the edges
      // meet.
      road.show(`${res}_${part}_jpg`, `${res}_${part}_jpg`, ROUND, duration);
    }
    say(this.nameLb, name);
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.countLb.textFlow = trRich(10552, `  ${model.atNum}`);
    this.riskBtn.setRefusal(() => this.#refusal);
    this.claimLb.visible = model.isRiskOver;
    this.timeBar.visible = model.isRiskRunning;
    this.scope.redraw(() => model.isRiskRunning && this.#countDown());
    // `#waves` doubles as the sign that the fight is on. Without the check, each refresh during an
    // adventure would begin another series of waves beside the first.
    if (!isOnItsWay) this.#stopWaves();
    else if (!this.#waves) this.#startWaves();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // There is room over its head, where the tail of the bubble meets it.
    this.figure.bubble.position.set(-120, -270);
    this.tap(this.riskBtn, () => this.applyFunc(ProtoType.CHILD_ADVENTURE_REQ, this.#chosen, true));
    this.tap(this.recordBtn, () => this.#showRecords());
    this.tap(this.fullDlg.helpBtn, () => openHelp(13864));
    this.tap(this.boxImg, () => {
      const { cj, isRiskOver } = this.model;
      if (isRiskOver) App.ViewManager.open(ViewConst.ChildRewardView, cj);
    });
  }

  /** Why no adventure can begin. */
  get #refusal(): Wording | undefined {
    // The order matters: `cj` is still set when an adventure is over but unclaimed, so that case
    // has to be answered before the one of a running adventure. The attempts left in `atNum` count
    // only when nothing is under way.
    const { cj, atNum, isRiskOver } = this.model;
    if (isRiskOver) return 11277;
    if (cj) return cj === this.#chosen ? 11278 : trRich(11279, ChildConfig.adventure.get(cj)?.name);
    return atNum > 0 ? undefined : 11280;
  }

  #countDown(): void {
    const { nt, cj } = this.model;
    const fill = () => {
      this.timeBar.value = Math.floor(nt.left() / 1000);
      this.timeBar.labelDisplay.textFlow = trRich(11257, formatByType(nt.seconds() * 1000, 1));
    };
    // The bar measures whole seconds, like its value below. The 1 stands in for a missing or zero
    // time, so that the maximum is never 0.
    this.timeBar.maximum = toNumber(ChildConfig.adventure.get(cj)?.time) || 1;
    fill();
    this.every(250, fill);
  }

  #startWaves(): void {
    const waves = new Scope();
    this.#waves = waves;
    waves.every(ChildConfig.getInitNumber('monsterTimd') * 1000, () => this.#sendMonster(waves));
    // The first monster comes at once instead of after a whole interval.
    this.#sendMonster(waves);
  }

  /**
   * Also runs when no wave is active, on every refresh of an adventure that isn't on its way, so
   * it must bear being called repeatedly. It leaves the child standing.
   */
  #stopWaves(): void {
    this.#waves?.end();
    this.#waves = undefined;
    this.#monster.clear();
    this.figure.show(this.model.ch.skId, Action.Stand);
  }

  /**
   * With a `moveTime` of 3 seconds the child starts to strike at 2000 ms, the monster arrives at
   * 2200 ms and sends off the sparkles, has faded at 2700 ms, and the child walks on. `moveTime`
   * has to stay above one second for these differences to be positive.
   */
  #sendMonster(waves: Scope): void {
    const model = ChildConfig.adventure.get(this.#chosen)?.monster;
    const approach = ChildConfig.getInitNumber('moveTime') * 1000;
    const act = (action: string) => this.figure.show(this.model.ch.skId, action);
    act(Action.Move);
    // An adventure without a monster just lets the child walk.
    if (model === undefined) return;
    this.#monster.show(model, Action.Move);
    // The group is shared by all waves; a motion left from the previous one would pull against the
    // new one.
    removeTweens(this.monsterGp);
    waves
      .tween(this.monsterGp)
      .set({ x: FAR, alpha: 1 })
      .to({ x: NEAR }, approach - 800)
      .call(() => this.#sparkle(waves))
      .to({ alpha: 0 }, 500)
      .call(() => act(Action.Move));
    waves.every(approach - 1000, () => act(Action.Attack1), 1);
  }

  /** What a beaten monster leaves flies into the box. */
  #sparkle(waves: Scope): void {
    for (const [index, group] of [this.sparkGp1, this.sparkGp2, this.sparkGp3].entries()) {
      const { scale, delay, time } = SPARKLES[index] ?? SPARKLES[0];
      this.skeleton(group, 'lttx_mc_gdian');
      removeTweens(group);
      // If the waves end in mid-flight, the last step of the tween never comes, so the scope hides
      // the group itself.
      waves.own(() => Object.assign(group, { visible: false }));
      waves
        .tween(group)
        .wait(delay)
        .set({ x: NEAR, y: this.monsterGp.y - 80, scale, visible: true })
        .to({ x: this.boxImg.x + 55, y: this.boxImg.y + 55, scale: 0 }, time)
        .set({ visible: false });
    }
  }

  /**
   * Each record gives a numbered heading and then a line for each item; one without items leaves
   * the heading alone.
   */
  #showRecords(): void {
    const lines = this.model.rc.flatMap(({ ty, cj, ob = [] }, index) => [
      trRich(ty === 2 ? 11289 : 11287, index + 1),
      ...ob.map((item) => trRich(11286, ChildConfig.adventure.get(cj)?.name, pairListToStr([item]))),
    ]);
    App.ViewManager.open(ViewConst.CommRecord, { title: tr(10578), content: joinRich(lines) });
  }
}
