import { Component, skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { AvaGender } from '../config/FaceType';
import { FashionConfig } from './FashionConfig';
import { figureSources } from './figureSources';
import { type Look, ownLook } from './look';

/** A row of a listing, which brings the look of a player under one of these keys. */
export interface LookEntry {
  avo?: Look;
  fvo?: Look;
  cvo?: Look;
}

/** The head of a player, cut out of the whole figure. */
export class AvatarIcon extends skinned(Component, 'AvatarIconSkin') {
  #look: Look | undefined;

  /** Who was last to be shown. */
  get look(): Look | undefined {
    return this.#look;
  }

  /** Shows a player, or the own role without one. */
  update(entry?: LookEntry): void {
    const own = figureSources.role();
    const look = entry ? this.lookOf(entry) : own && ownLook(own);
    this.#look = look;
    // A cell that is used again must not keep the head of the last player.
    this.avatarBody.visible = Boolean(look);
    if (!look) return;
    look.cw ||= FashionConfig.defaultClothes(look.ge);
    const clothes = FashionConfig.clothing.get(look.cw);
    if (clothes) this.avatarBody.setIcon(clothes.cloth);
    else this.lacksClothes(entry ? 2 : 1, look.cw);
    this.avatarBody.updatePeople(look);
    this.place(look.ge === AvaGender.MALE);
  }

  protected lookOf({ avo, fvo, cvo }: LookEntry): Look | undefined {
    return avo ?? fvo ?? cvo;
  }

  protected lacksClothes(kind: 1 | 2, clothesId: number): void {
    this.avatarBody.clearClothesId();
    console.error(`旧数据，没有配置的套装${kind}`, clothesId);
  }

  /** Puts the face into the middle. */
  protected place(isMan: boolean): void {
    this.avatarBody.verticalCenter = isMan ? 63 : 75;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.avatarBody.isHideVision();
    this.avatarBody.isHideTitle();
    this.clip();
  }

  /** Hosts that can't cut out a round shape cut out a square. */
  protected clip(): void {
    if (!services.hasFeature(FunctionID.MASK)) this.maskRect.radius = 0;
    this.contentGp.mask = this.maskRect;
  }
}
