/*
 * Builds a drawer that slides between two places at the left edge and fills it with icons from the
 * host's list. The constructor lays out the parts and starts the loading, whose cells are added
 * whenever the reply arrives. A tap on the tab calls `toggle`, a tap on a cell calls `start`. Each
 * call to the host goes through `logFailure`, so where the host offers nothing the drawer simply
 * stays empty.
 */
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { Scroller } from '@/engine/ui/Scroller';
import { services } from '@/framework/services';
import { page } from '@/platform/page';

/** Another game of the maker's, as the host lists it. */
interface OtherGame {
  id: number | string;
  title: string;
  icon: string;
  jump_appid: string;
  jump_path: string;
}

/** What mini-game hosts offer for their list of other games. */
interface BoxHost {
  ShSdk?: {
    syGetBoxList(query: { page: number; count: number }): Promise<{ data?: { data?: OtherGame[] } }>;
    syClickOpenBox(): void;
    syClickBox(tap: Record<string, unknown>): void;
  };
  wx?: {
    navigateToMiniProgram(target: { appId: string; path: string; success(): void; fail(): void }): void;
  };
}

/** How far the closed box lies outside the screen: only its tab shows. */
const CLOSED = -368;

/** A drawer at the left edge with other games of the mini-game host. */
export class MoreGamesBox extends Group {
  isOpen = false;
  readonly #arrow = new Image(picture('sgzb_img_jt2'));
  readonly #games = new Group();

  constructor() {
    super();
    this.setSize(416, 407);
    // The box is 416 wide, so at -368 its last 48 points stay on screen. The tab takes up the
    // rightmost 51, which leaves it within reach.
    this.position.set(CLOSED, 320);
    const background = Object.assign(new Image(picture('zjm_img_gdyx')), { width: 416, height: 407 });
    const title = Object.assign(new Label('更多游戏'), {
      ...{ size: 22, color: Palette.white, y: 4, width: 364, height: 31 },
      ...{ textAlign: 'center', verticalAlign: 'middle', stroke: 4, strokeColor: Palette.inkLight },
    });
    const tab = Object.assign(new Group(), { width: 51, height: 51, right: 0, verticalCenter: 0 });
    this.#arrow.position.set(18.5, 9);
    tab.addChild(this.#arrow);
    tab.eventMode = 'static';
    tab.on('pointertap', this.toggle, this);
    const scroller = Object.assign(new Scroller(), { width: 336, height: 326, horizontalPolicy: 'off' });
    scroller.position.set(14, 54);
    // Three icons of 100 and two gaps of 18 make 336, exactly the width of the scroller. A change
    // to one of these numbers needs the others to follow.
    this.#games.layout = 'tile columns=3 gap=18';
    scroller.viewport = this.#games;
    this.addChild(background, title, tab, scroller);
    logFailure(() => this.#load());
  }

  toggle(): void {
    this.isOpen = !this.isOpen;
    this.x = this.isOpen ? 0 : CLOSED;
    this.#arrow.source = picture(this.isOpen ? 'sgzb_img_jt' : 'sgzb_img_jt2');
    // The host hears of the opening alone; closing the drawer tells it nothing.
    if (this.isOpen) logFailure(() => boxHost().ShSdk?.syClickOpenBox());
  }

  /** Leaves for another game. */
  start(games: readonly OtherGame[], game: OtherGame): void {
    const { ShSdk, wx } = boxHost();
    const { id, jump_appid, jump_path } = game;
    // Reporting the tap and leaving are wrapped separately, and the report isn't awaited: if it
    // throws or rejects, the jump is still tried.
    logFailure(() => ShSdk?.syClickBox({ game_id: id, tunnel_id: games, jump_appid, jump_path }));
    logFailure(() =>
      wx?.navigateToMiniProgram({
        appId: jump_appid,
        path: jump_path,
        success: () => console.debug('盒子游戏跳转成功'),
        fail: () => console.debug('盒子游戏跳转失败'),
      }),
    );
  }

  async #load(): Promise<void> {
    const reply = await boxHost().ShSdk?.syGetBoxList({ page: 0, count: 15 });
    // Without `ShSdk` the optional call gives undefined, and a reply may lack either `data`; both
    // end as an empty list, so no cells are made.
    const games = reply?.data?.data ?? [];
    for (const game of games) this.#games.addChild(this.#cell(games, game));
  }

  #cell(games: readonly OtherGame[], game: OtherGame): Group {
    const cell = new Group();
    cell.layout = 'column gap=6 align=center';
    const icon = Object.assign(new Image(game.icon), { width: 100, height: 100 });
    const title = Object.assign(new Label(game.title), {
      size: 20,
      color: 0x6b5945,
      width: 100,
      maxLines: 1,
    });
    title.textAlign = 'center';
    cell.addChild(icon, title);
    cell.eventMode = 'static';
    // Each cell keeps the whole list as well as its own game, because `start` reports both.
    cell.on('pointertap', () => this.start(games, game));
    return cell;
  }
}

/** The host may throw or reject; the game goes on without it. */
function logFailure(call: () => unknown): void {
  // A throw inside the executor rejects the promise, and `resolve` takes over a promise that
  // `call` returns. So one `catch` logs both kinds of failure, and the caller never has to wait.
  new Promise((resolve) => resolve(call())).catch((error) => console.error(error));
}

function boxHost(): BoxHost {
  return page as BoxHost;
}

function picture(name: string): string {
  // With no `resURL` the path is relative, as in `resource/special/zjm_img_gdyx.png`.
  return `${services.gameCfg.resURL ?? ''}resource/special/${name}.png`;
}
