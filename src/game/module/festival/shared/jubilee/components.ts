/*
 * Importing this module registers the components under 'festival'; it exports nothing itself.
 */
import { registerComponents } from '@/engine/ui/registry';
import { JubileeEntry } from './JubileeEntry';
import { JubileeFrame } from './JubileeFrame';
import { PrizeDrawBar } from './PrizeDrawBar';

registerComponents('festival', { JubileeEntry, JubileeFrame, PrizeDrawBar });
