import { AvatarUtil } from '@/common/AvatarUtil';
import { App } from '@/framework/App';
import { type ItemVo, toItemVo } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { NewyearConfig } from '../NewyearConfig';
import { RedBagType } from '../NewyearConst';
import type { NewyearEvent, RedBag, Share } from '../NewyearEvent';

/** The text of an amount of money. */
export const AMOUNT = 11911;
const USED_UP = 11893;

/** A size of red bags: the item that sends one, its shares, and the money in it. */
export interface Grade {
  tid: number;
  totalNum: number;
  money: ItemVo;
}

/** A red bag that is about to be sent, and to whom. */
export interface Sending {
  type: number;
  redBagData: Grade;
}

/** The texts that differ by who may take from a bag. */
export function textsOf(type: number) {
  return Number(type) === RedBagType.AllServer
    ? { name: 11881, choice: 11896, title: 11885, description: 11912 }
    : { name: 11882, choice: 11897, title: 11886, description: 11913 };
}

/** The grades up to the first that names no money. */
export function getRedpagGra(): Grade[] {
  const grades: Grade[] = [];
  for (const entry of NewyearConfig.getInitList('redpagGra', ';')) {
    const [tid, shares, money] = entry.split(',');
    if (!money) break;
    grades.push({ tid: Number(tid), totalNum: Number(shares), money: toItemVo(money) });
  }
  return grades;
}

export function moneyOf(bag: RedBag): ItemVo | undefined {
  return getRedpagGra().find(({ tid }) => tid === Number(bag.tid))?.money;
}

export function ownShare({ took }: RedBag): Share | undefined {
  return took?.find(({ taker }) => AvatarUtil.isMe(taker.aid));
}

/** A bag as it is now; one that the server has taken away, as it was, but with nothing left to take. */
export function redBagGetOut({ state }: NewyearEvent, bag: RedBag) {
  const held = state.moneyVos.find(({ uid }) => uid === bag.uid);
  const vo = held ?? bag;
  return { vo, isGetOut: !held || isUsedUp(vo), isMySelfGet: ownShare(vo) !== undefined };
}

/** The bags of a kind that have shares left, or of which the player has one. */
export function bagsToShow({ state }: NewyearEvent, type: number): RedBag[] {
  return state.moneyVos.filter((bag) => Number(bag.type) === type && (ownShare(bag) || !isUsedUp(bag)));
}

/** How many more bags the player may take from. */
export function getRedbagLeftNum({ state }: NewyearEvent): number {
  return Math.max(0, NewyearConfig.getInitNumber('redpagTimes') - state.moneyVos.filter(ownShare).length);
}

/** Whether the player may look at the bags of a kind: those of a guild are for its members. */
export function isForPlayer(type: number): boolean {
  const guild = App.ControllerManager.getControllerModel(ControllerConst.Legion);
  return type !== RedBagType.XianMeng || guild.getHasLegion();
}

export function hasBagToOpen(event: NewyearEvent, type: number): boolean {
  const mayTake = !event.isDark && isForPlayer(type) && getRedbagLeftNum(event) > 0;
  return mayTake && bagsToShow(event, type).some((bag) => !ownShare(bag));
}

export function redBagRedPoint(event: NewyearEvent): boolean {
  return Object.values(RedBagType).some((type) => hasBagToOpen(event, type));
}

/** Offers a bag to be opened and returns true, or shows who took from it. On request a toast says that it is used up. */
export function showBag(event: NewyearEvent, bag: RedBag, tells = false): boolean {
  const { vo, isGetOut, isMySelfGet } = redBagGetOut(event, bag);
  if (isGetOut && tells) toast(USED_UP);
  const canOpen = !isGetOut && !isMySelfGet;
  App.ViewManager.open(canOpen ? ViewConst.NewyearRedBagOpenView : ViewConst.NewyearRedBagRecordView, vo);
  return canOpen;
}

function isUsedUp({ took, total }: RedBag): boolean {
  return (took?.length ?? 0) >= total;
}
