import { ItemUtils } from '@/common/ItemUtils';
import { attrStrToMap } from '@/framework/helpers/attributes';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { type ItemPair, type ItemVo, toNumber } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import { ModuleScope } from '@/framework/module/ModuleScope';
import type { MergeOptions } from '@/framework/module/merge';
import { ClanConfig } from './ClanConfig';
import { ClanConst, ClanEffectType, ClanPosType, ClanTagEnum, GATHER_KINDS } from './ClanConst';
import {
  type ClanRecord,
  ClanVo,
  type ProtectEntry,
  type ProtectRoom,
  type TaskRecord,
  type TravelRecord,
} from './ClanVo';
import { escortModel } from './clanScreens';
import { type AnyDisciple, type DiscipleRecord, DiscipleVo } from './DiscipleVo';
import type { DTaskVo } from './DTaskVo';
import type { DTravelVo } from './DTravelVo';
import { settleDue } from './settleDue';

/** What replies and pushes of the clan may carry. */
export interface ClanBody {
  c?: ClanRecord;
  /** One disciple, or several. */
  ud?: DiscipleRecord;
  uds?: DiscipleRecord[];
  /** A protection room, an entry of their log, a door task, a travel. */
  us?: ProtectRoom;
  r?: ProtectEntry;
  ut?: TaskRecord;
  utr?: TravelRecord;
}

export interface ClanMerge extends MergeOptions {
  /** The results of training of the disciples that it carries are settled. */
  isSave?: boolean;
}

const TICK = 1000;

/** The clan, its red points, and the countdown that asks the server to settle what has run out. */
export class ClanModel extends BaseModel {
  /** Absent before the load and while the connection is lost. */
  clanVo: ClanVo | undefined;

  /** What was known when the connection was lost. */
  #last = new ClanVo();
  readonly #scope = new ModuleScope();
  #stopTimer: (() => void) | undefined;

  /** The record for screens, which stay open without a connection and then go on showing the last one. */
  get clan(): ClanVo {
    return this.clanVo ?? this.#last;
  }

  override updateData({ c, ud, uds, us, r, ut, utr }: ClanBody, { replace, isSave }: ClanMerge = {}): void {
    if (replace) this.clear();
    if (c) this.clanVo = (this.clanVo ?? new ClanVo()).updateData(c);
    const clan = this.clanVo;
    if (ud) clan?.updateDisciple(ud, isSave);
    if (us) clan?.updateProtect(us);
    if (r) clan?.updateRecord(r);
    if (ut) clan?.updateTask(ut);
    if (utr) clan?.updateTravel(utr);
    for (const record of uds ?? []) clan?.updateDisciple(record, isSave);
    this.setTimeHandler();
  }

  override clear(): void {
    this.#last = this.clan;
    this.clanVo = undefined;
    this.removeTimer();
  }

  isHaveClan(): boolean {
    return (this.clanVo?.lv ?? 0) > 0;
  }

  setTimeHandler(): void {
    if (this.isHaveClan()) this.#stopTimer ??= this.#scope.every(TICK, () => this.#tick());
  }

  removeTimer(): void {
    this.#stopTimer?.();
    this.#stopTimer = undefined;
  }

  updateItem(items: readonly ItemVo[]): void {
    for (const { i, c } of items) if (this.clanVo) this.clanVo.i[i] = c;
  }

  getItemNum(itemId: number): number {
    return this.clanVo?.i[itemId] ?? 0;
  }

  /** A disciple as the clan holds him now. One whom it doesn't hold, such as another player's, is as given. */
  discipleOf(given: AnyDisciple): DiscipleVo {
    const held = this.clanVo?.getDiscipleVo(given.uid);
    return held ?? (given instanceof DiscipleVo ? given : this.toDisciple(given));
  }

  /** A disciple of somebody else, from his record. */
  toDisciple(record: DiscipleRecord): DiscipleVo {
    return new DiscipleVo(record.tid ?? 0).updateData(record);
  }

  /** A template as it would join the clan. */
  createDisciple(tid: number, score?: number, alias?: string): DiscipleVo {
    const preview = this.toDisciple({ tid, p: ClanPosType.jmDiZi });
    preview.previewAt(
      preview.talentsOf(ClanEffectType.level).reduce((lv, { value }) => lv + toNumber(value), 1),
    );
    return preview.updateData({
      score: score ?? this.getScore(preview),
      upa: this.getTrans(preview),
      a: alias,
    });
  }

  getScore(disciple: DiscipleVo): number {
    const weights = attrStrToMap(ClanConfig.getInitValue('scoreParm'));
    return ClanConfig.attrList.reduce(
      (sum, id) => accAdd(sum, accMul(disciple.getAttrById(id), weights[id] ?? 0)),
      0,
    );
  }

