/*
 * Lays out both sides of a report on the field and then walks through its rounds with timers. open
 * fills a map of fighters by slot name, and each hit's side and position are later turned into
 * such a name to find the body and its blood bar. The boss flag has to be set before the line-up,
 * because the names depend on it. Actions are awaited one by one, while the steps within an action
 * run on timers of their own. Both the skip button and the end of the rounds close the view.
 */
import { popImage, pushImage } from '@/common/display/pool';
import { FightFonts, FightPopup, popupMotions } from '@/common/fight/FightPopup';
import { stage } from '@/engine/Stage';
import type { Box } from '@/engine/ui/Box';
import { skinned } from '@/engine/ui/Component';
import { whenWhole } from '@/engine/ui/comeWhole';
import type { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FightConfig } from '@/game/module/battle/fight/FightConfig';
import { BeastConfig } from '../BeastConfig';
import { BeastFightItem } from './BeastFightItem';
import { BeastPos, type FieldSlot } from './BeastPos';
import {
  type BeastAction,
  type BeastHit,
  type BeastReport,
  type BeastUnit,
  BOSS_STYLE,
  checkRstIsRight,
  type FieldPlace,
  LEFT,
} from './BeastReport';

const MY_SIDE = 7130;
const OTHER_SIDE = 7131;
const BOSS_DAMAGE = 7132;

const RIGHT = 2;
/** Milliseconds before the first round, and of each of the four beats of an action. */
const OPENING = 1200;
const BEAT = 300;
const LUNGE = 15;

/** The effects of hits by the attacker's talent kind, and the point of their frames that lies on the target. */
const HIT_EFFECTS = ['di_gongji', 'shui_gongji', 'huo_gongji', 'feng_gongji'] as const;
const HIT_ANCHOR = { x: 228, y: 343 };
const POPUP_MOTION = { ...popupMotions.number, scale: 1 };

interface Fighter {
  unit: BeastUnit;
  slot: FieldSlot;
  body: BeastFightItem | Image;
}

/** Replays a fight of beasts, one action after another. It decides nothing. */
export class BeastFightView extends skinned(BaseView, 'BeastFightSkin') {
  #isBossFight = false;
  #bossDamage = 0;
  /** By the names of their slots. */
  readonly #fighters = new Map<string, Fighter>();

  /** `onEnd` is called once, however the replay ends. */
  override open(report: BeastReport, onEnd?: () => void): void {
    super.open(report, onEnd);
    // What was there stays in sight until the field has come.
    whenWhole(this, stage.keepPicture());
    // Owned by the view like the figures' cleanup, so that skipping reaches it as well as a replay
    // that runs to its end.
    if (onEnd) this.own(onEnd);
    this.news ??= [];
    if (report.log) {
      console.debug(report.log);
      checkRstIsRight(report);
    }
    this.#isBossFight = Number(report.s) === BOSS_STYLE;
    this.#bossDamage = 0;
    this.#fighters.clear();
    this.myhand.textFlow = trRich(MY_SIDE, report.l.hv);
    this.emhand.textFlow = trRich(OTHER_SIDE, report.r.hv);
    this.bossDM.textFlow = trRich(BOSS_DAMAGE, 0);
    this.bossDM.visible = this.#isBossFight;
    this.skipBtn.visible = false;
    this.#lineUp(LEFT, report.l.us);
    this.#lineUp(RIGHT, report.r.us);
    void this.#play(report);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.skipBtn, () => this.closeSelf());
  }

