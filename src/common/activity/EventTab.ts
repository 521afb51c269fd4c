import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import { setShown } from '../display/setShown';
import { dotPlace } from '../tab/TabListBtn';
import type { StripButton } from './PageStrip';

/** The row of tabs, the room between two, and how narrow and wide one may be; more than five scroll. */
const ROW = 672;
const GAP = 8;
const NARROWEST = 120;
const WIDEST = 220;
/** A name and an icon need so much room, unless the name is short. */
const BOTH = 160;
const SHORT_NAME = 2;
const ICON = 40;

/** A tab of an event's main screen. The tabs share the row between them. */
export class EventTab extends skinned(BaseCell<StripButton>, 'EventTabSkin') {
  protected override dataChanged(): void {
    const { name, icon = '', isSelect, effect, glow = jyan_mc_tx, count } = this.data;
    const share = Math.floor((ROW + GAP) / count) - GAP;
    this.width = Math.min(WIDEST, Math.max(NARROWEST, share));
    this.bgImg.source = isSelect ? 'com_btn_xz_png' : 'com_btn_ct_png';
    // Without a name the icon is a word of any length.
    this.iconImg.width = this.iconImg.height = name ? ICON : Number.NaN;
    this.iconImg.source = icon;
    setShown(this.iconImg, icon !== '' && (name.length <= SHORT_NAME || this.width >= BOTH));
    this.nameLb.text = name;
    this.nameLb.color = isSelect ? Palette.brown : Palette.cream;
    setShown(this.nameLb, name !== '');
    const place = glow === jyan_mc_tx ? dotPlace(this.width) : {};
    MCUtils.getInstance().setLight(this, effect && typeof glow === 'object' && glow, place);
    if (!effect || typeof glow === 'object') return;
    // The light is made for the widest tab, and must not reach over the neighbours of a narrow one.
    const scaleX = this.width / WIDEST;
    this.skeleton(this, glow, { x: this.width / 2, y: this.height / 2, scaleX, childIndex: 0 });
  }
}
