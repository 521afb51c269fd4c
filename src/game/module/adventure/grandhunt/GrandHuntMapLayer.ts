/*
 * Draws the hunt's map and keeps its figures in step with the model's records. Monsters, boxes and
 * players each have a `Panels` pool that looks its records up by key, so the model has to take in
 * a piece of news before `follow` is called with it. `initPanel` builds the scene, `follow`
 * applies later changes, and `ultimatePanel` empties the map. Taps go out through `MapActions`,
 * and nothing here changes the hunt's records.
 */
import type { PointData } from 'pixi.js';
import { AvatarUtil } from '@/common/AvatarUtil';
import { WarMap } from '@/common/warmap/WarMap';
import { Palette } from '@/engine/Palette';
import type { GrandHuntBossData } from './GrandHuntBossData';
import type { GrandHuntBossPanel } from './GrandHuntBossPanel';
import { huntModel } from './huntAccess';
import './GrandHuntBossPanel';
import type { GrandHuntBoxData } from './GrandHuntBoxData';
import type { GrandHuntBoxPanel } from './GrandHuntBoxPanel';
import './GrandHuntBoxPanel';
import { MAP_SIZE } from './GrandHuntConst';
import type { GrandHuntPlayerData } from './GrandHuntPlayerData';
import type { GrandHuntPlayerPanel } from './GrandHuntPlayerPanel';
import './GrandHuntPlayerPanel';
import type { MapNews } from './PanelDataMap';
import { Panels } from './Panels';

/** Players walk freely, so a cell is a point. */
const GROUND = {
  unitPix: 1,
  firstCell: 0,
  colMax: MAP_SIZE,
  rowMax: MAP_SIZE,
  bgWidth: MAP_SIZE,
  bgHeight: MAP_SIZE,
} as const;
/** Room for the bars above and below, so that the edges can be reached. */
const MARGIN = { top: 200, bottom: 190 };

/** What the player's taps on the map ask for. */
export interface MapActions {
  onMove(point: PointData): void;
  onBoss(boss: GrandHuntBossData): void;
  onBox(box: GrandHuntBoxData): void;
}

/** The tomb with all that is in it. The camera stays on the player. */
export class GrandHuntMapLayer extends WarMap {
  readonly bosses = new Panels<GrandHuntBossData, GrandHuntBossPanel>(this.unitGroup, {
    className: 'GrandHuntBossPanel',
    // The map of records is looked up at each call, because the model puts a new `PanelDataMap` in
    // place when a hunt opens; a reference kept here would go on showing the old hunt.
    records: () => huntModel().panelDataMap.boss,
    shows: (boss) => !boss.isDeath() && !(boss.isb && huntModel().isLittleMonster),
    open: (panel, boss) => {
      this.raise(panel, panel.btnGp, this.topLayer);
      panel.open(boss, this, (chosen) => this.actions.onBoss(chosen));
    },
  });
  readonly chests = new Panels<GrandHuntBoxData, GrandHuntBoxPanel>(this.lightGroup, {
    className: 'GrandHuntBoxPanel',
    records: () => huntModel().panelDataMap.box,
    open: (panel, box) => panel.open(box, (chosen) => this.actions.onBox(chosen)),
  });
  readonly players = new Panels<GrandHuntPlayerData, GrandHuntPlayerPanel>(this.topGroup, {
    className: 'GrandHuntPlayerPanel',
    records: () => huntModel().panelDataMap.player,
    // A record that fails this test loses its figure at the next `updatePanel`, so a change of
    // `isOwn` shows once `redrawOthers` has run.
    shows: ({ aid }) => !this.isOwn || AvatarUtil.isMe(aid),
    open: (panel, player) => this.#openPlayer(panel, player),
  });
  /** The other players are hidden. */
  isOwn = false;
  /** The monsters have been drawn since the last lesser one fell. */
  #isShowBoss = false;

  constructor(private readonly actions: MapActions) {
    super(GROUND, MARGIN);
    this.showBackground('dltb_img_map_jpg');
  }

  get ownPanel(): GrandHuntPlayerPanel | undefined {
    return this.players.get(myAid());
  }

  override tapped(point: PointData): void {
    this.actions.onMove(point);
  }

  /** Draws all anew, the player first. */
  initPanel(): void {
    // Clearing comes first, as it also cancels batches still waiting from an earlier drawing. The
    // own figure is then asked for directly, so the camera need not wait while the others come
    // five to a frame.
    this.ultimatePanel();
    this.players.updatePanel(myAid());
    this.#isShowBoss = !huntModel().isLittleMonster;
    for (const panels of [this.bosses, this.chests, this.players]) panels.addAll();
  }

  ultimatePanel(): void {
    for (const panels of [this.bosses, this.chests, this.players]) panels.clear();
    this.cameraTarget = undefined;
  }

  /** Draws the other players anew, or none of them. */
  redrawOthers(): void {
    // The own figure is spared, and `addAll` skips keys that have a figure, so his walk and the
    // camera's target survive the redrawing.
    this.players.clear(myAid());
    this.players.addAll();
  }

  follow(news: MapNews): void {
    this.#followPlayers(news);
    this.#followMonsters(news);
    this.#followBoxes(news);
  }

  #followPlayers({ ps, aps, ups, rps }: MapNews): void {
    if (ps) {
      this.players.updatePanel(myAid());
      this.redrawOthers();
    }
    for (const { aid } of aps ?? []) {
      // An old figure under this id goes first, so that the newcomer is opened at his point;
      // `update` would make the old one walk there.
      this.players.remove(aid);
      this.players.updatePanel(aid);
    }
    // The own figure is ahead of what the server echoes.
    for (const { aid, s } of ups ?? []) if (s || !AvatarUtil.isMe(aid)) this.players.updatePanel(aid);
    this.players.remove(...(rps ?? []));
  }

  #followMonsters({ ms, um }: MapNews): void {
    if (!ms && !um) return;
    if (ms) this.bosses.clear();
    for (const { id } of um ?? []) this.bosses.updatePanel(id);
    const isBossDue = !huntModel().isLittleMonster;
    // The great boss may have no news of its own when the last guard falls. With guard 1 dead and
    // `um` reporting guard 2 dead, `isBossDue` turns true while the flag is still false, and
    // `addAll` brings the boss in.
    if (ms || (isBossDue && !this.#isShowBoss)) this.bosses.addAll();
    this.#isShowBoss = isBossDue;
  }

  #followBoxes({ bs, ub, rb }: MapNews): void {
    if (bs) {
      // The box being opened keeps its figure. Without such a box the argument is undefined, which
      // matches no key, and all chests go.
      this.chests.clear(huntModel().openBoxData?.p);
      this.chests.addAll();
    }
    if (ub) this.chests.updatePanel(ub.p);
    if (rb) this.chests.remove(rb);
  }

  #openPlayer(panel: GrandHuntPlayerPanel, player: GrandHuntPlayerData): void {
    panel.nameLb.color = AvatarUtil.isMe(player.aid) ? Palette.lime : Palette.cream;
    if (!AvatarUtil.isMe(player.aid)) {
      panel.open(player);
      return;
    }
    panel.open(player, () => this.cameraFollow());
    this.cameraTarget = panel;
    // `open` places the figure without calling the callback, so the camera has to be moved once by
    // hand.
    this.cameraFollow();
  }
}

const myAid = () => String(AvatarUtil.getAid());
