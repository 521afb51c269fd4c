import type { Box } from '../../engine/ui/Box';
import type { CommonDlg } from '../frame/CommonDlg';

/** The room that a frame needs around its content: for its title above, and below. */
const ABOVE = 84;
const BELOW = 36;

/** Keeps the frame of a popup as high as its content, which stands between the title and the lower edge. */
export function fitFrame(frame: CommonDlg, content: Box): void {
  const fit = () => {
    frame.dlgHeight = ABOVE + content.height + BELOW;
  };
  content.horizontalCenter = 0;
  content.verticalCenter = frame.dlgVC + (ABOVE - BELOW) / 2;
  content.on('resize', fit);
}
