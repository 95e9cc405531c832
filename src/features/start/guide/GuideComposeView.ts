/*
 * Fills three icons with the pictures of the three ids given when the view opens.
 */
import { register, Sprite } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { showModel } from './showModel';

interface ComposeArgs {
  readonly id1: number;
  readonly id2: number;
  readonly id3: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideCompose]: ComposeArgs;
  }
}

/** Explains merging: two equal plants make a stronger one. */
export class GuideComposeView extends BaseView {
  /**
   * The order matters: onOpen pairs icons and ids by index, so id1 goes to Icon1 and id3 to Icon3.
   */
  private readonly icons = ['Icon1', 'Icon2', 'Icon3'].map((name) => this.bind(name, Sprite));

  override onOpen(_previous: number, { id1, id2, id3 }: ComposeArgs): void {
    for (const [i, id] of [id1, id2, id3].entries()) {
      const icon = this.icons[i];
      if (icon) showModel(icon, id);
    }
  }
}

register({ GuideComposeView });
