import { askTwice } from '@/common/askTwice';
import { RankIds } from '@/common/rank/RankIds';
import type { RankModel } from '@/common/rank/RankModel';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import type { CitywarRankRow } from '@/game/module/contest/shared/CitywarRankItem';

/** The milliseconds that lie between two changes of the board at least. */
const PAUSE = 250;

const BOARDS = [
  { id: RankIds.NewCityWarKill, name: 12006, heading: 13901, key: 'js' },
  { id: RankIds.NewCityWarPro, name: 12007, heading: 13902, key: 'cc' },
] as const;

/** The rankings by kills and by production, a tab each, of which a screen shows one. */
export class MineBoards {
  tab: number;
  #changedAt = Number.NEGATIVE_INFINITY;

  /** `size` is how many rows are asked for; `first` is one of `RankIds`. */
  constructor(
    private readonly screen: BaseView,
    private readonly size: number,
    first?: number,
  ) {
    this.tab = Math.max(
      0,
      BOARDS.findIndex(({ id }) => id === first),
    );
  }

  get names(): string[] {
    return BOARDS.map(({ name }) => tr(name));
  }

  /** The text that says what the board counts. */
  get heading(): number {
    return this.#board.heading;
  }

  get rows(): CitywarRankRow[] {
    return this.#ranking
      .getRankListDatas()
      .flatMap(({ rank }) => (rank ? { ...rank, act: rank.act ?? {}, sid: String(rank.sid) } : []));
  }

  /** The player's place, 0 for none, and his value. */
  get own(): { place: number; value: number } {
    const row = this.#ranking.getMyRank();
    return { place: Math.max(0, row?.r ?? 0), value: Number(row?.[this.#board.key] ?? 0) };
  }

  get mayChange(): boolean {
    return clock.now() - this.#changedAt >= PAUSE;
  }

  /** Empties the board and asks for that of a tab. Resolves however the request ends. */
  async load(tab = this.tab): Promise<void> {
    this.tab = tab;
    this.#changedAt = clock.now();
    ranking().clearRankInfo();
    const args = [ProtoType.MINE_LOAD_RANK_REQ, this.#board.id, 0, this.size] as const;
    await askTwice(
      () => this.screen.applyControllerFunc(ControllerConst.NewCityWar, ...args),
      () => this.screen.isShow() && this.tab === tab && ranking().isEmpty,
    );
  }

  get #board() {
    return BOARDS[this.tab] ?? BOARDS[0];
  }

  /** This board, also while another one is held. */
  get #ranking(): RankModel {
    return ranking().boardOf(this.#board.id);
  }
}

function ranking(): RankModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Rank);
}
