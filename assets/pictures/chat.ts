/*
 * Collects the chat's pictures in one table keyed by path: icons, an arrow drawn by hand, and
 * plates that differ in colours and corner radius.
 */
import { plate } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { shape } from './shapes';

/** Points to the left. */
const arrow: Picture = {
  width: 24,
  height: 36,
  layers: [shape('M24 2L3 18L24 34', '#fff4d9', '#8a5527', 5)],
};

/**
 * Fixes radius and line width, so that the three kinds of message differ only in their colours.
 */
const bubble = (face: string, border: string) => plate({ face, border, radius: 22, line: 3 });

/**
 * Built while the module loads, so the constants it uses have to be declared above it. The frames
 * call plate directly because their radii, 18 or 30, differ from a bubble's 22.
 */
export const chat: Pictures = {
  'ui/atlas/chat/world': icon('globe-showing-europe-africa', { size: 96 }),
  'ui/atlas/chat/person': icon('speech-balloon', { size: 96 }),
  'ui/atlas/chat/other': bubble('#ffffff', '#dcc8a6'),
  'ui/atlas/chat/own': bubble('#dbf6c2', '#8cc963'),
  'ui/atlas/chat/card': bubble('#fff1c2', '#e59a2b'),
  'ui/atlas/chat/on': icon('bell', { size: 64 }),
  'ui/atlas/chat/off': icon('bell-with-slash', { size: 64 }),
  'ui/atlas/chat/profile': icon('identification-card', { size: 64 }),
  'ui/atlas/chat/report': icon('warning', { size: 64 }),
  'ui/atlas/chat/shield': icon('muted-speaker', { size: 64 }),
  'ui/atlas/chat/add': icon('plus', { size: 64 }),
  'ui/atlas/chat/arrow': arrow,
  'ui/frame/chat/act': plate({ face: '#f6ddae', border: '#c8892f', radius: 18, line: 3 }),
  'ui/frame/chat/ground': plate({ face: '#f9ecce', border: '#f0dcae', radius: 18, line: 3 }),
  'ui/frame/chat/waiting': plate({ face: '#fff1c2', border: '#e59a2b', radius: 18, line: 3 }),
  'ui/frame/chat/news': plate({ face: '#3aa8f0', border: '#ffffff', radius: 30, line: 3 }),
};
