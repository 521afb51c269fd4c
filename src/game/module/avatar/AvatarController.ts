/*
 * Connects the player's role with the server and with the rest of the game: it lends level and
 * newness to `services`, loads and creates the role, and takes pushed updates.
 */
import { App } from '../../../framework/App';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { BaseController } from '../../../framework/module/BaseController';
import { services } from '../../../framework/services';
import { LayerManager } from '../../../framework/view/layers';
import { SceneConsts } from '../../../framework/view/SceneManager';
import { AvatarModel } from './AvatarModel';
import { PlotView } from './PlotView';

export class AvatarController extends BaseController<AvatarModel> {
  constructor() {
    super(ControllerConst.Avatar, new AvatarModel());
    // Reads through the model at each call, because an update may put another object in
    // `avatarInfo`. Before the role is loaded the level is 0.
    services.role.level = () => this.model.avatarInfo.l ?? 0;
    services.role.isNew = () => Boolean(this.model.avatarInfo.cr);
    this.views(LayerManager.UI_Tips, { PlotView });
    this.requests({
      AVATAR_LOAD_REQ: { load: '加载角色信息完成' },
      AVATAR_CREATEROLE_REQ: {
        body: ['name', 'gender', 'birth', 'icon'],
        after: () => App.SceneManager.runScene(SceneConsts.HOME),
      },
    });
    this.pushes({ AVATAR_UPDATE_PUSH: {} });
  }
}
