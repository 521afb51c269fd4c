/*
 * Runs the screen of a chapter's map. `open` hands the dialog to the map layer, which calls back
 * `mapDrawn` to introduce a chapter and `move` to send steps. A move's reply is turned into a
 * `WalkOn` that tells the walk whether to go on, after fights, losses and finds have been shown.
 * Story replies arrive through `updateByModel` instead, as the story has a view of its own. Fights
 * and prompts are awaited, and the player may close the screen meanwhile, so `isShow` is asked
 * again before the map is touched.
 */
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { isSameCell } from '@/common/map/GridPos';
import { MapMoveSt } from '@/common/map/MapMoveSt';
import { MapPosType } from '@/common/map/MapPosType';
import { EMPTY_CHEST, showDefeat } from '@/common/map/MoveReply';
import type { WalkOn } from '@/common/map/WalkRules';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { McActionConst } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { SoundConst } from '@/framework/sound/SoundConst';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { type ChapterRow, ImmortalConfig } from './ImmortalConfig';
import { ImmortalDragonState, ImmortalStoryResType } from './ImmortalConst';
import { ImmortalMapLayer, type MapScreen } from './ImmortalMapLayer';
import type { ImmortalBody, ImmortalModel } from './ImmortalModel';

const HELP = 9236;

/** The chapters whose clip doesn't stand in the middle of the map. */
const CLIP_PLACES: Readonly<Record<number, { x: number; y: number }>> = { 4: { x: -10, y: -30 } };

