import { Component, skinned } from '@/engine/ui/Component';

/** The paper that the login stage's popups are written on: a title and a button to close. */
export class LoginPanel extends skinned(Component, 'LoginPanelSkin', { title: '' }) {}
