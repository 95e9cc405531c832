import type { IconLayer, Layer, Picture, Pictures } from './Picture';
import { stroke } from './shapes';

/** The centre between the eyes, the size, and the rotation in degrees. */
type Place = readonly [x: number, y: number, size?: number, turn?: number];

/** A plant with a face. Positions and sizes are in units of the icon, which is 32 wide. */
export interface Character {
  icon: string;
  looks?: Pick<IconLayer, 'wash' | 'cut'>;
  face: Place;
  /** A second face, for plants that grow in pairs. */
  twin?: Place;
  /** The colour of a round head, for icons without room for a face. */
  head?: string;
  /** In front of the icon, behind the face. */
  before?: Layer;
}

const SIZE = 112;
const MARGIN = 4;
const ink = '#33200f';

const line = (path: string, width = 1) => stroke(path, ink, width);
const both = (draw: (side: number) => string) => draw(-1) + draw(1);

/**
 * The eyelid, if any, cuts the eye off along a line, given in degrees above its middle at the nose
 * and outside.
 */
function eye(side: number, radius: number, lid?: readonly [nose: number, outside: number]): string {
  let ball = `<circle r="${radius}"/>`;
  let edge = '';
  if (lid) {
    const [from, to] = lid.map((degrees, i) => {
      const angle = (degrees * Math.PI) / 180;
      const way = i === 0 ? -side : side;
      return `${way * radius * Math.cos(angle)} ${-radius * Math.sin(angle)}`;
    });
    ball = `<path d="M${from}A${radius} ${radius} 0 1 ${side > 0 ? 0 : 1} ${to}z"/>`;
    edge = line(`M${from}L${to}`, 1.1);
  }
  const x = -side * 0.35;
  const pupil = `<circle cx="${x}" cy="0.500" r="${radius * 0.62}" fill="${ink}"/><circle cx="${x + 0.6}" cy="-0.100" r="${radius * 0.25}" fill="#ffffff"/>`;
  return `<g transform="translate(${side * 3.1} 0)"><g fill="#ffffff" stroke="${ink}" stroke-width="0.700">${ball}</g>${pupil}${edge}</g>`;
}

const cheek = (side: number) =>
  `<ellipse cx="${side * 5.6}" cy="3.800" rx="1.500" ry="1" fill="#ff7d7d"/>`;
const laugh = `${both(cheek)}<path d="M-2.500 4.200H2.500Q2.300 7.600 0 7.600Q-2.300 7.600 -2.500 4.200z" fill="#7c1f1f" stroke="${ink}" stroke-width="0.700" stroke-linejoin="round"/>`;

/** By plant type: fierce, calm, cheerful, cheeky. */
const natures = [
  both((side) => eye(side, 2.7, [10, 58])) + line('M-2.2 4.8Q0.4 6.4 2.6 4'),
  both((side) => eye(side, 2.7, [64, 36])) + line('M-1.8 4.6Q0 5.6 1.8 4.6'),
  both((side) => eye(side, 2.7)) + laugh,
  eye(-1, 3) + eye(1, 2.5, [24, 30]) + line('M-2 4.8Q1.4 6.6 3.2 3.8'),
];

const eyes = 'rect x="-6.800" y="-4" width="13.600" height="7.400" rx="2"';
const all = 'ellipse cy="1.800" rx="7.400" ry="6.600"';

/** Brief facial expressions, and the part of the face that changes. */
const moments = {
  shut: [both((side) => line(`M${side * 1.1} 0.2Q${side * 3.1} 2 ${side * 5.1} 0.2`)), eyes],
  glad: [both((side) => line(`M${side} 1Q${side * 3} -3 ${side * 5} 1`, 1.2)) + laugh, all],
  bound: [
    both((side) => line(`M${side * 5} -1.8L${side * 1.4} 0L${side * 5} 1.8`, 1.2)) +
      line('M-2.4 5.4Q-1.2 4 0 5.2Q1.2 6.4 2.4 5'),
    all,
  ],
} as const;

/** A plant with the face of its type. */
export const character = (looks: Character, type: number): Picture =>
  draw(withFace(looks, natures[type - 1] ?? ''));

const leaf =
  'M16 31C8 31.500 2 27 1 17.500C3.500 18.500 4.800 20 5.500 21.700C6 19 5.500 16.500 4.500 14C9.500 17 11 21 11.500 25z';
const leaves = `<g fill="#ffc928" stroke="#a85f00" stroke-width="0.900" stroke-linejoin="round"><path d="${leaf}"/><path d="${leaf}" transform="translate(32 0) scale(-1 1)"/></g>`;
const CROWN = { above: 8.6, half: 3.1, largest: 1.1 };

/** On top of its head, or as high as the picture allows. */
function crown({ face: [x, y, size = 1, turn = 0] }: Character): string {
  const scale = Math.min(size, CROWN.largest);
  const radians = (turn * Math.PI) / 180;
  const up = CROWN.above * size;
  const top = Math.max(y - up * Math.cos(radians), CROWN.half * scale);
  const place = `translate(${x + up * Math.sin(radians)} ${top}) scale(${scale}) rotate(${turn})`;
  return `<g transform="${place}" stroke="${ink}" stroke-width="0.800" stroke-linejoin="round"><path d="M-4.200 2.200L-5 -2.600L-2.300 -0.600L0 -4L2.300 -0.600L5 -2.600L4.200 2.200z" fill="#ffd33d"/><circle cy="0.600" r="1" fill="#ff5a7a" stroke="none"/></g>`;
}

/** The same plant in its evolved form: with golden leaves, a golden rim and a crown. */
export function evolvedCharacter(looks: Character, type: number): Picture {
  const plant = withFace(looks, natures[type - 1] ?? '');
  return draw([leaves, { group: plant, edge: { colour: '#ffd33d', width: 1 } }, crown(looks)]);
}

/** What covers the plant's usual face during other expressions. It is small in battles. */
export function otherFaces(path: string, looks: Character): Pictures {
  const faces = Object.entries(moments).map(([name, [face, part]]) => {
    const clip = placesOf(looks).map((place) => `<${part} transform="${place}"/>`);
    const layer = { group: withFace(looks, face), clip: clip.join('') };
    return [`${path}_${name}`, { ...draw([layer]), fineness: 1.5 }];
  });
  return Object.fromEntries(faces);
}

const draw = (group: Layer[]): Picture => ({
  width: SIZE,
  height: SIZE,
  layers: [{ group, move: `translate(${MARGIN} ${MARGIN}) scale(${(SIZE - 2 * MARGIN) / 32})` }],
});

function withFace(plant: Character, face: string): Layer[] {
  const { icon, looks, head, before = '' } = plant;
  const onPlaces = (drawn: string) =>
    placesOf(plant).map((place) => `<g transform="${place}">${drawn}</g>`);
  const heads = head ? onPlaces(`<circle cy="1.500" r="7" fill="${head}"/>`) : [];
  const body: Layer = {
    group: [{ icon, x: 0, y: 0, size: 32, ...looks }, ...heads, before],
    edge: { colour: ink, width: 1.05, shade: 1.5 },
  };
  return [body, ...onPlaces(face)];
}

const placesOf = ({ face, twin }: Character): string[] =>
  (twin ? [face, twin] : [face]).map(
    ([x, y, size = 1, turn = 0]) => `translate(${x} ${y}) scale(${size}) rotate(${turn})`,
  );