  /** What a disciple would pass to the role. */
  getTrans(disciple: DiscipleVo): { ats: ItemPair[] } {
    const feeds = ClanConfig.attrList.flatMap(
      (id) => ClanConfig.transList.find(({ source }) => source === id) ?? [],
    );
    return {
      ats: feeds.map(({ source, target, ratio }) => ({
        k: target,
        v: Math.round(accMul(disciple.getAttrById(source), ratio)),
      })),
    };
  }

  isDiscipleNeedGift(): boolean {
    return this.isHaveClan() && this.clan.disciples.some(({ g }) => !g);
  }

  /** Who is offered for an office: its holder, those without one, then the others. */
  getDiscpleAppointList(position: number): DiscipleVo[] {
    const holder = this.clan.getDiscipleByPos(position);
    const others = this.clan.disciples.filter((disciple) => disciple !== holder);
    sortList(others, ['p', 'score', 'tid'], [false, true, false]);
    return holder ? [holder, ...others] : others;
  }

  getAllRP(): boolean {
    return Object.values(ClanTagEnum).some((tag) => this.getRPById(tag));
  }

  getRPById(tag: number): boolean {
    switch (tag) {
      case ClanTagEnum.hall:
        return this.getLecturedRP() || this.getConsecrateRP();
      case ClanTagEnum.protect:
        return this.getProtectRP();
      case ClanTagEnum.disciple:
        return this.getDiscipleRP();
      case ClanTagEnum.doorTask:
        return this.getTaskRP();
      case ClanTagEnum.doorTravel:
        return this.getTravelRP();
      case ClanTagEnum.doorEscort:
        return this.isHaveClan() && escortModel().getEscortRP();
      default:
        return false;
    }
  }

  getLecturedRP(): boolean {
    return this.isHaveClan() && !this.clan.dt && this.clan.d.size > 0;
  }

  getConsecrateRP(): boolean {
    return this.isHaveClan() && !this.clan.dr;
  }

  getProtectRP(): boolean {
    return this.isHaveClan() && this.clan.ss.some(({ uid }) => !uid);
  }

  getDiscipleRP(): boolean {
    if (!this.isHaveClan()) return false;
    const affords = [this.affordsTraining(), this.affordsGathering()] as const;
    return this.clan.disciples.some((disciple) => this.isDisciple(disciple, ...affords));
  }

  getTaskRP(): boolean {
    return this.isHaveClan() && this.clan.tasks.some((task) => this.isTask(task));
  }

  getTravelRP(): boolean {
    return this.isHaveClan() && this.clan.travels.some((travel) => this.isTravel(travel));
  }

  affordsTraining(): boolean {
    return ItemUtils.isAllItemsEnough(ClanConfig.getInitValue('potentialItem1'));
  }

  affordsGathering(): boolean {
    return GATHER_KINDS.some((kind) => ItemUtils.isItemEnough(ClanConfig.getGatherKind(kind).cost));
  }

  /** Whether something of a disciple can be raised now. */
  isDisciple(
    disciple: DiscipleVo,
    trains = this.affordsTraining(),
    gathers = this.affordsGathering(),
  ): boolean {
    if (!disciple.up) return false;
    return (
      (trains && this.isPotential(disciple)) || (gathers && this.isGather(disciple)) || this.isAwake(disciple)
    );
  }

  isPotential(disciple: DiscipleVo): boolean {
    return disciple.hasPending || disciple.getRemPotential() >= ClanConfig.potentialNum;
  }

  isGather(disciple: DiscipleVo, cost?: ItemPair): boolean {
    return (!cost || ItemUtils.isItemEnough(cost)) && toNumber(disciple.auraRow?.limit) > 0;
  }

  isAwake(disciple: DiscipleVo, usesUniversal = true): boolean {
    const need = toNumber(disciple.awakeRow?.num);
    return need >= 1 && this.getFragments(disciple, usesUniversal) >= need;
  }

  /** The fragments that the player holds for a disciple. */
  getFragments({ fragMent, universal }: DiscipleVo, usesUniversal: boolean): number {
    return ItemUtils.getItemCount(fragMent) + (usesUniversal ? ItemUtils.getItemCount(universal) : 0);
  }

  /** Whether a task or a travel can be claimed. */
  isTask(task: DTaskVo): boolean {
    return task.isStart() && (!task.getRemTime() || Boolean(task.s));
  }

  isTravel(travel: DTravelVo | undefined): boolean {
    return travel?.getRemTime() === 0;
  }

  /** A request that still waits for its reply isn't sent again. */
  #tick(): void {
    settleDue(this.clan, ItemUtils.getItemCount(ClanConfig.powerItem), applyFunc);
    const ended = this.clan.disciples.filter(({ r, edl }) => r && edl.hasRunOut());
    for (const disciple of ended) disciple.updateData({ edl: 0, r: 0 });
    if (ended.length) this.notify(ClanConst.CLAN_ADD_PROTECT_RES);
    const escort = escortModel();
    if (!escort.mycarvo || escort.mycarvo.isPush || !escort.getEscortRP()) return;
    escort.mycarvo.isPush = true;
    escort.notify(ProtoType.HUSONG_PUSH);
  }
}
