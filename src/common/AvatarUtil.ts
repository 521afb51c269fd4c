import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { enter, isOpen, ownRole, passes } from './gates';
import { playerSources } from './playerSources';

/** The screens that must have a gate, since without one they are open to every level. */
export const gatedViews = new Set<number>();

/** The player's role in short, and whether its ways are open yet: what each feature asks stands in `gates`. */
export class AvatarUtil {
  static readonly isSmeltTreasureOpen = gateOf(ViewConst.SmeltTreasure);
  static readonly isDemonsOpen = gateOf(ViewConst.DemonsView);
  static readonly isMeridianOpen = gateOf(ViewConst.MeridianMainView);
  static readonly isStarOpen = gateOf(ViewConst.YinLingView);
  static readonly isNewCitywarOpen = gateOf(ViewConst.NewCityWarMainView);
  static readonly isFishOpen = gateOf(ViewConst.FishingView);
  static readonly isImmmatchOpen = gateOf(ViewConst.ImmmatchView);
  static readonly isSwordValley = gateOf(ViewConst.SVDiffcultySelectView);
  static readonly isChargeStoneOpen = gateOf(ViewConst.ChargeStone);
  static readonly isClanOpen = gateOf(ViewConst.ClanMainView);
  static readonly checkWeaponOpen = gateOf(ViewConst.WeaponMainView);
  static readonly getCircleOpen = gateOf(ViewConst.CircleMainView);
  static readonly getGodOpen = gateOf(ViewConst.GodMainView);
  static readonly getSealOpen = gateOf(ViewConst.SealCuttingMainView);
  static readonly isTowerOpen = gateOf(ViewConst.TeavenlyTowerView);
  static readonly isTowerOherOpen = gateOf(ViewConst.TowerOtherView);
  static readonly isOpenDigong = gateOf(ViewConst.DiGongView);
  static readonly isOpenShenmo = gateOf(ViewConst.ShenmoView);
  static readonly isNewyearOpen = gateOf(ViewConst.NewyearMainView);
  static readonly isFourOpen = gateOf(ViewConst.FourView);
  static readonly isOpenSpiritualBody = gateOf(ViewConst.SpiritualBodyMainView);
  static readonly isFieldBossOpen = gateOf(ViewConst.FieldBoss);
  static readonly isPet = gateOf(ViewConst.PetView);
  static readonly isFabao = gateOf(ViewConst.FaBaoMain);
  static readonly isSpirit = gateOf(ViewConst.SpiritView);
  static readonly isOpenAcupoint = gateOf(ViewConst.AcupointMainView);
  static readonly isPetStoreOpen = gateOf(ViewConst.PetStore);
  static readonly isLbstore = gateOf(ViewConst.LbstoreMainView);

  static readonly isClimbOpen = wayTo(ViewConst.ClimbMainView);
  static readonly openArenaPlusView = wayTo(ViewConst.ArenaPlusView);
  static readonly openTowerView = wayTo(ViewConst.TeavenlyTowerView, 1);
  static readonly openSmeltTreasureView = wayTo(ViewConst.SmeltTreasure);
  static readonly openSealCutting = wayTo(ViewConst.SealCuttingMainView);
  static readonly openPetStoreView = wayTo(ViewConst.PetStore);
  static readonly openMeridianView = wayTo(ViewConst.MeridianMainView);
  static readonly openDemonView = wayTo(ViewConst.DemonsView);

  /**
   * Walks the player through the features that are new: at a breakthrough those of the level just reached, else, at
   * the first login of a day, those of that day. The role module fills it in.
   */
  static checkOpenGuide = (_fromTribulation = false, _byDay = false): void => {};

  /** Asks how the cross-server match stands, for who may enter it. */
  static isImmatOpen(): Promise<Answer> | null {
    if (!isOpen(ViewConst.CrossmacthView, true)) return null;
    return applyFunc(ProtoType.MATCH_LOAD_REQ);
  }

  /** Whether the player may enter a screen now; a toast says why not. */
  static isOpen(viewId: number): boolean {
    return isOpen(viewId, true);
  }

  static getIsLvEnough(level: Numeric, tells = false): boolean {
    return passes({ level }, tells);
  }

  /** Whether the server is old enough, in days. */
  static getIsSodEnough(day: Numeric, tells = false): boolean {
    return passes({ day }, tells);
  }

  /** The whole record of the role. */
  static readonly getMyInfo = ownRole;
  static getAid(): number | undefined {
    return ownRole().id;
  }

  /** Whether an id, as a number or as text, is that of the player's own role. */
  static isMe(aid: Numeric | undefined): boolean {
    return aid !== undefined && String(aid) === String(AvatarUtil.getAid());
  }
  static getName(): string {
    return ownRole().n ?? '';
  }
  static getLv(): number {
    return ownRole().l ?? 0;
  }
  /** The day of the server's life. */
  static getSod(): number {
    return ownRole().sod ?? 0;
  }
  static getLegionName(): string {
    return playerSources.legionName();
  }

  /** Whether the player is here for the first time today. */
  static isFirstLogin(): boolean {
    return Boolean(ownRole().fl);
  }

  /** Whether the player has paid at least that much so far. */
  static isRecharge(amount: number): boolean {
    return (ownRole().r ?? 0) >= amount;
  }
}

function gateOf(viewId: number): (tells?: boolean) => boolean {
  gatedViews.add(viewId);
  return (tells) => isOpen(viewId, tells);
}

function wayTo(viewId: number, ...args: unknown[]): () => void {
  gatedViews.add(viewId);
  return () => enter(viewId, ...args);
}
