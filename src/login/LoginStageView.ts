import { Component } from '@/engine/ui/Component';
import { Lifetime, living } from '@/framework/view/Lifetime';

/** Base of the screens of the login stage, which fill the stage. What they start ends when they close. */
export class LoginStageView extends living(Component, Lifetime) {
  /** An open screen that stays keeps another one with its id from opening. */
  readonly stays: boolean = false;

  constructor() {
    super();
    this.percentWidth = 100;
    this.percentHeight = 100;
    // Nothing below can be tapped through it.
    this.eventMode = 'static';
  }

  /** Called when the screen leaves the stage for good. */
  close(): void {
    this.endScope();
  }
}
