import { Component, Label, Node, register } from '../../../../engine';
import { gameUtil } from '../../../util/gameUtil';

const NAMES: Readonly<Record<string, readonly string[]>> = {
  ch: ['守护', '花园'],
  en: ['Garden', 'Guard'],
};

const SIZE = 128;
const LINE_HEIGHT = 118;
const COLOURS = ['#ffffff', '#ffe066'];
const OUTLINE = '#5b3210';
/** How strongly the letters stand on a bow. */
const BEND = 0.0007;

/** The name of the game, in letters of its own that stand on a bow. */
export class GameLogo extends Component {
  override onLoad(): void {
    const lines = NAMES[gameUtil.LANGUAGE] ?? NAMES.en ?? [];
    for (const [row, text] of lines.entries()) this.write(text, row);
  }

  private write(text: string, row: number): void {
    const letters = [...text].map((letter) => this.letter(letter, COLOURS[row]));
    let x = -letters.reduce((width, letter) => width + letter.width, 0) / 2;
    for (const letter of letters) {
      const middle = x + letter.width / 2;
      letter.setPosition(middle, -row * LINE_HEIGHT - BEND * middle ** 2);
      letter.angle = (-Math.atan(2 * BEND * middle) * 180) / Math.PI;
      x += letter.width;
    }
  }

  private letter(text: string, colour = '#ffffff'): Node {
    const node = new Node(text);
    const label = node.addComponent(Label);
    label.font = 'title';
    label.fontSize = SIZE;
    label.outline = 9;
    label.outlineColor = OUTLINE;
    label.shadow = 10;
    label.text = text;
    node.color = colour;
    this.node.addChild(node);
    label.updateNow();
    return node;
  }
}

register({ GameLogo });
