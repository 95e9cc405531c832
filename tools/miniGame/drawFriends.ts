import type { FakeMiniGame } from '../../engine/testing/FakeMiniGame';

const FRIENDS = ['Violet', 'Basil', 'Iris', 'Mint', 'Rosa', 'Linden', 'Clover'];
const ROW = 104;

/** The game's message to the open data context. */
interface Message {
  /** 1 for versus battles, 2 for co-op. */
  readonly type?: number;
  /** The text for the number of rounds a friend has survived. */
  readonly round_fmt?: string;
}

let type = 1;
let format = '%s';

/** Draws the player's friends, ranked. */
function draw(canvas: HTMLCanvasElement, message: Message): void {
  type = message.type ?? type;
  format = message.round_fmt ?? format;
  const pen = canvas.getContext('2d');
  if (!pen) return;
  pen.clearRect(0, 0, canvas.width, canvas.height);
  pen.textBaseline = 'middle';
  for (const [place, name] of FRIENDS.entries()) {
    const y = place * ROW;
    pen.fillStyle = place % 2 ? '#fffaf0' : '#ffefcf';
    pen.beginPath();
    pen.roundRect(0, y, canvas.width, ROW - 12, 26);
    pen.fill();
    pen.fillStyle = '#5b3a1a';
    pen.font = '600 30px Fredoka, sans-serif';
    pen.textAlign = 'left';
    pen.fillText(`${place + 1}   ${name}`, 30, y + ROW / 2 - 6);
    pen.textAlign = 'right';
    const score = type === 1 ? `${2400 - 180 * place}` : format.replace('%s', `${40 - 4 * place}`);
    pen.fillText(score, canvas.width - 30, y + ROW / 2 - 6);
  }
}

/** Shows the player's friends in the platform's open data context, which alone knows them. */
export function drawFriends({ openData }: FakeMiniGame): void {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: 600, height: 720 });
  openData.canvas = canvas;
  openData.told = (message) => draw(canvas, message);
}
