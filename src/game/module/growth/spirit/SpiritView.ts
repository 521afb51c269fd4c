/*
 * Hosts the list of tools and the pages for stars, class and skill, and plays the effects that
 * follow a reply. A reply for the chosen tool first goes to #celebrate, which compares the new
 * star level with the one kept from the last refresh, and then to the base class. While a new star
 * flies in, #isStarFlying keeps refresh from drawing the row, and the landing clears it and
 * refreshes. The order matters, since refresh overwrites the level that the comparison needs.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { type PageRow, TabHost, type Thing } from '@/common/growth/TabHost';
import { ListDirection } from '@/common/list/ListDirection';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { centreOf } from '@/framework/DisplayUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { GLOW } from './glow';
import { SpiritConfig } from './SpiritConfig';
import type { SpiritItemData } from './SpiritItem';
import { SpiritKView } from './SpiritKView';
import type { SpiritModel } from './SpiritModel';
import { SpiritSkView } from './SpiritSkView';
import { SpiritStView } from './SpiritStView';
import type { SpiritVo } from './SpiritVo';

const LOCKED = 7037;

/** The skeleton that a reply plays, and how far below the stars. */
const EFFECTS = new Map<unknown, readonly [name: string, y: number]>([
  [ProtoType.STOOLS_CLASS_RES, ['lq_db_gx_001', -220]],
  [ProtoType.STOOLS_SKILL_RES, ['yxks_db_zt_s_001_4', 20]],
]);

/** The tools, the chosen one in its glow, and the pages of its stars, class and skill. */
export class SpiritView extends skinned(TabHost<SpiritModel>, 'SpiritViewSkin') {
  /** The star level at the last refresh. */
  #selStLv = 0;
  /**
   * Set by #flyStarIn and cleared on landing or when the view opens; as long as it is true the row
   * keeps its old stars.
   */
  #isStarFlying = false;

  override open(kind?: number, pageId?: number): void {
    // Without a given kind the open tool of the lowest kind is chosen, or kind 1 if all are
    // locked.
    super.open(pageId, kind ?? this.model.spiritVos.find(({ isOpen }) => isOpen)?.tid ?? 1);
    this.addLab.visible = this.effImg.visible = this.#isStarFlying = false;
    this.scope.play(playKeyframes(this, GLOW, { loop: true }));
  }

  override updateByModel(model: BaseModel, change?: unknown, kind?: unknown): void {
    // Must come before the base update: a refresh in between would store the new star level, and
    // no star would be seen to rise.
    if (kind === this.chosen) this.#celebrate(change);
    super.updateByModel(model);
  }

