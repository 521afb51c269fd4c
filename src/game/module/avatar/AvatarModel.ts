import { BaseModel } from '../../../framework/module/BaseModel';
import { type MergeOptions, merge } from '../../../framework/module/merge';

declare global {
  interface ControllerModels {
    Avatar: AvatarModel;
  }
}

/** The role as the server reports it. */
export interface AvatarInfo {
  id?: number;
  /** Name and level. */
  n?: string;
  l?: number;
  /** 1 male, 2 female. */
  ge?: number;
  /** Created at this login. */
  cr?: unknown;
  /** Finished: the player can go home. */
  ff?: unknown;
}

/** The player's role. */
export class AvatarModel extends BaseModel {
  avatarInfo: AvatarInfo = {};

  override updateData(body: object, options?: MergeOptions): void {
    this.avatarInfo = merge(options?.replace ? {} : this.avatarInfo, body);
  }

  /** The pictures of the role's figure. */
  getLoadBodyRes(): string[] {
    return [this.avatarInfo.ge === 1 ? 'cj_m_ren_png' : 'cj_f_ren_png'];
  }
}
