import { AvatarUtil } from '@/common/AvatarUtil';
import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';

export interface BoxRecord {
  /** Where it lies, "x,y"; that is its key too. */
  p: string;
  /** Its kind. */
  t?: Numeric;
  /** Who opens it, and for how many milliseconds yet. */
  aid?: Numeric | null;
  cd?: number;
}

/** A treasure box on the map. */
export class GrandHuntBoxData {
  t: Numeric | undefined;
  aid: Numeric | undefined;
  /** The request that ends its opening, or breaks it off, is under way. */
  isEnd = false;
  isBreak = false;
  /** The server has refused that request, so the player may begin anew. */
  isRefused = false;
  #cd = new Countdown();

  constructor(readonly p: string) {}

  get isMy(): boolean {
    return AvatarUtil.isMe(this.aid);
  }

  /** A record that names nobody frees the box. */
  updateData({ t, aid, cd }: BoxRecord): this {
    this.t = t ?? this.t;
    this.aid = aid || undefined;
    this.isRefused = false;
    this.#cd = new Countdown(cd ?? 0, 'ms');
    return this;
  }

  getLeftTime(): number {
    return this.#cd.left();
  }
}
