import { stage } from '@/engine/Stage';
import { SelfStarter } from '../../play/SelfStarter';
import { Notes } from './Notes';
import { takeTime, until } from './time';
import { watchRequests, watchResources } from './watch';

/** The client on the tour's own time. */
export class Client extends SelfStarter {
  /** Notes what the client asks for in vain. */
  constructor(notes = new Notes()) {
    super(until);
    watchRequests(notes);
    watchResources(notes);
  }

  protected override stageStarted(): void {
    // The browser's own frames would run between ours.
    stage.frameRate = 0.001;
    takeTime();
  }
}
