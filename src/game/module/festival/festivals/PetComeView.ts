/*
 * Adds the featured pet, the server's count and a preview to the usual festival draw, and hands
 * them to PetComePanel.
 */
import { panelPage } from '@/common/pages/panelScreens';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { festivalDraw } from '@/game/module/festival/shared/template/festivalDraw';
import { featuredPet } from './featuredPet';
import { type PetComeContent, PetComePanel } from './PetComePanel';

/** The draw tab of the divine pet. */
export const PetComeView = panelPage(
  () => new PetComePanel(),
  (event: FestivalEvent): PetComeContent => {
    const pet = featuredPet(event);
    const preview = () =>
      void App.ViewManager.open(ViewConst.PetActivate, { petVo: { tid: pet.tid }, justShow: true });
    // The spread comes first, so the fields after it win. Until the server has sent esn, count is
    // undefined and the panel shows an empty label.
    return { ...festivalDraw(event), pet, count: event.state.esn, preview };
  },
);
