import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { Component, skinned } from '@/engine/ui/Component';
import { type Art, describe } from './arts';

/** The picture, the name and the effects of a unique skill or a secret art. */
export class GongArtFace extends skinned(Component, 'GongArtFaceSkin') {
  show(art: Art): void {
    const { icon, name, effect, secondEffect, kindLine } = describe(art);
    this.iconImg.source = icon;
    this.nameLb.textFlow = name;
    this.descLb.textFlow = effect;
    say(this.kindLb, kindLine);
    say(this.desc2Lb, secondEffect);
    for (const caption of [this.firstLb, this.secondLb]) setShown(caption, secondEffect !== undefined);
  }
}
