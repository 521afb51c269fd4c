import { tellLines } from '@/common/display/tellLines';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { BaseView } from '@/framework/view/BaseView';

export interface Opening {
  nameStr?: string;
  confList: readonly { desc: string }[];
  /** What each line is filled with, by its place. */
  descParam?: Readonly<Record<number, readonly string[] | undefined>>;
  closeCB?: () => void;
}

/** The lines with which something begins, fading in one after another. A tap shows them all, the next goes on. */
export class ImmortalMapOpView extends skinned(BaseView, 'ImmortalMapOpViewSkin') {
  override open({ nameStr, confList, descParam, closeCB }: Opening): void {
    super.open();
    this.own(() => closeCB?.());
    this.titleLb.text = nameStr;
    const lines = confList.map(({ desc }, index) => formatTextFlow(desc, ...(descParam?.[index] ?? [])));
    tellLines(this, lines);
  }
}
