import { type Fighter, membersOf, type Team } from '../warfareRecords';

/** A place in a team; an empty one has no `fvo`. */
export interface TeamSlot {
  fvo?: Fighter;
  /** His health in percent. */
  barVal?: number;
  /** 0 for the captain. */
  sort?: number;
}

/** Shows a team on its three places, the captain first. */
export function fillSlots(slots: readonly { data: TeamSlot }[], team: Team): void {
  const members = membersOf(team);
  slots.forEach((slot, index) => {
    const member = members[index];
    slot.data = member
      ? { fvo: member.vo, barVal: member.blood, sort: member.vo.aid === team.leader ? 0 : 1 }
      : {};
  });
}

export const badgeOf = ({ sort }: TeamSlot) => (sort ? 'sjfz_img_dybq_png' : 'sjfz_img_dzbq_png');
