import { Container, type FederatedPointerEvent } from 'pixi.js';
import { Group } from '@/engine/ui/Group';

/** A layer of screens: as large as the stage, letting touches between its screens through. */
export class BaseLayer extends Group {
  constructor(name: string) {
    super();
    this.name = name;
    this.touchThrough = true;
    this.percentWidth = 100;
    this.percentHeight = 100;
  }
}

/** Hears every touch on the stage while it is shown. */
export class BaseGuideLayer extends BaseLayer {
  #stage: Container | undefined;

  protected override enterStage(): void {
    let root: Container = this;
    while (root.parent) root = root.parent;
    this.#stage = root;
    root.eventMode = 'static';
    // Else a touch beside all that can be touched would reach nobody.
    root.hitArea = { contains: () => true };
    root.on('pointerdown', this.onClick, this);
  }

  protected override leaveStage(): void {
    this.#stage?.off('pointerdown', this.onClick, this);
  }

  protected onClick(_event: FederatedPointerEvent): void {}
}

/** Leaves room for the bars above and below: 44 and 110 points of a stage 1280 high. */
export class BasePanelLayer extends Group {
  constructor() {
    super();
    this.touchThrough = true;
    this.percentWidth = 100;
    this.percentHeight = 87.96875;
    // 3.4375 % above and 8.59375 % below the panel: its centre lies that much above the middle.
    this.on('resize', () => {
      this.verticalCenter = ((3.4375 - 8.59375) / 2 / 87.96875) * this.height;
    });
  }
}

/** A plain layer without layout. */
export class BaseSpriteLayer extends Container {
  constructor() {
    super();
    this.eventMode = 'passive';
  }
}

/** The layers of the game, from bottom to top. */
export const LayerManager = {
  GAME: new BaseLayer('GAME'),
  UI_Main: new BaseLayer('UI_Main'),
  FIXED_UI: new BaseLayer('FIXED_UI'),
  UI_Popup: new BaseLayer('UI_Popup'),
  UI_Tips: new BaseLayer('UI_Tips'),
  GUIDE: new BaseLayer('GUIDE'),
};
