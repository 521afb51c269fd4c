/*
 * Shows the common lottery dial with sample values and without a server. `dial` makes a controller
 * and a screen and takes the screen through its opening by hand, since no ViewManager does it
 * here. The screen answers its own draw request and supplies the wheel, the prizes and the
 * turning.
 */
import { CommDialBaseView, type DialModel } from '@/common/lottery/CommDialBaseView';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import type { ReplyBody } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import type { Scope } from '@/framework/view/Scope';
import type { GalleryPage } from '../GalleryPage';

const DRAW = 1;

/** A wheel of ten prizes in a ring. */
function ring(): Group {
  const wheel = new Group();
  wheel.setSize(540, 540);
  for (let place = 0; place < 10; place++) {
    // Place 0 stands at the top at (270, 70), and the others follow clockwise, so place 5 is at
    // the bottom at (270, 470).
    const angle = (place / 10) * Math.PI * 2;
    const prize = Object.assign(new Image(`item_${1000 + place}_png`), { width: 90, height: 90 });
    prize.anchor.set(0.5);
    // The layout would otherwise be free to move the prize from its place on the ring.
    prize.includeInLayout = false;
    prize.position.set(270 + Math.sin(angle) * 200, 270 - Math.cos(angle) * 200);
    wheel.addChild(prize);
  }
  // Makes the wheel turn about its middle instead of its corner.
  wheel.origin.set(270, 270);
  return wheel;
}

class SampleDial extends CommDialBaseView {
  constructor(controller: BaseController, parent: Group) {
    super(controller, parent, {
      titleStr: 'yhzp_fonts_yhzp_png',
      bgStr: 'yhzp_img_bg_png',
      controllerId: ControllerConst.God,
      drawId: DRAW,
      receiveId: 2,
      pushId: 4,
    });
    // Must be registered under the same id as `drawId`, so that a draw gets this answer.
    controller.registerFunc(DRAW, async () => ({ ...unsent, ok: true, body: { ob: '1002:1' } }));
  }
  protected override initView(): void {
    this.model = Object.assign(new BaseModel(), {
      actData: {},
      isExist: true,
    }) as DialModel;
    this.tipsStr = '每抽取一次另得灵玉十枚';
    const reward = (k: number) => ({ k, v: k % 7 });
    this.initLucky(
      { 40: reward(1002), 80: reward(1003), 120: reward(1004), 160: reward(1005), 200: reward(1006) },
      200,
    );
  }
  protected override updateView(): void {
    this.setActTime(3_723_000);
    this.setCost({ k: 1001, v: 1 }, 2);
    this.setLucky([40], 92);
  }
  protected override getDialView(): Group {
    return ring();
  }
  protected override async showAction(_body: ReplyBody, scope: Scope): Promise<void> {
    // Two full turns end where they began, so going back to 0 can't be seen. Without it the next
    // draw would already stand at 720 and not turn.
    await scope.tween(this.dialView!).to({ angle: 720 }, 1600).set({ angle: 0 }).finished;
  }
}

function dial(): Group {
  const page = new Group();
  page.setSize(720, 1216);
  const controller = new BaseController(ControllerConst.God);
  // Clears the place first, so the page can be built again while an earlier controller is still
  // registered.
  App.ControllerManager.unregister(controller.id);
  App.ControllerManager.register(controller.id, controller);
  const screen = new SampleDial(controller, page);
  screen.addToParent();
  screen.create();
  screen.open();
  return page;
}

export const dialPages: GalleryPage[] = [{ module: 'common', name: '转盘', make: dial }];
