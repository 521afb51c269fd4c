/*
 * Draws the boss, his bar, the rankings and the attack buttons from the model, and passes the
 * player's taps on to attackTaps. Opening and closing are reported to the server. Model changes
 * arrive in updateByModel, which either adds a hit line or asks for a refresh, and for the quick
 * and the triple attack also starts the damage animation; for a normal attack the result popup
 * calls startLoad when it closes. The pending shield damage and the set of automatic attacks live
 * in the model, and this view empties them as it closes.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { NpcConfig } from '@/common/config/NpcConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { openHelp } from '@/common/popup/help/openHelp';
import type { MovieClip } from '@/engine/motion/MovieClip';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { Action, MovieName } from '@/framework/effects/clipNames';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { shortDamage } from '@/game/module/adventure/shared/bossLines';
import { showTopList } from '@/game/module/adventure/shared/topList';
import { tapAttack, tapAuto } from './attackTaps';
import { DAMAGE_TIME } from './FlyingDamage';
import { HitLines } from './HitLines';
import { WorldBossConfig } from './WorldBossConfig';
import { BossHit, type BossHitKind, WorldBossConst } from './WorldBossConst';
import type { WorldBossModel } from './WorldBossModel';

const TEXTS = {
  players: 10329,
  guilds: 10330,
  myDamage: 10310,
  myPlace: 10311,
  unranked: 10307,
  guildDamage: 10309,
  guildPlace: 10312,
  guildUnranked: 10308,
  endsIn: 10319,
  opensIn: 10323,
  killedBy: 10316,
  hitPoints: 10317,
  shield: 10318,
  autoNormal: 10390,
  autoQuick: 10424,
  cost: 10575,
  costShort: 10001,
  help: 10389,
};
/** The toasts with the damage of an attack. */
const DEALT: Readonly<Record<number, number>> = { [BossHit.QUICK]: 10419, [BossHit.TRI]: 10420 };

/** What the server is told of the screen. */
const WINDOW = { opened: 1, closed: 2 };

