import { AvatarConfig } from '@/common/config/AvatarConfig';
import { AvaGender } from '@/common/config/FaceType';
import { UserSettingIds } from '@/common/config/SettingIds';
import { figureResources, ownLook } from '@/common/figure/look';
import { GameUtils } from '@/common/GameUtils';
import { App } from '@/framework/App';
import type { AttributeMap, AttributeRow } from '@/framework/helpers/attributes';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { loginState } from '@/framework/loginState';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import { byItself } from '@/framework/module/byItself';
import { type MergeOptions, merge } from '@/framework/module/merge';
import { set } from '@/framework/module/rules';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import { AvatarConst } from './AvatarConst';
import type { AvatarInfo, GuideRecord, OfflineReport, RoleUpdate } from './AvatarInfo';
import { basicAttributes, roleAttributes } from './attributes';
import { resourceKeys } from './resourceKeys';

/** Of what is worn a null says something: it is taken off. */
const WORN = ['cw', 'mw', 'vw', 'tw'];

const HOUR = 3600;
/** What two analytics services call each of the first hours online. */
const ONLINE_EVENTS: Readonly<Record<number, readonly [string, string]>> = {
  1: ['online time 1( hour)', '1( hour)'],
  2: ['online time 2( hour)', '3( hour)'],
  3: ['online time 3( hour)', '5( hour)'],
  4: ['online time 4( hour)', '12( hour)'],
};
const FIRST_PURCHASE = 'first purchase';

/** Players below this level are still learning to breathe. */
const LIANQI_10 = 10;

/** The player's role. Before it is loaded its record is empty, and no change reaches it. */
export class AvatarModel extends BaseModel {
  avatarInfo: AvatarInfo = {};
  /** The attributes as screens show them. */
  avatarAttrs: AttributeMap = {};
  /** What happened while the player was away; nothing without a report. */
  offLineEarnData: OfflineReport | undefined;
  /** False from the report of an hour online until the server next accepts any value of the settings. */
  isOnlineTime = true;
  #isLoaded = false;
  #attributes: readonly AttributeRow[] = [];
  #basicAttributes: AttributeMap = {};

  /** Takes the whole record of a load, or what has changed since. */
  override updateData(body: object, options?: MergeOptions): void {
    if (options?.replace) this.initAvatarData(body);
    else this.updateAvatarData(body);
  }

