import { ChildLearView } from './ChildLearView';
import { PLAY } from './lessonKinds';

/** The games that the child plays; they are raised as its subjects are. */
export class ChildPlayView extends ChildLearView {
  protected override readonly about = PLAY;
}
