import { services } from '../framework/services';

/** What channels ask of the login stage besides `services.login`. The login stage fills the slots. */
export const loginStage = {
  /** Ends what is played and takes the login screen away, since another account signs in. */
  leave: (): void => {},
  /** Says why the channel didn't sign the player in; a tap lets him try that again. */
  refused: (reason: string): void => services.login.showTip(reason),
};