  override refresh(): void {
    super.refresh();
    const chosen = this.#tool;
    this.toolList.items = this.model.spiritVos.map(
      (tool): SpiritItemData => ({ tool, isSelected: tool === chosen }),
    );
    if (!chosen) return;
    this.icon.source = this.iconAdd.source = chosen.row.model;
    this.nameLab.text = chosen.getKName();
    this.zhenBtn.visible = this.pageId === ViewConst.SpiritKView;
    this.starView.visible = this.pageId === ViewConst.SpiritStView;
    if (!this.#isStarFlying) this.starView.updateViewBySpiritVo(chosen);
    // Also taken anew when another tool is chosen, so the difference between two tools is not
    // mistaken for a gained star.
    this.#selStLv = chosen.st;
  }

  override select(pageId: number): void {
    const before = this.pageId;
    super.select(pageId);
    // An effect belongs to the page where it began; #play makes the group visible again for the
    // next one.
    if (this.pageId !== before) this.effGrp.visible = false;
  }

  protected override pages(): PageRow[] {
    const tool = this.#tool;
    // Either false or the id of the text that explains the lock. The star page carries no such
    // mark, as the unlocking happens there.
    const blocked = !tool?.isOpen && LOCKED;
    return [
      {
        id: ViewConst.SpiritStView,
        view: SpiritStView,
        pictures: ['zjm_btn_sx_png', 'zjm_btn_sx1_png'],
      },
      {
        id: ViewConst.SpiritKView,
        view: SpiritKView,
        pictures: ['zjm_btn_sp_png', 'zjm_btn_sp1_png'],
        blocked,
      },
      {
        id: ViewConst.SpiritSkView,
        view: SpiritSkView,
        pictures: ['zjm_btn_jn_png', 'zjm_btn_jn1_png'],
        blocked,
      },
    ];
  }

  protected override things(): Thing[] {
    return this.model.spiritVos.map(({ tid }) => ({ id: tid }));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_spirit');
    this.fullDlg.addHomeHeadIds([ItemIds.Spirit, ItemIds.wood, ItemIds.iron]);
    this.fullDlg.addHomeBottomIds(ViewConst.SpiritView);
    // The floating number is the experience of one feed, the same setting by which
    // SpiritConfig.feedsOf divides.
    this.addLab.text = `+${SpiritConfig.getInitNumber('length')}`;
    this.starView.setStarGrpLay(ListDirection.horizontal, 10);
    this.effImg.anchor.set(0.5);
    // Puts the origin of each glowing part at its own centre, so that scaling or turning does not
    // shift it aside.
    for (const [part] of GLOW) this[part].origin.copyFrom(centreOf(this[part]));
    this.listen(this.toolList, 'itemtap', ({ item: { tool } }: ItemTap<SpiritItemData>) => {
      // The first tap on a tool chooses it; a tap on the one already chosen opens its details, or
      // tells that it is locked.
      if (tool.tid !== this.chosen) this.choose(tool.tid);
      else if (tool.isOpen) App.ViewManager.open(ViewConst.SpiritDetailsView, tool);
      else toast(LOCKED);
    });
  }

  get #tool(): SpiritVo | undefined {
    return this.model.tool(this.chosen);
  }

  /** Plays what belongs to a reply for the chosen tool. */
  #celebrate(change: unknown): void {
    const tool = this.#tool;
    const effect = EFFECTS.get(change);
    if (effect) this.#play(effect[0], this.effGrp.width / 2, effect[1]);
    // The player may have turned to a page without stars meanwhile.
    if (change !== ProtoType.STOOLS_STARS_RES || this.pageId !== ViewConst.SpiritStView) return;
    this.#floatExperience();
    // Most feeds only add experience; a star flies only when the level has risen since the last
    // refresh.
    if (tool && tool.st > this.#selStLv) this.#flyStarIn(tool);
  }

  #floatExperience(): void {
    // Replies may come as fast as feeds are sent, every 200 ms, which is also the length of the
    // float. The old tween is removed so that its closing step does not hide the new number.
    removeTweens(this.addLab);
    this.tween(this.addLab).set({ visible: true, y: 20 }).to({ y: 0 }, 200).set({ visible: false });
  }

  /** The new star falls into its place; only then does the row show it. */
  #flyStarIn(tool: SpiritVo): void {
    const [lit] = SpiritConfig.getData(tool.st);
    // The newest star is the last lit one of its row: level 7 lights two, so child 1 is taken;
    // level 10 lights five, so child 4.
    const star = this.starView.starGrp.children[lit.num - 1];
    // The image is anchored in its middle, so it aims at the centre of the star, or at the middle
    // of the group if that star is not there.
    const x = star ? star.x + star.width / 2 : this.effGrp.width / 2;
    this.#isStarFlying = true;
    // If another star comes before the first has landed, the first landing is dropped with its
    // tween, and the second one clears the flag for both.
    removeTweens(this.effImg);
    this.effImg.source = lit.str;
    this.tween(this.effImg)
      .set({ x, visible: true, alpha: 0, scale: 20 })
      .to({ alpha: 1, scale: 1 }, 270)
      .call(() => {
        // The flag has to fall before the refresh below, or the row would be skipped once more and
        // the new star would vanish.
        this.effImg.visible = this.#isStarFlying = false;
        // The player may have changed the page during the 270 ms of the fall; then the flash is
        // left out, but the refresh is still made.
        if (this.pageId === ViewConst.SpiritStView) this.#play('wdsg_jgsxtxa_sa_002', x, 0);
        this.refresh();
      });
  }

  #play(skeleton: string, x: number, y: number): void {
    this.effGrp.visible = true;
    this.skeleton(this.effGrp, skeleton, { x, y, playNum: 1 });
  }
}
