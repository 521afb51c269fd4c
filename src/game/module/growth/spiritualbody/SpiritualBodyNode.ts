import { Component, skinned } from '@/engine/ui/Component';

/** An acupoint with its name. It stands with its middle at its place. */
export class SpiritualBodyNode extends skinned(Component, 'SpiritualBodyNodeSkin', {
  picture: '',
  caption: '',
}) {}
