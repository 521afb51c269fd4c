/*
 * Puts HomeView on the game layer under the key HomeBase; the controller hands no model of its own
 * to its base class.
 */
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { BaseController } from '../../../framework/module/BaseController';
import { LayerManager } from '../../../framework/view/layers';
import { HomeView } from './HomeView';

/** The screens of the home scene. */
export class HomeController extends BaseController {
  constructor() {
    super(ControllerConst.Home);
    this.views(LayerManager.GAME, { HomeBase: HomeView });
  }
}
