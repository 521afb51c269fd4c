import { NpcConfig } from '@/common/config/NpcConfig';
import { Countdown } from '@/framework/module/Countdown';
import { merge } from '@/framework/module/merge';

/** A companion as the server tells of it: whole, but for a cooldown that runs on. */
export interface LoverRecord {
  id: number;
  f?: number;
  xf?: number;
  xt?: number;
  g?: number;
  fed?: number;
  mh?: number;
  mcd?: number;
}

/** A companion whom the player knows. */
export class LoverVo {
  /** The NPC. */
  id = 0;
  /** The friendship. */
  f = 0;
  /** 1 while the companion lives in the residence, and the order there. */
  xf = 0;
  xt = 0;
  /** The gifts received, and what the companion is good at. */
  g = 0;
  fed = 0;
  /** 1 to 3: why the companion won't cultivate with the player. */
  mh = 0;
  mcd = new Countdown(0, 'ms');

  update({ id, f, xf, xt, g, fed, mh, mcd }: LoverRecord): this {
    Object.assign(this, { id, f: f ?? 0, xf: xf ?? 0, xt: xt ?? 0, g: g ?? 0, fed: fed ?? 0, mh: mh ?? 0 });
    return merge(this, { mcd });
  }

  getMcd(): number {
    return this.mcd.left();
  }

  getNpcConf() {
    return NpcConfig.getBaseData(this.id);
  }

  getImage(): string {
    return this.getNpcConf()?.image ?? '';
  }

  getName(): string {
    return this.getNpcConf()?.name ?? '';
  }
}
