import { keepPictures } from '@/common/display/keepPictures';
import { PlayType } from '@/common/hubs/PlayType';
import { EARTH_BUILDINGS } from '@/common/hubs/worldBuildings';
import { skinned } from '@/engine/ui/Component';
import { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { isLit, isLocked } from './cards';
import { PlayCollConfig } from './PlayCollConfig';
import { WorldView } from './WorldView';

/** The buildings that lead to the lists of modes. */
const LISTS = [
  ['playBuild', PlayType.LUNHUI],
  ['ArenaPlusBuild', PlayType.PVP],
  ['emptyBuild3', PlayType.WMZZ],
  ['worldBossBuild', PlayType.YMLF],
] as const;

/** A wandering cultivator: his size, the milliseconds that he takes across the sky, and those until he comes again. */
const WANDERER = { width: 132, height: 120 };
const FLIGHT = 6000;
const REST = 54_000;

/** The mortal world: the lists of modes, the modes that have a building of their own, and cultivators who fly by. */
export class EarthView extends skinned(WorldView, 'EarthViewSkin') {
  protected override readonly buildings = EARTH_BUILDINGS;
  /** Counts the flights, which take turns in their direction. */
  #xiushiIndex = 0;

  override open(): void {
    super.open();
    for (const [name, type] of LISTS) {
      this.tap(this[name], () => App.ViewManager.open(ViewConst.PlayCollView, type));
    }
    const isReviewed = services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER);
    this.emptyBuild3.visible = this.ArenaPlusBuild.visible = !isReviewed;
    this.#loadCards();
    this.#createXiuShi();
    this.after((FLIGHT + REST) / 2, () => this.#createXiuShi());
  }

  override refresh(): void {
    super.refresh();
    for (const [name, type] of LISTS) {
      const rows = PlayCollConfig.getConfList(type);
      this[name].setEmpty(!rows.length);
      this[name].setLock(rows.length > 0 && rows.every(isLocked));
      this[name].setRed(rows.some(isLit));
    }
  }

  /** The lists name their modes by pictures alone, so these are fetched while the player still chooses a list. */
  #loadCards(): void {
    keepPictures(
      this,
      PlayCollConfig.play.rows.map(({ icon }) => icon),
    );
  }

  #createXiuShi(): void {
    const figure = this.xiushiGp.addChild(Object.assign(new Group(), WANDERER, { includeInLayout: false }));
    figure.pivot.x = WANDERER.width / 2;
    this.own(() => figure.destroy());
    this.clip(figure, 'xs_mc_fxxs');
    this.#showXiuShi(figure);
  }

  /** He crosses on a slant: from one of four heights on the left to its mirror on the right, or back. */
  #showXiuShi(figure: Group): void {
    const [width, height] = [App.StageUtils.getWidth(), App.StageUtils.getHeight()];
    const share = App.MathUtils.randomNum(1, 4) / 5;
    const left = { x: -WANDERER.width, y: share * height };
    const right = { x: width + WANDERER.width, y: (1 - share) * height };
    const goesRight = this.#xiushiIndex++ % 2 === 1;
    figure.scale.x = goesRight ? 1 : -1;
    this.tween(figure, { onEnd: () => this.#showXiuShi(figure) })
      .set({ ...(goesRight ? left : right), visible: true })
      .to(goesRight ? right : left, FLIGHT)
      .set({ visible: false })
      .wait(REST);
  }
}
