/*
 * Draws one monster of the hunt map from its record and turns a tap into an offer to attack.
 * Opening places the figure and keeps the callback; each update then chooses between the
 * protection countdown and the blood bar by the time left. While protection lasts, a repeating
 * timer runs the same update, so the bar turns to blood without a new record. A static field
 * shared by all panels holds the one whose buttons show. The panels are pooled, so closing has to
 * drop what opening has set.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import type { WarMap } from '@/common/warmap/WarMap';
import { skinned } from '@/engine/ui/Component';
import { Action } from '@/framework/effects/clipNames';
import { cutOffNum } from '@/framework/helpers/numberText';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { GrandHuntBossData } from './GrandHuntBossData';
import { GrandHuntConfig } from './GrandHuntConfig';
import { huntModel } from './huntAccess';
import { BAR_PACE } from './huntTexts';

/** How far the buttons reach from the middle of a monster. */
const REACH = 124;
const BLOOD = 13235;
const PROTECTED_FOR = 13251;
const PROTECTED = 13256;

/** A monster on the map, with its blood or its protection. A tap offers the attack. */
export class GrandHuntBossPanel extends skinned(BasePart, 'GrandHuntBossPanelSkin') {
  /** The one whose buttons show. */
  static selectPanel: GrandHuntBossPanel | undefined;

  readonly #figure = this.bossGp.addChild(new FigureClip());
  #boss: GrandHuntBossData | undefined;
  #map: WarMap | undefined;
  #attack: ((boss: GrandHuntBossData) => void) | undefined;
  #isCounting = false;

  constructor() {
    super();
    this.tap(this.tapGp, () => this.#choose());
    this.tap(this.cancelBtn, () => this.onCancel());
    this.tap(this.attackBtn, () => {
      if (this.#boss) this.#attack?.(this.#boss);
      this.onCancel();
    });
  }

  open(boss: GrandHuntBossData, map: WarMap, attack: (boss: GrandHuntBossData) => void): void {
    this.#map = map;
    this.#attack = attack;
    this.btnGp.visible = false;
    const npc = NpcConfig.getBoss(boss.gid);
    if (npc) this.#figure.show(npc.model, Action.Stand2);
    // A size of 0 would make the figure vanish, so it falls back to 1.
    this.bossGp.scale.set(GrandHuntConfig.getInitNumber('bossMapSize') || 1);
    this.nameLb.text = npc?.name ?? '';
    this.position.copyFrom(boss.getPos());
    this.update(boss);
  }

  update(boss: GrandHuntBossData): void {
    this.#boss = boss;
    const left = boss.getLeftTime();
    if (left > 0) this.#showProtection(left);
    else this.#showBlood(boss);
  }

  onCancel(): void {
    this.btnGp.visible = false;
    // Closing a panel that isn't the selected one must leave the other's selection alone.
    if (GrandHuntBossPanel.selectPanel === this) GrandHuntBossPanel.selectPanel = undefined;
  }

  close(): void {
    this.#endProtection();
    this.#figure.clear();
    this.onCancel();
    this.#boss = this.#map = this.#attack = undefined;
  }

  #showProtection(left: number): void {
    Object.assign(this.hpBar, {
      fullImg: 'tdzz_bar_blue_png',
      maximum: GrandHuntConfig.protectTime,
      value: left,
    });
    this.hpLb.textFlow = trRich(PROTECTED_FOR, Math.ceil(left / 1000));
    // Each tick of the timer below comes through here again. Without the flag it would start
    // another timer and another shield clip every time.
    if (this.#isCounting) return;
    this.#isCounting = true;
    this.every(BAR_PACE, () => this.#boss && this.update(this.#boss));
    const shield = GrandHuntConfig.getInitValue('protectEffect');
    if (shield) this.clip(this.shieldGp, shield, GrandHuntConfig.shield);
  }

  #showBlood({ t, n, hp }: GrandHuntBossData): void {
    this.#endProtection();
    Object.assign(this.hpBar, { fullImg: 'tdzz_bar_red_png', maximum: t, value: hp });
    const percent = t > 0 ? cutOffNum((hp * 100) / t, 0.1) : 0;
    // The text stays between 0.1 and 100: with 1 of 2000 left the share is 0.05, yet 0.1 is shown.
    // The bar in use counts too, so an n of 2 reads as 3.
    this.hpLb.textFlow = trRich(BLOOD, Math.min(100, Math.max(0.1, percent)), n + 1);
  }

  #endProtection(): void {
    this.#isCounting = false;
    this.beginScope();
  }

  #choose(): void {
    const model = huntModel();
    if (this.#boss?.isShielded()) {
      toast(PROTECTED);
      return;
    }
    if (model.checkReborn() || (this.#boss?.isb && model.checkBoss())) return;
    model.breakBox();
    model.onAuto();
    model.stopMove();
    // Read before the cancelling, which hides these buttons if they are the ones that show. A
    // second tap on the same monster thus puts them away.
    const wasChosen = this.btnGp.visible;
    GrandHuntBossPanel.selectPanel?.onCancel();
    if (wasChosen) return;
    this.btnGp.x = (this.#map?.shiftInto(this, REACH) ?? 0) - this.btnGp.width / 2;
    this.btnGp.visible = true;
    GrandHuntBossPanel.selectPanel = this;
  }
}

ObjectPool.register('GrandHuntBossPanel', () => new GrandHuntBossPanel());
