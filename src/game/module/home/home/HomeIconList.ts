import { MainiconIds } from '@/common/config/MainiconIds';
import { wearAnniversary } from '@/common/frame/anniversary';
import { passes } from '@/common/gates';
import { useEntrance } from '@/common/hubs/Entrance';
import { sideIcons } from '@/common/hubs/sideIcons';
import { playerSources } from '@/common/playerSources';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { toNumber } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import { MainiconConfig, type MainiconRow } from './MainiconConfig';
import { SideIcon } from './SideIcon';

/** From one icon to the next, and how high a list is without any: the room for its arrow. */
const PITCH = 102;
const FOOT = 52;
const ROW = 100;

/**
 * The icons at one side of the home screen. An arrow folds the list down to those that always show, and bounces while
 * one of the others is lit. Emits `fly` when the player wants to see the other world.
 */
export class HomeIconList extends skinned(BasePart, 'HomeIconListSkin') {
  readonly #lit = new Set<number>();
  #icons: readonly SideIcon[] = [];
  #type = 0;
  #isExpanded = false;
  #isFlyUp = false;
  #isFestive = false;
  #isMoving = false;
  #stopArrow: (() => void) | undefined;

  /** Shows the icons of a type, all of them or only those that always show, as seen from one of the worlds. */
  open(type: number, isExpanded = false, isFlyUp = false): void {
    this.close();
    this.beginScope();
    this.#type = type;
    this.#isExpanded = isExpanded;
    this.#isFlyUp = isFlyUp;
    this.own(
      wearAnniversary([[this.bgImg, 'zjm_img_tbdk_png', 'znqd_img_rkd_png']], (isFestive) => {
        this.#isFestive = isFestive;
        this.updateView();
      }),
    );
    this.own(wearAnniversary([[this.ropeImg, 'zjm_img_shuizi01_png', 'znqd_img_sz_png']]));
    this.tap(this.openGp, () => this.#fold());
    this.updateView();
  }

  close(): void {
    this.endScope();
    this.#isMoving = false;
    for (const icon of this.#icons) icon.destroy({ children: true });
    this.#icons = [];
  }

  /** Lights an icon, or remembers to do so while it is folded away. Those of the other side are none of its business. */
  setIconEff(iconId: number, isOn: boolean): void {
    if (toNumber(MainiconConfig.getIconData(iconId)?.type) !== this.#type) return;
    if (isOn) this.#lit.add(iconId);
    else this.#lit.delete(iconId);
    this.getBtnById(iconId)?.glow(isOn);
    this.#updateArrow();
  }

  /** The home screen shows the other world. */
  updateFlyUp(isFlyUp: boolean): void {
    this.#isFlyUp = isFlyUp;
    const icon = this.getBtnById(MainiconIds.fly);
    const row = MainiconConfig.getIconData(MainiconIds.fly);
    if (icon && row) icon.bgStr = this.#pictureOf(row);
  }

  getBtnById(iconId: number): SideIcon | undefined {
    return this.#icons.find((icon) => icon.iconId === iconId);
  }

  /** Shows what the player may see by now, without any motion. */
  updateView(): void {
    const rows = this.#rows();
    if (!rows.length || this.#isMoving) return;
    this.#fill(rows);
    this.#drop(this.#icons.slice(rows.length));
    this.mainGp.height = heightOf(rows.length);
    this.#updateArrow();
  }

  #fold(): void {
    if (this.#isMoving) return;
    // An icon drops into the place of the arrow.
    strayTaps.guard();
    this.#isExpanded = !this.#isExpanded;
    const rows = this.#rows();
    const before = this.#icons.length;
    if (!rows.length) return;
    this.#fill(rows);
    if (rows.length >= before) this.#unfurl(before);
    else this.#furl(rows.length);
    this.#updateArrow();
  }

  /** The list grows, and the new icons drop into their places one after another. */
  #unfurl(before: number): void {
    const fresh = this.#icons.slice(before);
    fresh.forEach((icon, index) => {
      const place = icon.y;
      this.tween(icon)
        .set({ visible: false })
        .wait(60 + 80 * index)
        .set({ visible: true, alpha: 0, y: place - 20 })
        .to({ alpha: 1, y: place }, 100, Ease.quadOut);
    });
    this.#grow(120 + 80 * fresh.length);
  }

  /** The list shrinks and takes its icons away from below. */
  #furl(count: number): void {
    const leaving = this.#icons.slice(count).reverse();
    leaving.forEach((icon, index) => {
      this.after((60 + 80 * index) / 2, () => this.#drop([icon]));
    });
    this.#grow((120 + 80 * leaving.length) / 2, count);
  }

  #grow(duration: number, count = this.#icons.length): void {
    this.#isMoving = true;
    this.tween(this.mainGp)
      .to({ height: heightOf(count) }, duration)
      .call(() => {
        this.#isMoving = false;
        // What has changed meanwhile was kept back.
        this.updateView();
      });
  }

  #rows(): MainiconRow[] {
    return MainiconConfig.getIconList(this.#type).filter(
      ({ id, permanent, unlock }) =>
        (this.#isExpanded || toNumber(permanent) > 0) &&
        (Number(id) !== MainiconIds.fly || playerSources.hasAscended()) &&
        passes({ level: unlock }),
    );
  }

  #fill(rows: readonly MainiconRow[]): void {
    const fresh = rows
      .slice(this.#icons.length)
      .map((_, index) => this.#makeIcon(this.#icons.length + index));
    this.#icons = [...this.#icons, ...fresh];
    rows.forEach((row, index) => {
      const icon = this.#icons[index]!;
      icon.iconId = Number(row.id);
      icon.bgStr = this.#pictureOf(row);
      icon.lineStr = this.#isFestive ? 'znqd_img_fgx_png' : 'zjm_img_yqfgx_png';
      icon.glow(this.#lit.has(icon.iconId));
    });
  }

  #makeIcon(index: number): SideIcon {
    const icon = this.btnGp.addChild(new SideIcon());
    icon.y = PITCH * index;
    icon.lineImg.visible = index > 0;
    icon.on('pointertap', () => this.#tapped(icon.iconId));
    return icon;
  }

  #drop(icons: readonly SideIcon[]): void {
    this.#icons = this.#icons.filter((icon) => !icons.includes(icon));
    for (const icon of icons) icon.destroy({ children: true });
  }

  #pictureOf({ id, icon, aicon, icon2 }: MainiconRow): string {
    if (Number(id) === MainiconIds.fly) return (this.#isFlyUp && icon2) || icon;
    return this.#isFestive ? aicon : icon;
  }

  #updateArrow(): void {
    this.arrowImg.scale.y = this.#isExpanded ? -1 : 1;
    this.#bounce(!this.#isExpanded && [...this.#lit].some((iconId) => !this.getBtnById(iconId)));
  }

  #bounce(isOn: boolean): void {
    if (isOn === Boolean(this.#stopArrow)) return;
    this.#stopArrow?.();
    if (!isOn) return;
    tween(this.arrowGp, { loop: true }).to({ y: 6 }, 600, Ease.sineInOut).to({ y: 0 }, 600, Ease.sineInOut);
    this.#stopArrow = this.own(() => {
      this.#stopArrow = undefined;
      removeTweens(this.arrowGp);
      this.arrowGp.y = 0;
    });
  }

  #tapped(iconId: number): void {
    if (iconId === MainiconIds.fly) this.emit('fly');
    else useEntrance(sideIcons.get(iconId));
  }
}

function heightOf(count: number): number {
  return FOOT + ROW * Math.max(1, count);
}
