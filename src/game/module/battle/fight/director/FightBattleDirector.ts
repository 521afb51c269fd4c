import { AvatarUtil } from '@/common/AvatarUtil';
import { SettingIds } from '@/common/config/SettingIds';
import { type BossSkin, FightObjSide, type FightReport } from '@/common/fight/FightReport';
import { clock } from '@/engine/clock';
import { services } from '@/framework/services';
import { Scope } from '@/framework/view/Scope';
import type { Battle, Order, Wave } from '../Battle';
import { FightClip } from '../component/FightClip';
import { FightCompManager } from '../component/FightCompManager';
import { FightCompPlayCtrl } from '../component/FightCompPlayCtrl';
import { FightD } from '../FightD';
import { FightLookConfig, type FightSetting } from '../FightLookConfig';
import { FightT } from '../FightT';
import { FightUtils } from '../FightUtils';
import { ReportReader } from '../ReportReader';
import { pause, run, type Script, together, until } from '../script';
import { removeDiscipleAssistant, summonDiscipleAssistant } from './disciples';
import { FightEffects } from './FightEffects';
import { FightField } from './FightField';
import type { FightScreen } from './FightScreen';
import { FightShow } from './FightShow';
import { FightTreasures } from './FightTreasures';
import { type FightCrew, FightTurn } from './FightTurn';
import { loadAhead } from './loadAhead';
import { playLingBaoEffect } from './playLingBaoEffect';

const SIDES = Object.values(FightObjSide);
/** Milliseconds for which the first turn of a wave waits for the pictures of its fighters: a line may be slow. */
const ARRIVAL = 8000;
/** The one formation that shines. */
const WATER = 'fz_mc_water3';

/** Plays one report on a screen: wave by wave, round by round, order by order. He decides nothing of the battle. */
export class FightBattleDirector {
  readonly field: FightField;
  readonly #crew: FightCrew;
  readonly #setting: FightSetting;
  /** Keeps what the skills of a wave show. */
  readonly #lights = new Scope();

  constructor(
    private readonly batView: FightScreen,
    playBossObj?: BossSkin,
  ) {
    this.#setting = { boss: playBossObj };
    const field = new FightField(batView, this.#setting);
    const show = new FightShow(batView, () => field.units);
    const effects = new FightEffects(field, show);
    const treasures = new FightTreasures(field, show, effects);
    this.field = field;
    this.#crew = { scope: new Scope(), ctr: new FightCompPlayCtrl(), field, show, effects, treasures };
  }

  /** Starts the replay, as the player or another role sees it. A report without a battle in it is over at once. */
  setReport(report: FightReport | null | undefined, viewRoleId = AvatarUtil.getAid()): void {
    FightCompManager.start();
    run(this.#crew.scope, this.#play(report ?? {}, viewRoleId), () => this.batView.onPlayEnd());
  }

  /** Stops the replay wherever it is, and takes all of it off the screen. */
  destroy(): void {
    this.#crew.scope.end();
    this.#lights.end();
    this.#crew.treasures.clear();
    this.field.removeAllGameObject();
    FightCompManager.stop();
  }

  /** Whether nobody stands on the field as a mere name. */
  get #isLoaded(): boolean {
    return this.field.units.every(({ figure }) => figure.isLoaded);
  }

  *#play(report: FightReport, viewer: number | undefined): Script {
    const battle = new ReportReader(report, viewer).read();
    const { waves } = battle;
    if (!waves.length) return;
    const { scope, ctr, treasures } = this.#crew;
    this.#setting.scene = battle.scene;
    for (const [index, wave] of waves.entries()) {
      const latest = clock.now() + ARRIVAL;
      treasures.clear();
      this.#lights.end();
      this.#lights.begin();
      this.batView.showRound(1, index + 1, waves.length);
      yield* index ? this.#changeArmies(wave) : this.#open(battle, wave);
      yield* until(scope, () => this.#isLoaded || clock.now() >= latest);
      for (const [round, orders] of wave.rounds.entries()) {
        this.batView.showRound(round + 1, index + 1, waves.length);
        treasures.setFaBaoObj(round + 1);
        for (const [turn, order] of orders.entries()) yield* this.#doActionByOrder(order, orders[turn + 1]);
      }
      yield* until(scope, () => !this.field.units.some(({ isBusy }) => isBusy));
    }
    yield ctr.wait(FightT.playEnd);
  }

  /** The first armies stand; their swords are called, or else their soul treasures meet. */
  *#open({ duel }: Battle, wave: Wave): Script {
    const { scope, ctr, treasures } = this.#crew;
    const callsSwords = !services.hasSetting(SettingIds.swordFight);
    this.#initCircle(wave);
    const units = SIDES.flatMap((side) => this.field.initFightItems(side, wave.armies[side], callsSwords));
    treasures.setFaBaoObj(1);
    // The figures go first.
    loadAhead(this.#lights, wave.rounds.flat());
    const riders = callsSwords ? units.filter(({ fighter, isAlive }) => fighter.sword && isAlive) : [];
    if (riders.length) {
      yield pause(scope, FightD.getTime(FightT.swordSummonShow));
      yield together(riders.map(({ figure }) => figure.playSwordEffect()));
      yield pause(scope, FightD.getTime(FightT.swordSummonDelay));
      for (const rider of riders) Object.assign(rider, rider.home);
    } else if (duel) {
      yield playLingBaoEffect(scope, this.batView, duel);
    }
    yield ctr.wait(FightT.play);
  }

  /** The dead leave and new armies fade in; one that stays keeps its units and their blood. */
  *#changeArmies({ armies, rounds }: Wave): Script {
    const { field, ctr, treasures } = this.#crew;
    field.removeDieGameObj();
    const entering = SIDES.filter((side) => armies[side] !== field.armyOf(side));
    for (const { scope, figure } of entering.flatMap((side) =>
      field.initFightItems(side, armies[side], false),
    )) {
      scope.tween(figure.body).set({ alpha: 0 }).to({ alpha: 1 }, FightD.getTime(FightT.enterPlay));
    }
    treasures.setFaBaoObj(1);
    loadAhead(this.#lights, rounds.flat());
    yield ctr.wait(FightT.enterPlay);
  }

  #initCircle({ armies }: Wave): void {
    for (const side of SIDES) {
      const holder = FightUtils.ofHalf([this.batView.leftCircleGrp, this.batView.rightCircleGrp], side);
      const { formation } = armies[side];
      const source = formation && FightLookConfig.getCircleClip(formation);
      holder.visible = Boolean(source);
      if (!source) continue;
      const clip = holder.addChild(new FightClip(FightD.CLIP_CENTRE));
      Object.assign(clip, { source, blendMode: source === WATER ? 'add' : 'inherit' });
      this.#crew.scope.own(() => clip.destroy());
    }
  }

  /** The order of somebody who is dead or isn't there is passed over. */
  *#doActionByOrder(order: Order, next: Order | undefined): Script {
    const crew = this.#crew;
    if (order.disciple && !this.field.getGameObject(order.actor)) yield* summonDiscipleAssistant(crew, order);
    const actor = this.field.find(order.actor);
    if (!actor) return;
    if (actor.isAlive) yield* new FightTurn(crew, order, actor).play();
    yield* removeDiscipleAssistant(crew, actor, next);
  }
}