  #slotName({ s, p }: FieldPlace): string {
    if (s === LEFT) return `mypos${p}`;
    return this.#isBossFight ? 'boss' : `empos${p}`;
  }

  #barOf(side: number) {
    return side === LEFT ? this.mybar : this.embar;
  }

  #lineUp(side: number, units: readonly BeastUnit[]): void {
    const bar = this.#barOf(side);
    bar.maximum = units.reduce((sum, { thp }) => sum + thp, 0);
    bar.value = units.reduce((sum, { hp }) => sum + hp, 0);
    for (const unit of units) {
      const name = this.#slotName({ s: side, p: unit.p });
      const slot = BeastPos[name];
      // In a boss fight all units on the right share the name 'boss', so only the first gets a
      // body. Those passed over here still count in the side's bar above.
      if (!slot || this.#fighters.has(name)) continue;
      const body = name === 'boss' ? this.#makeBoss(unit, slot) : this.#makeFigure(unit, slot);
      this.#fighters.set(name, { unit, slot, body });
    }
  }

  #makeFigure(unit: BeastUnit, slot: FieldSlot): BeastFightItem {
    const figure = new BeastFightItem(unit, slot);
    this.#place(figure, slot);
    this.own(() => figure.removeFromParent());
    // Position 1 starts at once, 2 after 200 ms and 3 after 400 ms, so that neighbours in a column
    // don't bob in step.
    this.after((unit.p - 1) * 200, () => this.#bob(figure, 3, 300));
    return figure;
  }

  #makeBoss(unit: BeastUnit, slot: FieldSlot): Image {
    const picture = popImage(BeastConfig.base.get(unit.id)?.iconbig);
    this.#place(picture, slot);
    // The picture comes from a pool, so it has to leave the field before it is handed back.
    this.own(() => {
      picture.removeFromParent();
      pushImage(picture);
    });
    this.#bob(picture, 10, 500);
    return picture;
  }

  #place(body: Fighter['body'], { x, y, width, height }: FieldSlot): void {
    body.setSize(width, height);
    body.pivot.set(width / 2, height / 2);
    body.position.set(x, y);
    this.contGrp.addChild(body);
  }

  #bob(body: Box, height: number, time: number): void {
    const { y } = body;
    this.tween(body, { loop: true })
      .to({ y: y - height }, time)
      .to({ y }, time);
  }

  async #play({ s, rl }: BeastReport): Promise<void> {
    // maxtime both caps the rounds and stands in the label: with 5 rounds and a maxtime of 20 the
    // last label is 5/20, and with a maxtime of 3 the last two rounds are not played. Without a
    // row for the style, the report's own length counts and skipping is open from round 1.
    const { maxtime = rl.length, skipturn = 1 } = FightConfig.getStyleData(s) ?? {};
    this.roundLab.text = `1/${maxtime}`;
    await this.wait(OPENING);
    for (let number = 1; number <= Math.min(maxtime, rl.length); number++) {
      const round = rl[number - 1];
      // A missing or misnumbered round ends the replay early, but the view still closes below.
      if (round?.r !== number) {
        console.warn(round ? '当前回合战报播放下标不匹配' : `当前回合战报不存在,idx：${number - 1}`);
        break;
      }
      this.roundLab.text = `${number}/${maxtime}`;
      this.skipBtn.visible = number >= skipturn;
      for (const action of round.al ?? []) await this.#act(action);
    }
    this.closeSelf();
    console.debug('机关兽战斗结束了...');
  }

  /**
   * With a beat of 300 ms the attacker reaches its lunge at 300, when the effects start; numbers
   * and blood loss follow at 600, it is back at 900, and the next action may begin at 1200. An
   * attacker without a body doesn't move, yet its hits are still shown.
   */
  async #act(action: BeastAction): Promise<void> {
    const attacker = this.#fighters.get(this.#slotName(action));
    const hits = action.dl ?? [];
    if (attacker) {
      const { x } = attacker.slot;
      this.tween<Box>(attacker.body)
        .to({ x: x + (action.s === LEFT ? LUNGE : -LUNGE) }, BEAT)
        .wait(BEAT)
        .to({ x }, BEAT);
    }
    this.after(BEAT, () => {
      for (const hit of hits) this.#showTX(hit, attacker?.unit.t ?? 0);
    });
    this.after(2 * BEAT, () => {
      for (const hit of hits) {
        this.#playBloodFly(hit);
        if (!hit.m) this.#lossBlood(hit);
      }
    });
    await this.wait(4 * BEAT);
  }

  /**
   * Talent 3 takes the third effect. An attacker without a body passes 0, which finds nothing and
   * falls back to the first.
   */
  #showTX(hit: BeastHit, talent: number): void {
    const slot = BeastPos[this.#slotName(hit)];
    if (!slot) return;
    // For mypos1, with its middle at 216,115, the effect is put at -12,-228, so that its anchor
    // lies on that middle.
    const place = { x: slot.x - HIT_ANCHOR.x, y: slot.y - HIT_ANCHOR.y };
    // Several targets show the same effect at once, where `clip` would keep only one.
    const effect = App.MCUtils.addUIEffect(this.contGrp, HIT_EFFECTS[talent - 1] ?? HIT_EFFECTS[0], {
      ...place,
      playNum: 1,
    });
    this.scope.ownEffect(effect, (shown) => App.MCUtils.removeMc(shown));
  }

  #playBloodFly(hit: BeastHit): void {
    const slot = BeastPos[this.#slotName(hit)];
    if (!slot) return;
    const look = hit.m
      ? { picture: 'zd_fonts_shanbicg_png' }
      : { picture: hit.c ? 'zd_fonts_baoj_png' : '', font: FightFonts.hurt, text: hit.d ? `-${hit.d}` : '' };
    const popup = new FightPopup(this.contGrp, { x: slot.x, y: slot.toastY }, look, POPUP_MOTION);
    popup.onStop = this.own(() => popup.stop());
  }

  /**
   * Damage is cut to the blood that is left: a hit of 500 on a beast with 300 takes 300 from its
   * own bar and from the side's. The boss has no bar of its own and uses the side's, so that one
   * is lowered just once and the damage total grows instead.
   */
  #lossBlood(hit: BeastHit): void {
    const body = this.#fighters.get(this.#slotName(hit))?.body;
    if (!body) return;
    const sideBar = this.#barOf(hit.s);
    const isBoss = !(body instanceof BeastFightItem);
    const bar = isBoss ? sideBar : body.bar;
    const taken = Math.min(hit.d ?? 0, bar.value);
    sideBar.value -= taken;
    if (isBoss) {
      this.#bossDamage += taken;
      this.bossDM.textFlow = trRich(BOSS_DAMAGE, this.#bossDamage);
    } else bar.value -= taken;
    if (bar.value > 0) return;
    body.removeFromParent();
    console.debug(isBoss ? 'boss已死亡' : `单位s:${hit.s},p:${hit.p}已死亡`);
  }
}
