import '@/common/components';
import './modules';
import { GameMain } from '@/login/game/GameMain';
import { page } from '@/platform/page';

/** The login screen makes the game's entry of this as soon as the player wants in. */
page.GameMain = GameMain;
