import { AvatarUtil } from '@/common/AvatarUtil';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { guard } from '@/engine/guard';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseModel } from '@/framework/module/BaseModel';
import { requestId } from '@/framework/module/requestId';
import type { ServerBody } from '@/framework/module/rows';

/** One event, or several in a list; ends and removals may name it only. */
export interface ActivityBody extends ServerBody {
  id?: number;
  list?: readonly ActivityBody[];
}

/** Hands what the server says of events to their models, and keeps what all events have in common. */
export class ActivityModel extends BaseModel {
  /** Takes the list of a login, if there is any. An event that it no longer names is gone, as after a lost connection. */
  initActivityData({ list }: ActivityBody): void {
    if (!list?.length) return;
    const records = list.filter(Boolean);
    const named = new Set(records.map(({ id }) => id));
    for (const event of ActivityUtil.getExisting())
      if (!named.has(event.id)) guard(() => this.removeAct(event));
    const byId = records.sort((one, other) => toNumber(one.id) - toNumber(other.id));
    this.#beginAll(byId, ProtoType.ACTIVITY_LOADOPERATE_RES);
  }

  resetActivityData({ list }: ActivityBody): void {
    this.#beginAll(list?.filter(Boolean) ?? [], ProtoType.ACTIVITY_RESET_PUSH);
  }

  addAct(record: ActivityBody): void {
    this.#begin(record, ProtoType.ACTIVITY_START_PUSH);
  }

  /** The event has ended; it may show until it is removed. */
  endAct(record: ActivityBody): void {
    this.#update(record, ProtoType.ACTIVITY_END_PUSH, (event) => {
      this.#close(event);
      event.actData?.end();
    });
  }

  removeAct({ id }: Pick<ActivityBody, 'id'>): void {
    this.#update({ id }, ProtoType.ACTIVITY_REMOVE_PUSH, (event) => {
      this.#close(event);
      event.isExist = false;
    });
  }

  /** Something about an event that the client has is new. */
  refreshAct(record: ActivityBody): void {
    if (eventOf(record)?.actData) this.#update(record, ProtoType.ACTIVITY_REFRESH_PUSH);
  }

  /** What is wrong with one event costs the others nothing. */
  #beginAll(records: readonly ActivityBody[], messageId: number): void {
    for (const record of records) guard(() => this.#begin(record, messageId));
  }

  #begin(record: ActivityBody, messageId: number): void {
    this.#update(record, messageId, (event) => {
      event.openState = true;
      event.isExist = true;
      event.firstLoginRedNum = Number(messageId !== ProtoType.ACTIVITY_LOADOPERATE_RES);
      this.#markUnseen(event);
      const { load } = event.record;
      if (load) void event.applyFunc(requestId(load, {}));
    });
  }

  #close(event: ActivityBaseModel): void {
    event.openState = false;
    event.firstLoginRedNum = 0;
    this.#markUnseen(event);
  }

  /** At the first login of a day all events want to be looked at again. */
  #markUnseen(event: ActivityBaseModel): void {
    if (AvatarUtil.isFirstLogin()) event.setUnseen();
  }

  #update(record: ActivityBody, messageId: number, change?: (event: ActivityBaseModel) => void): void {
    const event = eventOf(record);
    if (!event) return;
    event.updateActivityByServer(record, messageId);
    change?.(event);
    event.notify(messageId);
  }
}

function eventOf({ id }: ActivityBody): ActivityBaseModel | undefined {
  return id === undefined ? undefined : ActivityUtil.getActivityModelById(id);
}
