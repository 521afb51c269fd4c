/*
 * Sends the three kinds of attack on the world boss, merges their replies into the model and
 * repeats the attacks that are switched to automatic. Before a request goes out, the model notes
 * what it can take off the shield; the reply starts a cooldown, whose end tells the views and may
 * send the next attack. Automatic attacks thus run in a loop from reply to cooldown to request,
 * and the model's set of automatic kinds decides whether it goes on. The same class offers the
 * boss to the play cards, the home greetings and the shared rankings.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { playThenResult } from '@/common/fight/playThenResult';
import { homeGreetings } from '@/common/frame/homePieces';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { joinRich } from '@/engine/text/Rich';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { ModuleScope } from '@/framework/module/ModuleScope';
import type { Answer, RequestRow } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { shortDamage } from '@/game/module/adventure/shared/bossLines';
import { BossRankTab, bossModes, SmallRankType } from '@/game/module/adventure/shared/bossModes';
import { WorldBossRankView } from '@/game/module/adventure/shared/WorldBossRankView';
import { canPayAttack } from './canPayAttack';
import { FlyingDamage } from './FlyingDamage';
import { WorldBossConfig } from './WorldBossConfig';
import { BossHit, type BossHitKind, WorldBossConst } from './WorldBossConst';
import { type WorldBossBody, WorldBossModel } from './WorldBossModel';
import { WorldBossOpenView } from './WorldBossOpenView';
import { WorldBossResultView } from './WorldBossResultView';
import { WorldBossView } from './WorldBossView';

registerComponents('worldboss', { FlyingDamage });

const HELP = 10389;
const DAMAGE = 10324;
const SHIELD_DAMAGE = 10321;

const REQUESTS = {
  [BossHit.NORMAL]: ProtoType.WORLDBOSS_ATK_REQ,
  [BossHit.QUICK]: ProtoType.WORLDBOSS_QUICKATK_REQ,
  [BossHit.TRI]: ProtoType.WORLDBOSS_MULTATK_REQ,
};

/** One boss for the whole server, who is attacked in three ways while a period runs. */
export class WorldBossController extends BaseController<WorldBossModel> {
  /** The notice has been shown since the game started. */
  isShow = false;

  readonly #scope = new ModuleScope();
  /** What stops the wait for the end of each cooldown. */
  readonly #waits = new Map<BossHitKind, () => void>();

  constructor() {
    super(ControllerConst.WorldBoss, new WorldBossModel());
    this.views(LayerManager.UI_Main, { WorldBossView });
    this.views(LayerManager.UI_Popup, { WorldBossRankView, WorldBossResultView, WorldBossOpenView });
    this.requests<WorldBossBody>({
      WORLDBOSS_LOAD_REQ: { load: '世界Boss加载完成' },
      WORLDBOSS_WIN_REQ: { body: (st: number) => ({ st }), repeats: true },
      WORLDBOSS_ATK_REQ: {
        merge: (body) => this.#takeAttack(BossHit.NORMAL, body),
        outcome: (body) => this.#showBattle(body),
      },
      WORLDBOSS_QUICKATK_REQ: this.#strike(BossHit.QUICK),
      WORLDBOSS_MULTATK_REQ: this.#strike(BossHit.TRI),
    });
    this.pushes<WorldBossBody>({
      WORLDBOSS_PUSH: {},
      WORLDBOSS_HIT_PUSH: {
        notify: false,
        // A push without hits leaves the last rows in place and tells nobody. Otherwise the new
        // rows replace them first, so that listeners read the new ones.
        merge: ({ hits }) => {
          if (!hits?.length) return;
          this.model.hits = hits;
          this.model.notify(ProtoType.WORLDBOSS_HIT_PUSH);
        },
      },
    });
    this.registerFunc(WorldBossConst.ATTACK, this.#attack);
    this.registerFunc(WorldBossConst.SWITCH_AUTO, this.#switchAuto);
    this.#offer();
  }

  override onReset(): void {
    this.#scope.begin();
  }

  #offer(): void {
    const level = WorldBossConfig.getInitNumber('unlock');
    const day = WorldBossConfig.getInitNumber('severDate');
    playCards.set(PlayId.WorldBoss, {
      level,
      day,
      enter: () => App.ViewManager.open(ViewConst.WorldBossView),
      help: [HELP],
      isRed: () => !this.model.isCloseWorldBoss(),
    });
    homeGreetings.set(this.id, () => {
      const { b, cd } = this.model;
      // The mark is set only when the notice really opens. A player whose level or server day
      // falls short is therefore asked again at a later greeting.
      if (this.isShow || b === 0 || cd.value === -1) return;
      if (!AvatarUtil.getIsLvEnough(level) || !AvatarUtil.getIsSodEnough(day)) return;
      this.isShow = true;
      App.ViewManager.open(ViewConst.WorldBossOpenView);
    });
    bossModes.set(SmallRankType.WorldBoss, {
      config: WorldBossConfig,
      // Reads the model at each call, so the rankings show its present rows. The ALL tab gets the
      // guilds, the other one the players.
      standing: (tab) => {
        const { per, pr, pd, leg, lr, ld } = this.model;
        return tab === BossRankTab.ALL
          ? { rows: leg, place: lr, total: ld }
          : { rows: per, place: pr, total: pd };
      },
    });
  }

  /** An attack without a battle. The screen lets its gains follow the damage. */
  #strike(kind: BossHitKind): RequestRow<WorldBossBody> {
    return {
      merge: (body) => this.#takeAttack(kind, body),
      notify: ({ ob }) => [ob],
      // With the screen open this yields false, since the screen shows the gains itself; otherwise
      // they would be shown twice.
      gains: ({ ob }) => !App.ViewManager.isOpen(ViewConst.WorldBossView) && ob,
    };
  }

