import { type DayOffer, type SignInContent, type SignInDay, SignInPanel } from '@/common/pages/SignInPanel';

/** The calendar that tells of a day to come what missing it would cost. */
export class WishSpringSignInPanel extends SignInPanel {
  protected override offerOf(chosen: SignInDay, content: SignInContent): DayOffer {
    const offer = super.offerOf(chosen, content);
    return offer.isUsable ? offer : { ...offer, price: chosen.price };
  }
}
