import { AvatarConfig } from '../common/config/AvatarConfig';
import { ItemConfig } from '../common/config/ItemConfig';
import { SkinConfig } from '../common/config/SkinConfig';
import { TipsConfig } from '../common/config/TipsConfig';
import { FashionConfig } from '../common/figure/FashionConfig';
import { CommonController } from '../common/popup/CommonController';
import { Modules } from '../framework/module/Modules';
import { AvatarController } from './module/avatar/AvatarController';
import { HomeController } from './module/home/HomeController';

/** All modules of the game. Their configuration classes take the tables in this order, the shared ones first. */
Modules.getInstance().add(
  { name: 'shared tables', configs: [AvatarConfig, ItemConfig, TipsConfig, SkinConfig, FashionConfig] },
  { name: 'Common', controller: CommonController },
  { name: 'Avatar', controller: AvatarController },
  { name: 'Home', controller: HomeController },
);
