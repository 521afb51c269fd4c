import { UserSettingIds } from '@/common/config/SettingIds';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';

/** The player's options, which the server keeps. They change only when it says so. */
export class SettingModel extends BaseModel {
  /** The options that are on. */
  s: readonly string[] = [];
  /** Single values by their ids. */
  sm: Readonly<Record<string, string>> = {};
  cdkeyGiftName = '';
  /** Whether the server has said anything about them yet. */
  isKnown = false;

  getHasId(id: string): boolean {
    return this.s.includes(id);
  }

  getUserSettting(id: string): string | undefined {
    return Object.hasOwn(this.sm, id) ? this.sm[id] : undefined;
  }

  /** Whether the player has let the channel know who he is. */
  getIsAuthor(): boolean {
    return this.getUserSettting(UserSettingIds.authorization) === '1';
  }

  /** Switches an option over. */
  flip(id: string): void {
    this.s = this.getHasId(id) ? this.s.filter((other) => other !== id) : [...this.s, id];
  }

  override updateData(body: object, options?: MergeOptions): void {
    super.updateData(body, options);
    this.isKnown = true;
  }
}
