import { skinned } from '@/engine/ui/Component';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { XianmoConfig } from '../XianmoConfig';
import type { Gathering } from '../XianmoData';
import { xianmoModel } from '../xianmoAccess';
import type { PointRecord } from '../xianmoRecords';
import { FramePart } from './FramePart';
import { XianmoPathFind } from './XianmoPathFind';
import { world } from './XianmoWorld';

const TAKEN = 12979;
/** From less far away the player gathers at once; else he walks to the last cell but one. */
const REACH = 100;
const STOP_FROM_END = 2;

/** Something to gather. Everybody sees its bar run; the gatherer's client reports the end. */
export class XianmoCollectItem extends skinned(FramePart, 'XianmoCollectItemSkin') {
  pointId = 0;
  readonly totalTime = XianmoConfig.getInitNumber('dropTime') * 1000;
  collectTime = 0;
  isStart = false;
  collData: Gathering | null = null;

  constructor() {
    super();
    this.includeInLayout = false;
    this.tap(this.touchGp, () => (this.isStart ? toast(TAKEN) : this.#start()));
  }

  updateDate({ i, c }: PointRecord): void {
    this.pointId = i;
    this.name = `point${i}`;
    this.iconImg.source = XianmoConfig.collection.get(c)?.icon ?? '';
  }

  /** A gathering that is under way shows how far it has come. */
  updateCollState(start: boolean, entry: Gathering | null = null): void {
    if (start === this.isStart) return;
    this.collData = entry;
    this.isStart = this.barGp.visible = start;
    this.collectTime = entry ? this.totalTime - entry.cd.left() : 0;
    this.#showBar();
  }

  override update(ms: number): void {
    if (!this.isStart || !this.collData) return;
    if (this.collectTime < this.totalTime) {
      this.collectTime += ms;
      this.#showBar();
    } else {
      this.completeColl();
      this.updateCollState(false);
    }
  }

  completeColl(): void {
    if (this.collData?.i === world().myRole?.aid) applyFunc(ProtoType.FAIRYWAR_COLLECTION_REQ, this.pointId);
  }

  updateCollChildren(): void {
    this.parent?.addChild(this);
  }

  #showBar(): void {
    const left = Math.max(0, this.totalTime - this.collectTime);
    this.bar.maximum = this.totalTime;
    this.bar.value = left;
    this.secondsLb.text = (left / 1000).toFixed(2);
  }

  #start(): void {
    const { myRole } = world();
    if (!myRole) return;
    // He has gathered it, and the server hasn't heard of the end.
    if (xianmoModel().data.getCollecting(this.pointId)?.i === myRole.aid) {
      applyFunc(ProtoType.FAIRYWAR_COLLECTION_REQ, this.pointId);
      return;
    }
    if (distanceBetween(myRole, this) < REACH) {
      applyFunc(ProtoType.FAIRYWAR_STARTCOLLECTION_REQ, this.pointId);
      return;
    }
    const cell = XianmoPathFind.stopBefore(myRole, XianmoPathFind.grid.cellAt(this), STOP_FROM_END);
    applyFunc(ProtoType.FAIRYWAR_MOVE_REQ, cell, this.pointId);
  }
}
