import { AvatarUtil } from '@/common/AvatarUtil';
import { App } from '@/framework/App';
import { BaseClass } from '@/framework/BaseClass';
import type { XianmoCollectItem } from './XianmoCollectItem';
import type { XianmoRoleEntity } from './XianmoRoleEntity';

/** What has work in every frame of the map. */
export interface XianmoUpdate {
  /** Gets the milliseconds since the last frame. */
  update(ms: number): void;
}

/** The one loop that moves everything on the battle map, and the figures and points that are on it. */
export class XianmoWorld extends BaseClass {
  /** In the order in which they were started. */
  readonly updates = new Set<XianmoUpdate>();
  readonly roleEntity = new Map<number, XianmoRoleEntity>();
  readonly collEntity = new Map<number, XianmoCollectItem>();
  #timer: number | undefined;

  get isEnd(): boolean {
    return this.#timer === undefined;
  }

  get myRole(): XianmoRoleEntity | null {
    return this.getRoleEntity(AvatarUtil.getAid());
  }

  startUpdate(): void {
    this.endUpdate();
    this.#timer = App.TimerManager.doFrame(1, 0, this.render, this);
  }

  endUpdate(): void {
    if (this.#timer !== undefined) App.TimerManager.removeByHandler(this.#timer);
    this.#timer = undefined;
  }

  /** Gives something its frames, after all others, until the function that it returns is called. */
  addUpdateInterface(handle: XianmoUpdate): () => void {
    this.updates.delete(handle);
    this.updates.add(handle);
    return () => this.updates.delete(handle);
  }

  render(ms: number): void {
    for (const handle of this.updates) handle.update(ms);
  }

  addRoleEntity(figure: XianmoRoleEntity): void {
    this.roleEntity.set(figure.aid, figure);
  }

  removeRoleEntity(aid: number): void {
    const figure = this.roleEntity.get(aid);
    figure?.atkGp.hide();
    figure?.removeFromParent();
    this.roleEntity.delete(aid);
  }

  getRoleEntity(aid: number | undefined): XianmoRoleEntity | null {
    return (aid !== undefined && this.roleEntity.get(aid)) || null;
  }

  addCollEntity(point: XianmoCollectItem): void {
    this.collEntity.set(point.pointId, point);
  }

  removeCollEntity(pointId: number): void {
    this.collEntity.get(pointId)?.removeFromParent();
    this.collEntity.delete(pointId);
  }

  allRemoveCollEntity(): void {
    for (const pointId of this.collEntity.keys()) this.removeCollEntity(pointId);
  }

  getCollEntity(pointId: number | undefined): XianmoCollectItem | null {
    return (pointId !== undefined && this.collEntity.get(pointId)) || null;
  }

  /** Forgets everything; what is shown goes with its screen. */
  remove(): void {
    this.updates.clear();
    this.roleEntity.clear();
    this.collEntity.clear();
  }
}

export const world = (): XianmoWorld => XianmoWorld.getInstance();
