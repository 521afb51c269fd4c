import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { playerSources } from '@/common/playerSources';
import { joinRich, Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { SwordConfig } from '@/game/module/growth/sword/SwordConfig';
import { LineupConfig } from './LineupConfig';
import type { LineupReference } from './LineupConst';
import { LineupType, LineupUnChangeList } from './LineupConst';
import type { LineupRecord, Placed } from './LineupRecord';
import { completed, place, placedIn, slotOf, without } from './LineupRecord';
import type { Choice, Piece } from './LineupSystem';
import { systems } from './systems';

/** A system on the main screen. */
export interface LineupRow {
  type: number;
  isOpen: boolean;
  /** The note on the row, and the toast of a closed one. */
  conStr: Rich;
  tipsStr: Rich;
  operList: LineupSlot[];
}

export interface LineupSlot {
  /** The line-up. */
  id: number;
  type: number;
  /** The round, the kind of secret art or the fight position, from 1. */
  slot: number;
  /** Both are empty while the slot is. */
  icon: string;
  name: string;
  imgSource: string;
  /** The realm level that it waits for; 0 once it is unlocked. */
  lockLevel: number;
}

/** What the player does with a piece of a system. */
export interface Change {
  type: number;
  slot: number;
  tid: number;
  isOut: boolean;
}

const NOTHING = new Rich('');
const FROM_DAY = 1742;
const NEEDS_ASCENSION = 13068;
const TOAST = { level: 10302, both: 10890 };
const NOTE = { level: 1817, both: 12089 };

/** What the player takes into each kind of fight. The pieces themselves are read from their modules when asked for. */
export class LineupModel extends BaseModel {
  dataMap: Readonly<Record<number, LineupRecord>> = {};

  /** Takes the line-ups that have changed, each whole. */
  override updateData({ arys }: { arys?: Record<number, LineupRecord> }): void {
    this.dataMap = { ...this.dataMap, ...arys };
  }

  /** A copy of a line-up's record, to change and to send. */
  getModifyData(id: number): LineupRecord {
    return completed(id, this.dataMap[id]);
  }

  /** The record with a piece put into a slot, or taken out of the one that it is in by now. */
  withChange(id: number, { type, slot, tid, isOut }: Change): LineupRecord {
    const { path, choice } = systems[type];
    const { put = (placed, to) => ({ ...placed, [to]: tid }), remove = without } = choice;
    const record = this.getModifyData(id);
    const placed = placedIn(record, path);
    const from = slotOf(placed, tid);
    const others = from > 0 && remove ? remove(placed, from) : placed;
    if (isOut) place(record, path, others);
    else if (from !== slot) place(record, path, put(others, slot, tid));
    return { ...record, unchange: LineupUnChangeList.filter((other) => other !== type) };
  }

  /** The piece in a slot of a line-up. */
  getTid(id: number, type: number, slot = 1): number | undefined {
    return toNumber(placedIn(this.dataMap[id], systems[type].path)[slot]) || undefined;
  }

  getSystemOpen(id: number): { isOpen: boolean; level: number; tipsStr: Rich } {
    const { openday, openlv } = LineupConfig.getConfigData(id) ?? {};
    const missing = getOpenStr(toNumber(openday), toNumber(openlv), TOAST);
    return { isOpen: !missing, level: toNumber(openlv), tipsStr: missing ?? NOTHING };
  }

  /** A system that asks for ascension says so, yet stays open. */
  getOpenMsg(type: number): Pick<LineupRow, 'isOpen' | 'conStr' | 'tipsStr'> {
    const { day, level, ascension } = systems[type].gate?.() ?? {};
    const [note, tip] = [NOTE, TOAST].map((texts) => getOpenStr(toNumber(day), toNumber(level), texts));
    const more = toNumber(ascension) && !playerSources.hasAscended() ? trRich(NEEDS_ASCENSION) : NOTHING;
    return {
      isOpen: !note,
      conStr: joinRich([note ?? NOTHING, more], ''),
      tipsStr: joinRich([tip ?? NOTHING, more], ''),
    };
  }

  getMainList(id: number): LineupRow[] {
    return LineupConfig.getOptions(id)
      .flatMap((type) => (type === LineupType.secret ? [LineupType.vanish, type] : [type]))
      .filter((type) => type in systems)
      .map((type) => ({ type, ...this.getOpenMsg(type), operList: this.getOperList(id, type) }));
  }

  getOperList(id: number, type: number): LineupSlot[] {
    const system = systems[type];
    return system.pendants.map((imgSource, index) => {
      const slot = index + 1;
      const tid = this.getTid(id, type, slot);
      const { name = '', icon = '' } = (tid ? system.lookOf(tid) : undefined) ?? {};
      const level = toNumber(system.lockLevel?.(slot));
      return { id, type, slot, name, icon, imgSource, lockLevel: level > AvatarUtil.getLv() ? level : 0 };
    });
  }

  /** What can go into a slot, the best first. */
  getListByType(id: number, type: number, slot = 1): Choice[] {
    const { path, pendants, pieces, lookOf } = systems[type];
    const placed = placedIn(this.dataMap[id], path);
    return pieces(slot)
      .sort(bestFirst)
      .map((piece) => {
        const pos = slotOf(placed, piece.tid);
        const { name = '', icon = '' } = lookOf(piece.tid) ?? {};
        return { ...piece, type, name, icon, pos, pendant: pendants[pos - 1] ?? '' };
      });
  }

  /** The record with the best pieces in all open slots; nothing when that changes nothing. */
  getCommonData(id: number): LineupRecord | undefined {
    const record = this.getModifyData(id);
    const changed = new Set<number>();
    for (const { type, isOpen, operList } of this.getMainList(id)) {
      const before = placedIn(record, systems[type].path);
      const after = isOpen ? this.#withBest(id, type, before, operList) : before;
      if (after === before) continue;
      place(record, systems[type].path, after);
      changed.add(type);
    }
    if (!changed.size) return undefined;
    return { ...record, unchange: LineupUnChangeList.filter((type) => !changed.has(type)) };
  }

  /** Weaker pieces make room. What is chosen for its effect, as moves and formations, stays where it is. */
  #withBest(id: number, type: number, before: Placed, operList: readonly LineupSlot[]): Placed {
    const { isSlotOpen, choice } = systems[type];
    const slots = operList
      .filter(({ slot, lockLevel }) => !lockLevel && isSlotOpen?.(slot) !== false)
      .map(({ slot }) => ({ slot, tids: this.getListByType(id, type, slot).map(({ tid }) => tid) }));
    const best = new Set<number | undefined>();
    for (const { tids } of slots) best.add(tids.find((tid) => !best.has(tid)));
    let placed = before;
    for (const { slot, tids } of slots) {
      const held = placed[slot];
      if (held && (choice.cells === 'arts' || best.has(held))) continue;
      const next = tids.find((tid) => best.has(tid) && slotOf(placed, tid) < 0);
      if (next) placed = { ...placed, [slot]: next };
    }
    return placed;
  }

  /** The figure of the sword to fly on: the skin that is worn, or else the sword of the line-up. */
  getSwordId(reference: LineupReference): number | undefined {
    const { skinId } = App.ControllerManager.getControllerModel(ControllerConst.Sword);
    const war = this.getTid(typeof reference === 'number' ? reference : reference[1], LineupType.sword);
    return SwordConfig.unreal.get(skinId || undefined)?.model || SwordConfig.base.get(war)?.model;
  }
}

/** What is missing of a day and a level; nothing when both are reached. */
function getOpenStr(day: number, level: number, texts: typeof TOAST): Rich | undefined {
  const hasDay = AvatarUtil.getIsSodEnough(day);
  if (AvatarUtil.getIsLvEnough(level)) return hasDay ? undefined : trRich(FROM_DAY, day);
  const realm = CultivationConfig.getBoundaryName(level);
  return hasDay ? trRich(texts.level, realm) : trRich(texts.both, day, realm);
}

function bestFirst(a: Piece, b: Piece): number {
  return b.order.map((value, index) => value - a.order[index]).find(Boolean) ?? 0;
}
