/*
 * Turns taps on the map and the bag into walks, toasts, views and server requests. A tap on a
 * monster or a thing first walks the player's own figure towards it, and the deed follows at once
 * when it is near enough, otherwise on arrival. Since the game goes on meanwhile, the deed looks
 * its object up again by uid. Picking up then branches by kind: a plain request, a refusal, or a
 * view that asks what to replace.
 */
import type { PointData } from 'pixi.js';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { App } from '@/framework/App';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType, BattlefieldPorpType, NONE } from '../BattlefieldConst';
import { hasVanished } from '../BattlefieldGame';
import { battlefieldModel } from '../battlefieldAccess';
import { cellText, type MapObject } from '../battlefieldRecords';
import type { BattlefieldGroundItem } from './BattlefieldGroundItem';
import type { BattlefieldMapLayer } from './BattlefieldMapLayer';
import type { BattlefieldMonsterPanel } from './BattlefieldMonsterPanel';
import type { BattlefieldPlayerPanel } from './BattlefieldPlayerPanel';
import { buffTime, isInvincible } from './BuffClocks';
import { cellOf } from './cells';

const NO_BETTER = 14096;
const SKILL_HELD = 14146;
const OWN_TRAP = 14148;
const GONE = 14177;
const WORN = 14178;
const PROP_HELD = 14179;
const PROTECTED = 14183;
const FOE_INVINCIBLE = 14189;
const SELF_INVINCIBLE = 14190;
const NO_HUNTING = 14191;

/** Why a consumable isn't used while its buff runs. */
const RUNS_ALREADY: Readonly<Record<number, number>> = {
  [BattlefieldPorpType.hide]: 14233,
  [BattlefieldPorpType.attack]: 14234,
  [BattlefieldPorpType.defense]: 14235,
  [BattlefieldPorpType.shield]: 14098,
  [BattlefieldPorpType.speed]: 14236,
  [BattlefieldPorpType.look]: 14237,
};

/** What the player does on the map, with all that can be checked before the server is asked. */
export class BattlefieldActions {
  constructor(private readonly map: BattlefieldMapLayer) {}

  /** He sets off at once. */
  walkTo(cell: GridPos, arrived?: () => void): void {
    // The server hears of the walk only if the figure accepts it.
    if (this.map.myPanel?.goTo(cell, arrived)) void this.tellMove(cell);
  }

  /** Tells the server where he goes. He turns back if it doesn't agree. */
  async tellMove(cell: GridPos): Promise<void> {
    // This collection is kept across the wait, so the cell is removed from the one it was added
    // to, even if the figure has been replaced by then.
    const moves = this.map.myPanel?.moves;
    moves?.add(cell);
    const answer = await applyFunc(ProtoType.WAN_XIAN_MOVE_REQ, cellText(cell));
    moves?.delete(cell);
    const { myPanel } = this.map;
    // A refusal counts only while he still heads for that cell. If he was sent to A and then to B,
    // a late refusal of A leaves the walk to B alone.
    if (!answer?.ok && isSameCell(cell, myPanel?.end)) myPanel?.goTo(myPanel.vo);
  }

  /**
   * The foe's invincibility is named first when both are invincible.
   */
  attackPlayer(panel: BattlefieldPlayerPanel): void {
    const { myPanel } = this.map;
    if (!myPanel) return;
    if (isInvincible(panel.vo)) toast(FOE_INVINCIBLE);
    else if (isInvincible(myPanel.vo)) toast(SELF_INVINCIBLE);
    else void this.engage(panel, false);
  }

  /** A fight with another figure, or the chase that leads to one; begun by the player, or by that robot. */
  async engage(other: BattlefieldPlayerPanel, byRobot: boolean): Promise<Answer | null> {
    // Distance alone chooses between the blow and the chase.
    const isNear = this.#isWithin(other, 'attackRange');
    const request = isNear ? ProtoType.WAN_XIAN_ATK_PLAYER_REQ : ProtoType.WAN_XIAN_FOLLOW_REQ;
    return applyFunc(request, other.vo.aid, byRobot);
  }

