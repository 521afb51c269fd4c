import '@/engine/host/newerFunctions';
import './loginScreens';
import { stage } from '@/engine/Stage';
import { page } from '@/platform/page';
import { LoginMain } from './LoginMain';

/** The page starts the client with this once all its scripts are there. */
page.startClient = async (host) => {
  await stage.start({ host });
  stage.addChild(new LoginMain());
};
