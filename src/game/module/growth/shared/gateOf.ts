import type { Gate } from '@/common/gates';
import type { Settings } from '@/framework/config/Settings';

/** The gate that the usual settings of a way to grow describe. */
export function gateOf(init: Settings): Gate {
  return { level: init.value('openLv'), day: init.value('openDay'), ascension: init.value('imm') };
}
