import type { Container } from 'pixi.js';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { attrLines } from '@/game/module/growth/shared/attrLines';
import { GodConfig } from './GodConfig';
import type { GodModel } from './GodModel';

/** The base attributes of a deity, under the button that asked for them. */
export class GodAttrView extends skinned(BaseView<GodModel>, 'GodAttrViewSkin') {
  override open(gid: number, button?: Container): void {
    super.open(gid, button);
    const lines = attrLines(14800, GodConfig.base.get(gid)?.attr);
    this.leftLb.textFlow = joinRich(lines.filter((_line, index) => index % 2 === 0));
    this.rightLb.textFlow = joinRich(lines.filter((_line, index) => index % 2 === 1));
    this.tip.hangAt(button, 'below');
  }
}
