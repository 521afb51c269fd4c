import { registerComponents } from '@/engine/ui/registry';
import { PointsBoard } from './PointsBoard';
import { Triumph } from './Triumph';

/** What the modules of this area share, which skins name as `<growth:PointsBoard/>`. */
registerComponents('growth', { Triumph, PointsBoard });
