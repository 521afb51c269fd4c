import { MainiconIds } from '@/common/config/MainiconIds';
import { GameUtils } from '@/common/GameUtils';
import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';

/** An icon at a side of the home screen. */
export interface MainiconRow {
  id: number;
  /** The side: 1 right, 2 left. */
  type: Numeric;
  /** Its place on that side. */
  sequence: Numeric;
  /** 0 for one that hides while the list is folded. */
  permanent: Numeric;
  /** The role level from which it shows. */
  unlock?: Numeric;
  icon: string;
  /** Its picture during an anniversary, and that of the way between the worlds as seen from above. */
  aicon: string;
  icon2?: string;
}

/** The icons at the sides of the home screen. */
export class MainiconConfig extends BaseConfig {
  static readonly icon = new Table<MainiconRow>('mainicon_icon');
  /** From which level the chat's channels show. */
  static readonly channels = new Table<{ needlevel?: Numeric }>('talk_base');

  /** The icons of a side in their order, as far as the channel allows them. */
  static getIconList(type: Numeric): MainiconRow[] {
    return this.icon
      .where('type', type)
      .filter(({ id }) => isAllowed(Number(id)))
      .sort((one, other) => toNumber(one.sequence) - toNumber(other.sequence));
  }

  static getIconData(id: number): MainiconRow | undefined {
    return this.icon.get(id);
  }
}

function isAllowed(id: number): boolean {
  const { mail, rankSummary, fs, yj } = MainiconIds;
  const has = (feature: number) => services.hasFeature(feature);
  if (has(FunctionID.IOS_EXAMINE_VERIFY_SERVER) && id === rankSummary) return false;
  if (!has(FunctionID.IOS_EXAMINE_VERIFY_SERVER) && has(FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER)) {
    return id === mail;
  }
  const hidesShops = GameUtils.getIsHideInWexinLv8() || has(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
  return !hidesShops || (id !== fs && id !== yj);
}
