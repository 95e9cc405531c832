import type { Amount, Monster, Run, Unit } from '../types';

/** Visits the living monsters behind one, as far as a radius reaches. */
export function walkTail(_start: Unit, _radius: number, _visit: (monster: Monster) => void): void {}

/** Visits all targets, and what stands behind each. */
export function walkArea(_run: Run, _radius: number, _visit: (unit: Unit) => void): void {}

/** Hurts the monsters behind one. */
export function walkTailHurt(_start: Unit, _run: Run, _value: Amount, _radius: number): void {}
