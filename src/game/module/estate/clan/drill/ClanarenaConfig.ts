import { BaseConfig } from '@/framework/config/BaseConfig';
import { Settings } from '@/framework/config/Settings';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

interface RobotRow {
  id: number;
  score1: Numeric;
  score2: Numeric;
  score3: Numeric;
  /** The lowest and the highest value that the row holds for, with a comma between. */
  section: string;
}

/** The rules of the drill, and the clans of robots. */
export class ClanarenaConfig extends BaseConfig {
  static readonly init = new Settings('clanarena_init');
  static readonly robot = new Table<RobotRow>('clanarena_robot');
  static readonly robotPupil = new Table<{ tid: number }>('clanarena_robotpupil');

  /** Tells the template that a robot's disciple is shown as. */
  static getRobotConf(id: number): { tid: number } | undefined {
    return this.robotPupil.get(id);
  }
}