  initAvatarData(record: AvatarInfo): void {
    // The loads of the swords and of the path, which write theirs, may have come first.
    const { swordId, job } = this.avatarInfo;
    this.avatarInfo = merge(merge<AvatarInfo>({}, { swordId, job }), record);
    this.#isLoaded = true;
    // The attributes may have come first, and some follow from the level.
    if (this.#attributes.length) this.updateAttrs();
  }

  updateAvatarData(update: RoleUpdate): void {
    if (!this.#isLoaded) return;
    const { atvo, bsvo, ...record } = update;
    const isFirstPurchase = !this.avatarInfo.r && toNumber(record.r) > 0;
    const worn = WORN.filter((key) => key in record).map((key) => [key, set.orClear]);
    merge(this.avatarInfo, record, Object.fromEntries(worn));
    if (atvo) this.avatarViewAttrsRes({ atvo });
    if (bsvo) this.storageBasicAttr(bsvo.ats);
    if (isFirstPurchase) {
      void platform.fireEvent(FireEventType.TRACK_EVENT, FIRST_PURCHASE, FIRST_PURCHASE);
    }
    this.#noteHours();
    this.notify(AvatarConst.AVATAR_ATTRS_UPDATE, update);
  }

  /** Takes all attributes, whether or not the role is there already. */
  takeAttributes(update: RoleUpdate): void {
    this.avatarViewAttrsRes(update);
    this.storageBasicAttr(update.bsvo?.ats);
  }

  avatarViewAttrsRes({ atvo }: RoleUpdate): void {
    this.#attributes = atvo?.ats ?? [];
    this.updateAttrs();
  }

  /** Works the attributes out anew, since the role follows another path. */
  updateAttrs(): void {
    this.avatarAttrs = roleAttributes(this.#attributes, this.getLv());
  }

  storageBasicAttr(list: readonly AttributeRow[] | undefined): void {
    this.#basicAttributes = basicAttributes(list ?? []);
  }

  /** A basic attribute with what the role's path adds to it. */
  reckonBasicAttr(id: Numeric): number {
    const own = this.#basicAttributes[Number(id)] ?? 0;
    const primary = this.#basicAttributes[AvatarConfig.turnId(id) ?? 0] ?? 0;
    return accAdd(own, accMul(AvatarConfig.getAttrRatio(id, true), primary));
  }

  getBasicAttrsById(id: Numeric): number {
    return this.#basicAttributes[Number(id)] ?? 0;
  }

  getLv(): number {
    return this.avatarInfo.l ?? 0;
  }
  getGe(): number | undefined {
    return this.avatarInfo.ge;
  }
  getId(): number | undefined {
    return this.avatarInfo.id;
  }
  getName(): string {
    return this.avatarInfo.n ?? '';
  }
  /** The path: 1 to 3, 0 before one is chosen. */
  getJob(): number {
    return this.avatarInfo.job ?? 0;
  }
  /** What is added to the range of experience that the spirit roots bring. */
  getSpriteRootAdd(): number {
    return this.avatarInfo.rr ?? 0;
  }
  /** The same for the realm. */
  getXiuweiAdd(): number {
    return this.avatarInfo.er ?? 0;
  }
  getIsLowLianQi10(): boolean {
    return this.getLv() < LIANQI_10;
  }
  /** The figure of the role in maps. */
  getSkinId(): number | undefined {
    return { [AvaGender.MALE]: 1001, [AvaGender.FEMALE]: 1002 }[this.avatarInfo.ge ?? 0];
  }

  /** How many the role has of a resource. */
  getAvatarRes(itemId: number): number {
    return toNumber((this.avatarInfo as Record<string, Numeric>)[resourceKeys[itemId] ?? '']);
  }

  /** Whether a product has been bought before. */
  isFirstCharge(productId: number): boolean {
    return this.avatarInfo.fr?.includes(productId) ?? false;
  }

  /** The last step done of each tutorial. */
  getGuideRecord(): readonly GuideRecord[] {
    return this.avatarInfo.gs ?? [];
  }

  addGuideRecord(group: number, step: number): void {
    const others = this.getGuideRecord().filter(({ k }) => k !== group);
    this.avatarInfo.gs = [...others, { k: group, v: step }];
  }

  setOfflineEarnData(report: OfflineReport): void {
    this.offLineEarnData = report;
  }

  /** The pictures that must be there before the role's figure is drawn. */
  getLoadBodyRes(): string[] {
    return figureResources(ownLook(this.avatarInfo), GameUtils.isSupportDbMesh());
  }

  /** The role as channels want it reported. */
  getRoleInfo(): Record<string, unknown> {
    const { id, n, l, xs, ct, ge, s } = this.avatarInfo;
    const { lastServer } = loginState.accountData;
    const money = String(xs ?? 0);
    return {
      roleId: String(id),
      roleName: n,
      roleLevel: l,
      serverId: lastServer.id,
      serverName: lastServer.ne,
      type: '',
      vipLevel: '0',
      userMoney: money,
      roleCTime: String(Math.trunc(toNumber(ct) / 1000)),
      gender: ge === AvaGender.MALE ? '男' : '女',
      professionId: 0,
      profession: '',
      power: '',
      partyid: '',
      partyname: '',
      partyroleid: 0,
      partyrolename: '',
      partylevel: '',
      fortlevel: '',
      petlevel: '',
      guildLevel: '',
      fighting: s,
      guildId: '',
      balance: money,
      guildName: '',
    };
  }

  /** Lets the server and the channel know of each full hour online. */
  #noteHours(): void {
    const hours = Math.floor(toNumber(this.avatarInfo.ol) / HOUR);
    const setting = App.ControllerManager.getControllerModel(ControllerConst.Setting);
    // Until the options are there, nobody knows which hours have been told.
    if (!setting?.isKnown || !this.isOnlineTime || !hours) return;
    if (hours === toNumber(setting.getUserSettting(UserSettingIds.onlineTime))) return;
    this.isOnlineTime = false;
    const event = ONLINE_EVENTS[hours];
    if (event) void platform.fireEvent(FireEventType.TRACK_EVENT, ...event);
    void byItself(() => applyFunc(ProtoType.SETTING_SET_REQ, UserSettingIds.onlineTime, String(hours)));
  }
}