  /** Also a reply that comes too late begins a cooldown, at whose end an automatic attack goes on. */
  #takeAttack(kind: BossHitKind, body: WorldBossBody): void {
    // The merge must come first, for the cooldown read below is the one that this reply brings.
    this.model.updateData(body);
    this.#awaitCooldown(kind, this.model.cooldownOf(kind).value);
  }

  #attack(kind: BossHitKind): Promise<Answer> {
    // Noted before the request, while s is still the shield that the attack meets. If an attack
    // takes 50 and 30 are left, 30 is noted.
    this.model.setShieldType(kind);
    return this.send(REQUESTS[kind]);
  }

  /**
   * Switching off does not stop a wait that is running: at its end #repeat no longer finds the
   * kind in the set and merely tells the views.
   */
  #switchAuto(kind: BossHitKind, isOn: boolean): void {
    const { automatic } = this.model;
    if (isOn) automatic.add(kind);
    else automatic.delete(kind);
    this.model.notify(WorldBossConst.ATTACKS_CHANGED);
    if (!isOn) return;
    // What remains now, not the value last told, as time has passed since the reply. With nothing
    // left the attack starts at once.
    const left = this.model.cooldownOf(kind).left();
    if (left) this.#awaitCooldown(kind, left);
    else void this.#attack(kind);
  }

  #awaitCooldown(kind: BossHitKind, time: number): void {
    // Each kind has one wait at most. If the old one went on beside the new, both ends would send
    // an attack.
    this.#waits.get(kind)?.();
    this.#waits.set(
      kind,
      this.#scope.every(time, () => this.#repeat(kind), 1),
    );
  }

  #repeat(kind: BossHitKind): void {
    const { automatic } = this.model;
    // A quick attack that can no longer be paid for leaves the set before the notice, so that
    // listeners already see it switched off.
    if (kind === BossHit.QUICK && automatic.has(kind) && !canPayAttack(kind)) automatic.delete(kind);
    this.model.notify(WorldBossConst.ATTACKS_CHANGED);
    if (!automatic.has(kind)) return;
    // The result of the last battle would otherwise still be open when the next one starts.
    if (kind === BossHit.NORMAL) App.ViewManager.close(ViewConst.CommResultView);
    void this.#attack(kind);
  }

  #showBattle({ rst, hd = 0, ob }: WorldBossBody): void {
    // Without a report there is nothing to replay, and no result is shown.
    if (!rst) return;
    // That of this attack: the next one may begin before the replay ends.
    const shield = this.model.shieldMap.get(BossHit.NORMAL);
    // The shield line is left out when nothing was taken off, be it 0 or never noted.
    const lines = [trRich(DAMAGE, shortDamage(hd)), ...(shield ? [trRich(SHIELD_DAMAGE, shield)] : [])];
    const result = { isSucceed: true, succeedText: joinRich(lines, ''), rewardList: ob };
    void playThenResult(rst, { background: WorldBossConfig.getInitValue('fightScene'), result });
  }
}
