import '@fontsource/fredoka/600.css';
import '@fontsource/lilita-one/400.css';
import { answerWithin, defineEastern, defineFont, fontHooks } from '../engine';
import { theme } from './ui/theme';

defineFont('title', { family: theme.fonts.title, weight: 400, boldWeight: 400 });
defineFont('text', { family: theme.fonts.text, weight: 600, boldWeight: 600 });

defineEastern(async (text) => {
  const { EASTERN } = await import('./easternFont');
  if (document.fonts.check(EASTERN, text)) return false;
  await document.fonts.load(EASTERN, text);
  return true;
});

/** How many ms the first screen waits for its font. */
const LETTERS_LIMIT = 5000;

/** Loads the Latin font, which every screen needs. Until then, a font of the device is used. */
export async function loadFonts(): Promise<void> {
  const letters = Promise.all([
    document.fonts.load("32px 'Lilita One'"),
    document.fonts.load('600 32px Fredoka'),
  ]);
  await answerWithin(LETTERS_LIMIT, letters).catch(() => {
    letters.then(fontHooks.arrived, () => {});
  });
}
