import type { Point } from '../../util/layout/place';
import type { Monster } from '../types';

/** The merged boss appears: its side stands still until it has grown. */
export function enterBoss(_boss: Monster, _at: Point, _ms: number): void {}

/** The other monsters gather at its place and vanish in it. */
export function gatherMonster(_monster: Monster, _at: Point, _ms: number): void {}
