import { functionIds } from '@/framework/ids/functionIds';

export const SettingConst = functionIds([
  /**
   * The connection is lost, or the player goes to another account or server. A module that has something running
   * listens for it at the message centre and stops. As a function it tells everybody; unless its argument is true, it
   * closes the home screen and stops the music too.
   */
  'RESET_STATE',
]);
