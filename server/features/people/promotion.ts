import { createHash, randomBytes } from 'node:crypto';
import { signedText } from '../../../src/proto/signedText';
import type { Feature, WebRequest } from '../../Feature';
import { gameIcon } from './gameIcon';

const PATH = '/promo/';

/** Signs requests. Each client receives it with the answer to its first request. */
const salt = randomBytes(8).toString('hex');

/** Made-up games: id, package name, title, and the icon's petals and colour. */
const games = [
  ['pond', 'garden.pond', 'Frog Pond', 5, 0x3aa8f0],
  ['bees', 'garden.bees', 'Busy Bees', 6, 0xffb52e],
  ['roses', 'garden.roses', 'Rose Run', 7, 0xf2604f],
  ['mole', 'garden.mole', 'Mole Maze', 4, 0xc07bf2],
  ['seeds', 'garden.seeds', 'Seed Swap', 8, 0x6cc63a],
] as const;

const items = games.map(([id, jump, title]) => [id, jump, title, 0].join('@'));

type Body = Readonly<Record<string, unknown>>;

/** The contents of a request, if its signature is correct. */
function read({ body, headers }: WebRequest): Body | null {
  try {
    const { s, ...said } = JSON.parse(body) as Body;
    const text = signedText(said, String(headers?.ts), salt);
    return createHash('sha1').update(text).digest('hex') === s ? said : null;
  } catch {
    return null;
  }
}

const answer = (reply: (said: Body, request: WebRequest) => object) => (request: WebRequest) => {
  const said = read(request);
  return said ? { re: 0, ...reply(said, request) } : { re: 403 };
};

const uidIn = ({ uid }: Body) =>
  typeof uid === 'string' && uid !== 'null' ? uid : randomBytes(6).toString('hex');

/** Each is drawn when first needed. */
const icons = new Map<string, Uint8Array>();

function iconOf([id, , , petals, colour]: (typeof games)[number]): Uint8Array {
  const icon = icons.get(id) ?? gameIcon(petals, colour);
  icons.set(id, icon);
  return icon;
}

const taken = answer((said) => ({ uid: uidIn(said) }));

/** The service through which games refer players to each other, with made-up games. */
export const promotion: Feature = {
  web: {
    [`${PATH}init`]: answer((said, { origin }) => ({
      uid: uidIn(said),
      iconPre: `${origin}${PATH}`,
      picType: 'png',
      midArr: games.map(([id]) => id),
    })),
    [`${PATH}getBox`]: answer(() => ({ arr: [items.slice(0, 3), items.slice(3)] })),
    [`${PATH}navTo`]: taken,
    [`${PATH}navFrom`]: taken,
    [`${PATH}jlog`]: taken,
    ...Object.fromEntries(games.map((game) => [`${PATH}${game[0]}.png`, () => iconOf(game)])),
  },

  settings: ({ origin }) => ({ promo_url: origin + PATH, promo_salt: salt }),
};