/** The world boss, how the player and his guild stand against him, and the three attacks. */
export class WorldBossView extends skinned(BaseView<WorldBossModel>, 'WorldBossSkin') {
  /**
   * Field initialisers run as soon as the base constructor returns, so the skin parts read here
   * and in #attacks must exist by then.
   */
  readonly #hitLines = new HitLines(this.barrageGp);
  /**
   * The normal attack has no price, which makes #showAttacks skip the cost for it.
   */
  readonly #attacks = [
    { kind: BossHit.NORMAL, button: this.playBtn, label: this.playLb, price: undefined },
    { kind: BossHit.QUICK, button: this.fastBtn, label: this.fastLb, price: this.fastIT },
    { kind: BossHit.TRI, button: this.heavyBtn, label: this.heavyLb, price: this.heavyIT },
  ];
  /**
   * The figure now on show, remembered so that a refresh with the same boss doesn't build its clip
   * anew.
   */
  #figure: { name: string; clip: MovieClip | undefined } | undefined;

  override open(): void {
    super.open();
    this.model.shieldMap.clear();
    // With the old name kept, #showFigure would return early for the same boss and add no clip
    // after reopening.
    this.#figure = undefined;
    this.#decorate();
    for (const { kind, label } of this.#attacks) {
      this.countdown(label, () => this.model.cooldownOf(kind), {
        format: 3,
        // A cooldown can run out without any news from the server, so its end has to redraw the
        // buttons itself.
        onEnd: () => this.#showAttacks(),
      });
    }
    void this.applyFunc(ProtoType.WORLDBOSS_WIN_REQ, WINDOW.opened);
  }

  override close(): void {
    super.close();
    this.model.shieldMap.clear();
    // Once this set is empty, comeBack has no automatic attack left to switch on again.
    this.model.automatic.clear();
    void this.applyFunc(ProtoType.WORLDBOSS_WIN_REQ, WINDOW.closed);
  }

  /** The automatic attacks went on waiting for a reply that was lost. */
  override comeBack(): void {
    // The server is told of the open screen first, then each attack still in the set is switched
    // on again.
    void this.applyFunc(ProtoType.WORLDBOSS_WIN_REQ, WINDOW.opened);
    for (const kind of this.model.automatic) this.applyFunc(WorldBossConst.SWITCH_AUTO, kind, true);
  }

  /**
   * #showPeriod must come before #showBar, which copies the visibility of the bar that #showPeriod
   * sets.
   */
  override refresh(): void {
    this.#showFigure();
    this.#showPeriod();
    this.#showBar();
    this.#showRanks();
    this.#showAttacks();
  }

  override updateByModel(_model: BaseModel, changeId?: number, gains?: unknown): void {
    // Hits only add a line and leave early, so that they don't cause a redraw of the whole screen.
    if (changeId === ProtoType.WORLDBOSS_HIT_PUSH) {
      this.#hitLines.show(this.model);
      return;
    }
    this.refreshSoon();
    if (changeId === ProtoType.WORLDBOSS_QUICKATK_RES) this.startLoad(BossHit.QUICK, gains);
    if (changeId === ProtoType.WORLDBOSS_MULTATK_RES) this.startLoad(BossHit.TRI, gains);
  }

  /** Lets the damage of an attack fly, to the boss and to his shield, and then its gains. */
  startLoad(kind: BossHitKind, gains?: unknown): void {
    // The damage comes from the model, so the model must already hold this attack's values when
    // startLoad is called. A normal attack has no entry in DEALT and gets no toast here; the
    // result popup shows its own.
    const { hurt, shieldMap } = this.model;
    const [shield, textId] = [shieldMap.get(kind), DEALT[kind]];
    this.flyBlood.fly(hurt);
    this.showGainsLater(gains, DAMAGE_TIME);
    if (textId) toast(textId, shortDamage(hurt));
    if (shield) this.flyShield.fly(shield);
    // Dropped once shown, or the next attack of this kind would let the same shield damage fly
    // again.
    shieldMap.delete(kind);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.myDB.setName(trRich(TEXTS.players));
    this.heDB.setName(trRich(TEXTS.guilds));
    this.tap(this.helpBtn, () => openHelp(TEXTS.help));
    this.tap(this.playBtn, () => tapAttack(BossHit.NORMAL));
    this.tap(this.fastBtn, () => tapAttack(BossHit.QUICK));
    this.tap(this.heavyBtn, () => tapAttack(BossHit.TRI));
    // The set is read at the moment of the tap, so the box switches off what is on by then.
    this.tap(this.playSB, () => tapAuto(BossHit.NORMAL, this.model.automatic.has(BossHit.NORMAL)));
    this.tap(this.fastSB, () => tapAuto(BossHit.QUICK, this.model.automatic.has(BossHit.QUICK)));
  }

  #decorate(): void {
    this.clip(this.topEffGp, 'sjboss_mc_bgtx', { blendMode: 'add' });
    this.clip(this.bottomEffGp, 'sjboss_mc_bgtx_bottom', { blendMode: 'add', scale: 1.25 });
    for (const group of [this.fireGp0, this.fireGp1, this.fireGp2]) this.clip(group, 'sjboss_mc_huoyan');
    for (const light of [this.fireImg0, this.fireImg1, this.fireImg2]) {
      // One round takes 170 + 160 + 250 + 220 = 800 ms and ends at the alpha it began with, so the
      // loop has no visible jump.
      this.tween(light, { loop: true })
        .set({ alpha: 0.38 })
        .to({ alpha: 0.23 }, 170)
        .to({ alpha: 0.37 }, 160)
        .to({ alpha: 0.19 }, 250)
        .to({ alpha: 0.38 }, 220);
    }
  }

  #showFigure(): void {
    const boss = NpcConfig.getBoss(this.model.gid);
    this.bossGp.visible = Boolean(this.model.gid);
    const name = boss && App.MCUtils.getSkinEffectName(boss.model, MovieName.Stand);
    // Without a boss or a clip name the old clip stays, hidden along with bossGp if there is no
    // gid.
    if (!name || name === this.#figure?.name) return;
    App.MCUtils.removeMc(this.#figure?.clip);
    // A missing or zero size falls back to 1, as a scale of 0 would make the figure vanish.
    const scale = WorldBossConfig.getInitNumber('bossShowSize') || 1;
    const clip = this.clip(this.effectGp, name, {
      scale,
      offsetX: 250,
      offsetY: 350,
      actionName: Action.Stand,
    });
    this.#figure = { name, clip };
  }

  /**
   * Switches between the running period and the wait for the next one. A kill counts here only
   * once the period's countdown is over; then the killer is named and the figure turns grey.
   */
  #showPeriod(): void {
    const { cd, ncd, kn } = this.model;
    const runs = cd.left() > 0;
    const isKilled = !runs && this.model.isKilled;
    this.openGp.visible = this.hpBar.visible = runs;
    this.killGp.visible = isKilled;
    this.killLb.textFlow = trRich(TEXTS.killedBy, kn);
    this.tipsImg.visible = !runs;
    this.tipsImg.source = isKilled ? 'sjboss_fonts_cgjs_png' : 'sjboss_fonts_cgtz_png';
    setGray(this.effectGp, isKilled);
    if (runs) {
      // When the period runs out, the refresh comes back here with runs false and takes the other
      // branch, which also ends the automatic attacks.
      this.countdown(this.timeLb, cd, { format: 1, textId: TEXTS.endsIn, onEnd: () => this.refresh() });
      return;
    }
    this.countdown(this.timeLb, ncd, { format: 1, textId: TEXTS.opensIn });
    // Else a connection that comes back in the next period would begin to use up items for quick attacks.
    this.model.automatic.clear();
  }

  /**
   * While a shield is up the bar shows the shield instead of the hit points.
   */
  #showBar(): void {
    const { s, barsLeft, bar } = this.model;
    const isShielded = s > 0;
    // Rounded down: 500 of 1000 gives 50, while 9 of 1000 gives 0 although some hit points are
    // left.
    const percent = Math.floor((bar.value * 100) / bar.maximum);
    this.hpBar.fullImg = isShielded ? 'tdzz_bar_blue_png' : 'tdzz_bar_red_png';
    // If no full shield is configured for the bars left, the present shield serves as its own
    // maximum and the bar looks full.
    this.hpBar.maximum = isShielded ? (WorldBossConfig.getFullShield(barsLeft) ?? s) : bar.maximum;
    this.hpBar.value = isShielded ? s : bar.value;
    this.hpLb.visible = this.hpBar.visible;
    this.hpLb.textFlow = isShielded ? trRich(TEXTS.shield, s) : trRich(TEXTS.hitPoints, percent, bar.bars);
  }

  #showRanks(): void {
    const { pd, pr, ld, lr, per, leg } = this.model;
    this.myLb.textFlow = trRich(TEXTS.myDamage, shortDamage(pd));
    this.myRankLb.textFlow = pr > 0 ? trRich(TEXTS.myPlace, pr) : trRich(TEXTS.unranked);
    this.heLb.textFlow = trRich(TEXTS.guildDamage, shortDamage(ld));
    // A guild place needs both a guild and a rank above 0; otherwise the line says unranked.
    this.heRankLb.textFlow =
      AvatarUtil.getLegionName() && lr > 0 ? trRich(TEXTS.guildPlace, lr) : trRich(TEXTS.guildUnranked);
    showTopList(this.myDB, per, shortDamage);
    showTopList(this.heDB, leg, shortDamage);
  }

  #showAttacks(): void {
    const { automatic, cd } = this.model;
    const runs = cd.left() > 0;
    const boxes = [
      [this.playSB, BossHit.NORMAL, TEXTS.autoNormal],
      [this.fastSB, BossHit.QUICK, TEXTS.autoQuick],
    ] as const;
    for (const [box, kind, text] of boxes) box.data = { isShow: automatic.has(kind), text: trRich(text) };
    for (const { kind, button, label, price } of this.#attacks) {
      // Outside the period no cooldown is shown, even if one is still running; the button is then
      // blocked by isCloseWorldBoss instead.
      const waits = runs && this.model.cooldownOf(kind).left() > 0;
      button.setUsable(!waits && !this.model.isCloseWorldBoss());
      label.visible = waits;
      if (!price) continue;
      const { k, v } = WorldBossConfig.getCost(kind);
      // The price gives way to the countdown label and returns when the cooldown ends.
      price.visible = !waits;
      price.setItemById(k, ItemUtils.isItemEnough({ k, v }) ? TEXTS.cost : TEXTS.costShort, v);
    }
    // Has to follow the loop, which sets playLb.visible.
    this.playImg.visible = this.playLb.visible;
  }
}