  onMonster(monster: BattlefieldMonsterPanel): void {
    this.map.onTap();
    if (!this.#mayMove()) return;
    // The uid is kept rather than the panel, because the monster may be gone when he arrives.
    const { uid } = monster.vo;
    if (isInvincible(battlefieldModel().myVo)) toast(NO_HUNTING);
    else this.#approach(monster, () => this.#attackMonster(uid));
  }

  onItem(item: BattlefieldGroundItem): void {
    this.map.onTap();
    const { uid } = item.vo;
    if (this.#mayMove()) this.#approach(item, () => this.pickupItem(uid));
  }

  /** A worn piece is compared with one for its slot that lies within reach; without one it shows its details. */
  onEquip(tid: number): void {
    // An unknown piece gives NaN, which equals nothing, so it never finds a rival.
    const slotOf = (id: number | undefined) => Number(BattlefieldConfig.equip.get(id)?.type);
    const rival = this.map.items.all
      .filter(({ vo }) => vo.t === BattlefieldItemType.equip && vo.tid !== tid)
      .find((item) => slotOf(item.vo.tid) === slotOf(tid) && this.#isWithin(item, 'pickupLimits'));
    // The first match is taken, not the nearest. The view gets a copy of the record, so later
    // changes to its fields don't reach what is shown.
    if (rival) App.ViewManager.open(ViewConst.BattlefieldEquipView, { ...rival.vo }, tid);
    else App.ViewManager.open(ViewConst.BattlefieldEquipDetailsView, tid);
  }

  pickupItem(uid: number): void {
    const { game, myAid } = battlefieldModel();
    const object = game.m.get(uid);
    // What can't be had any more is also dropped from the map, so that it can't be tapped again.
    if (!object || hasVanished(object)) {
      this.map.forget(uid);
      toast(GONE);
      return;
    }
    const kept = object.pcd?.left() ?? 0;
    // Others must wait while the protection runs; its owner needn't. The milliseconds are rounded
    // down but never to 0: 2500 reads 2, and 400 reads 1.
    if (kept > 0 && object.aid !== myAid) toast(PROTECTED, Math.max(1, Math.floor(kept / 1000)));
    else if (object.t === BattlefieldItemType.equip) pickEquip(object);
    else if (object.t === BattlefieldItemType.skill) pickSkill(object);
    else if (object.t === BattlefieldItemType.prop) pickProp(object);
  }

  /** Whether a consumable of the bag may be used now. */
  onUse(tid: number): boolean {
    const model = battlefieldModel();
    const kind = BattlefieldConfig.typeOf(tid);
    // These two depend on his position, so they go through #halt and skip the check for a running
    // buff.
    if (kind === BattlefieldPorpType.trap || kind === BattlefieldPorpType.go) return this.#halt(kind);
    if (kind === BattlefieldPorpType.shield && !model.myVo) return false;
    // A kind without an entry may be used again while it runs. The look buff has its clock in the
    // model, the others in the buffs of his own record.
    const refusal = RUNS_ALREADY[kind];
    const left = kind === BattlefieldPorpType.look ? model.getLookTime() : buffTime(model.myVo, kind);
    if (!refusal || !left) return true;
    toast(refusal);
    return false;
  }

  /** Traps and jumps begin on the cell where he is. */
  #halt(kind: number): boolean {
    const { myPanel } = this.map;
    if (!this.#mayMove() || !myPanel) return false;
    const { game, myAid } = battlefieldModel();
    const cell = cellOf(myPanel);
    // Walking to his own cell ends a walk under way. It happens before the trap check, so he stops
    // even when the trap is refused.
    this.walkTo(cell);
    if (kind !== BattlefieldPorpType.trap) return true;
    if (game.trapAt(cell)?.aid === myAid) {
      toast(OWN_TRAP);
      return false;
    }
    this.map.walkCell(cell, myAid);
    return true;
  }

  #attackMonster(uid: number): void {
    // Looked up again, as the monster may have been beaten during the walk.
    if (battlefieldModel().game.m.has(uid)) void applyFunc(ProtoType.WAN_XIAN_ATK_MONSTER_REQ, uid);
    else toast(GONE);
  }

  /**
   * Walks to the target in both cases. In reach, the deed is done now and nothing is planned for
   * the arrival; otherwise it becomes the plan, replacing that of an earlier tap.
   */
  #approach(target: PointData, act: () => void): void {
    const isNear = this.#isWithin(target, 'pickupLimits');
    const arrived = isNear ? undefined : act;
    this.walkTo(cellOf(target), arrived);
    // He may have been on his way there already, for the same or for nothing.
    this.map.myPanel?.planArrival(arrived);
    if (isNear) act();
  }

  #mayMove(): boolean {
    return battlefieldModel().checkMove() && this.map.myPanel !== undefined;
  }

  /**
   * The limit itself still counts as near. Without a figure of his own nothing is.
   */
  #isWithin(target: PointData, reach: 'attackRange' | 'pickupLimits'): boolean {
    const { myPanel } = this.map;
    return (
      myPanel !== undefined && distanceBetween(myPanel, target) <= BattlefieldConfig.getInitNumber(reach)
    );
  }
}

function pickEquip({ uid, tid }: MapObject): void {
  const piece = BattlefieldConfig.equip.get(tid);
  const slot = Number(piece?.type);
  const wornId = battlefieldModel().e[slot];
  const worn = BattlefieldConfig.equip.get(wornId);
  // An equal quality is refused too: worn 3 against found 3 is no better, while found 4 is
  // requested with the slot to replace. An empty slot sends NONE.
  if (wornId === tid) toast(WORN);
  else if (worn && Number(worn.quality) >= Number(piece?.quality)) toast(NO_BETTER);
  else void applyFunc(ProtoType.WAN_XIAN_PICK_EQUIP_REQ, uid, worn ? slot : NONE);
}

function pickSkill(object: MapObject): void {
  const { sk } = battlefieldModel();
  // There is room for one skill fewer than skillMax: with 4, a player who holds 3 is asked which
  // to give up. The list is copied because the view later compares it with the model's.
  if (sk.some((tid) => tid === object.tid)) toast(SKILL_HELD);
  else if (sk.length >= BattlefieldConfig.getInitNumber('skillMax') - 1)
    App.ViewManager.open(ViewConst.BattlefieldSkillView, { ...object }, [...sk]);
  else void applyFunc(ProtoType.WAN_XIAN_PICK_SKILL_REQ, object.uid, NONE);
}

function pickProp(object: MapObject): void {
  const { i } = battlefieldModel();
  // Here the whole of propMax is room: with 4, the fourth is picked up directly and the fifth
  // opens the choice.
  if (i.some((tid) => tid === object.tid)) toast(PROP_HELD);
  else if (i.length >= BattlefieldConfig.getInitNumber('propMax'))
    App.ViewManager.open(ViewConst.BattlefieldPropView, { ...object }, [...i]);
  else void applyFunc(ProtoType.WAN_XIAN_PICK_ITEM_REQ, object.uid, NONE);
}
