import { skinned } from '@/engine/ui/Component';
import { ProgressBar as EngineBar } from '@/engine/ui/ProgressBar';

/** A progress bar with pictures of the screen's choice. */
export class ProgressBar extends skinned(EngineBar, 'ProgressBarBaseSkin', {
  bgStr: 'com_bar_di_png',
  fullImg: 'com_bar_jade_png',
  labelVis: true,
}) {}