/** A run of the ascension: its map, the player's health, and what the server says to stops and stories. */
export class ImmortalMapView
  extends skinned(BaseView<ImmortalModel>, 'ImmortalMapViewSkin')
  implements MapScreen
{
  readonly mapLayer = new ImmortalMapLayer(this);
  /** The chapter that the map was opened on: its title and its field stay when a run goes on in the next. */
  #chapter: ChapterRow | undefined;
  readonly #bgAnimGrp = Object.assign(new Group(), { horizontalCenter: 0, verticalCenter: 0 });
  /** The chapter that has been introduced. */
  #currChapterId: number | undefined;
  #endClip: (() => void) | undefined;

  override open(): void {
    this.setResGp('release_immDragon', 'release_map');
    super.open();
    // Forgotten at each opening, so that `mapDrawn` introduces the chapter and starts its clip
    // again.
    this.#currChapterId = undefined;
    this.#chapter = ImmortalConfig.getChapterDataById(this.model.dvo?.id);
    this.fullDlg.titleImgStr = this.#chapter?.nameimg ?? '';
    this.playMusic(SoundConst.fight1);
    this.mapLayer.map.floorGroup.addChildAt(this.#bgAnimGrp, 0);
    this.mapLayer.map.open(this.fullDlg);
  }

  override refresh(): void {
    const { hp = 0, thp } = this.model.dvo ?? {};
    const { myDot } = this.mapLayer.map;
    // A run without a maximum has no health to show: bar, help button and the bar at the player's
    // figure go together.
    this.hpGrp.visible = this.infoBtn.visible = Boolean(thp);
    if (!thp) {
      myDot.hideHp();
      return;
    }
    this.hpBar.maximum = thp;
    this.hpBar.value = hp;
    myDot.showHp(thp, hp);
  }

  override updateByModel(
    _model: BaseModel,
    changeId?: number,
    reply: ImmortalBody = {},
    choice?: number,
  ): void {
    this.refreshSoon();
    // A story's end is shown here, with the report, the items and the choice that the request
    // passes on. A loaded state redraws the map at once. A move's reply does so just when the walk
    // has no tasks, since otherwise `move` deals with it.
    if (changeId === ProtoType.IMMORTAL_STORY_RES) void this.#showStoryEnd(reply, choice);
    else if (changeId === ProtoType.IMMORTAL_LOAD_RES) this.#redrawOrClose();
    else if (changeId === ProtoType.IMMORTAL_MOVE_RES && !this.mapLayer.map.walk.hasTasks)
      this.#redrawOrClose();
  }

  async move(moves: string): Promise<WalkOn> {
    const answer = await this.applyFunc(ProtoType.IMMORTAL_MOVE_REQ, moves);
    if (answer?.ok) return this.#showMove(answer.body);
    // News may have ended the run. Then no step is taken any more.
    if (!answer?.lost && !this.model.dvo) this.closeSelf();
    // Reached when the request brought no good reply: the step isn't taken.
    return 'back';
  }

  mapDrawn(): void {
    const run = this.model.dvo;
    if (!run) return;
    // Checked at each drawing, before the return below, so a story left unanswered comes up again
    // when the map is redrawn.
    if (run.state === ImmortalDragonState.boss && run.storys?.length)
      App.ViewManager.open(ViewConst.ImmortalStory);
    // A redraw of the same chapter ends here; otherwise each rebuild would repeat the opening
    // lines and add another clip.
    if (run.id === this.#currChapterId) return;
    this.#currChapterId = run.id;
    // The clip of the chapter before is removed before the new one is prepared.
    this.#endClip?.();
    const nameStr = ImmortalConfig.getChapterDataById(run.id)?.name;
    const confList = ImmortalConfig.opening.where('chapter', run.id);
    const closeCB = () => this.#playClip(run.id);
    // The opening lines are for a player still at the entrance. One who comes back in the middle
    // of a chapter gets the clip straight away; otherwise it waits until the lines are closed.
    if (confList.length && isSameCell(run.p, ImmortalConfig.getMapEnter(run.id))) {
      App.ViewManager.open(ViewConst.ImmortalOp, { nameStr, confList, closeCB });
    } else closeCB();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.fullDlg.addHomeHeadIds([]);
    this.tap(this.infoBtn, () => openHelp(HELP));
  }

  #showMove(reply: ImmortalBody): WalkOn | Promise<WalkOn> {
    const { dr, st, qs, dvo } = reply;
    // A closed screen still plays the fight and hands over the gains, but none of the map steps
    // below are taken.
    if (!this.isShow()) return this.#showStop(reply);
    if (dr === 1) this.mapLayer.map.rebuild();
    // Asked before the plain stop, because a story arrives with the same `st` and is told apart by
    // `storys`.
    if (st === MapMoveSt.stop && dvo?.storys?.length) return this.#beginStory();
    if (st === MapMoveSt.stop || st === MapMoveSt.lose) return this.#showStop(reply);
    if (st === MapMoveSt.run) this.closeSelf();
    else if (st === MapMoveSt.win && !qs) this.#redrawOrClose();
    else if (st === MapMoveSt.win) {
      // A won run that brings questions goes on to them; without questions the branch above
      // redraws the next chapter, or closes if no run is left.
      this.closeSelf();
      App.ViewManager.open(ViewConst.ImmortalSelReward);
    }
    return 'go';
  }

  /** It may be left unanswered; its teller must stand on the map then. */
  #beginStory(): WalkOn {
    // Moves the stage on before the story opens; until then `HIDDEN` keeps its teller off the map.
    this.mapLayer.updateDeals();
    this.mapLayer.map.path.pushAllLights();
    App.ViewManager.open(ViewConst.ImmortalStory);
    return 'stay';
  }

  /** The fight on a cell, and what was lost or found there. */
  async #showStop(reply: ImmortalBody): Promise<WalkOn> {
    const { st, rst, ob } = reply;
    await this.#replay(rst);
    // The screen may have been closed during the fight; then the items are shown without it, and
    // the walk stays.
    if (!this.isShow()) return this.#leaveGains(reply);
    if (st === MapMoveSt.lose) return showDefeat(this);
    this.mapLayer.updateDeals();
    // Awaited, so the walk doesn't go on until the prompt has resolved. An empty `ob` from a chest
    // gets a toast instead, and a missing one gets nothing.
    if (ob?.length) await App.ViewManager.prompt(ViewConst.DragonGetItem, ob);
    else if (ob && this.mapLayer.prevPosType === MapPosType.chest) toast(EMPTY_CHEST);
    return 'go';
  }

  /** Whoever the player has answered hands him the gift, where the story names nobody else. */
  async #showStoryEnd(reply: ImmortalBody, choice: number | undefined): Promise<void> {
    const { st, rst, ob, dvo } = reply;
    await this.#replay(rst);
    // The reward view receives this to call later, so it checks for itself whether the map is
    // still shown.
    const updateDeals = () => this.isShow() && this.mapLayer.updateDeals();
    if (!this.isShow()) this.#leaveGains(reply);
    else if (st === ImmortalStoryResType.hit) await showDefeat(this);
    else if (ob?.length)
      App.ViewManager.open(ViewConst.ImmortalStoryReward, ob, updateDeals, dvo?.storys?.[0] ?? choice);
    else updateDeals();
  }

  #replay(report: FightReport | undefined): Promise<boolean> {
    return playThenResult(report, {
      background: this.#chapter?.bgfighting,
    });
  }

  /** The screen has closed before it could show them. */
  #leaveGains({ ob }: ImmortalBody): WalkOn {
    if (ob) services.showItems(ob);
    return 'stay';
  }

  #redrawOrClose(): void {
    if (this.model.dvo) this.mapLayer.map.rebuild();
    else this.closeSelf();
  }

  #playClip(chapterId: number): void {
    const effect = ImmortalConfig.getChapterDataById(chapterId)?.bgeffect;
    // The opening lines may close after the run has reached another chapter; a late call for the
    // old one must not put its clip on the new ground.
    if (!effect || chapterId !== this.#currChapterId) return;
    const look = { offsetX: 200, offsetY: 200, scale: 1.75, actionName: McActionConst.ACTION };
    // The place is spread last. Chapter 4 adds x -10 and y -30 to the common look; for other
    // chapters the lookup is undefined, and spreading that adds nothing.
    const clip = this.clip(this.#bgAnimGrp, effect, { ...look, ...CLIP_PLACES[chapterId] });
    this.#endClip = () => MCUtils.getInstance().removeMc(clip);
  }
}
