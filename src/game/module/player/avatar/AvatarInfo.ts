import type { Look } from '@/common/figure/look';
import type { AttributeRow } from '@/framework/helpers/attributes';
import type { ItemPair } from '@/framework/helpers/rewards';

/** The role as the server reports it. The resources lie in it under keys of their own; see `resourceKeys`. */
export interface AvatarInfo extends Look {
  id?: number;
  /** The number of its server. */
  sn?: number | string;
  /** The realm level. */
  l?: number;
  exp?: number;
  /** Combat power. */
  s?: number;
  /** The currency that is bought. */
  xs?: number;
  /** What the player has paid so far, and the products bought at least once. */
  r?: number;
  fr?: number[];
  /** When it was created, in milliseconds since 1970. */
  ct?: number;
  /** Seconds online. */
  ol?: number;
  /** The day of the server's life. */
  sod?: number;
  /** First login of the day. */
  fl?: unknown;
  /** Finished: the player can go home. */
  ff?: unknown;
  /** Created at this login. */
  cr?: unknown;
  /** The last step done of each tutorial, -1 for a player who wants none. */
  gs?: GuideRecord[];
  /** What is added to the experience that spirit roots and the realm bring. */
  rr?: number;
  er?: number;
  /** The figure of the sword that the role flies on; the sword module writes it. */
  swordId?: number;
}

export interface GuideRecord {
  k: number;
  v: number;
}

/** What changes of the role. The lists of attributes are no part of its record. */
export interface RoleUpdate extends AvatarInfo {
  /** The change of combat power. */
  cs?: number;
  /** All attributes, and the basic ones. */
  atvo?: AttributeList;
  bsvo?: AttributeList;
}

export interface AttributeList {
  ats?: AttributeRow[];
}

/** What the role gained and lost while the player was away. */
export interface OfflineReport {
  lost?: ItemPair[];
  ob?: ItemPair[];
}
