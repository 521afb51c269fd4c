import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { Face } from '@/common/figure/randomFace';
import { loginState } from '@/framework/loginState';
import { platform } from '@/platform/platforms';

/** What a new player has chosen so far; a birth and a name once the face is settled. */
export interface Draft {
  gender: number;
  face: Face;
  birth?: number;
  name?: string;
}

/**
 * The role in the making. The device keeps it until the role is there, so that nobody begins anew who loses the
 * connection or leaves the page.
 */
export const draft = {
  read(): Draft | undefined {
    try {
      const kept = JSON.parse(platform.getLocalDataByKey(key()) || 'null') as Draft | null;
      return kept && isUsable(kept) ? kept : undefined;
    } catch {
      return undefined;
    }
  },
  save(role: Draft): void {
    platform.saveLocalData(key(), JSON.stringify(role));
  },
  drop(): void {
    platform.removeLocalData(key());
  },
};

/** By whoever has logged in: a role that isn't made yet may have no id. */
function key(): string {
  const { account, lastServer } = loginState.accountData;
  return `newRole_${lastServer.id}_${account}`;
}

/** The tables may have changed since. */
function isUsable({ gender, face }: Draft): boolean {
  const parts = Object.entries(face);
  return (
    parts.length > 0 &&
    parts.every(([type, id]) => {
      const row = AvatarConfig.getFaceDataById(id);
      return row?.gender === gender && row.type === Number(type);
    })
  );
}
