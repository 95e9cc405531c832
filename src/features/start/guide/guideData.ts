import type { DataFiles, Row } from '../../../dataEnum/tables';
import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

export type Chapter = Row<'GuideEData', 'chapterEData'>;
export type Rule = Row<'GuideEData', 'NormalEData'>;
export type Lesson = DataFiles['GuideEData']['MainEData'][number];
export type Collection<T> = readonly T[] | Readonly<Record<string, T>>;

/** Chinese and English. The tutorial's words stand where they are said. */
export type Words = string | readonly [chinese: string, english: string];

/** Of a list or a keyed map, in the order of the keys. */
export const valuesOf = <T>(all: Collection<T> | undefined): T[] => Object.values(all ?? {});

export const getchapterEData = (id: number): Chapter | undefined =>
  EDataUtil.getEData('GuideEData', 'chapterEData', id);

export const getChpaterStepEData = (id: number) => getchapterEData(id)?.steps;

/** Of a side road. */
export const getSubStepEData = (id: number) =>
  EDataUtil.getEData('GuideEData', 'subGuideEData', id)?.steps;

/** A rule of the battle assistant, or all of them by their ids. */
export function getNormalEData(): Readonly<Record<string, Rule>> | undefined;
export function getNormalEData(id: number): Rule | undefined;
export function getNormalEData(id?: number) {
  const rules = EDataUtil.getEData('GuideEData', 'NormalEData');
  return id === undefined ? rules : rules?.[id];
}

export const getAllChapters = (): Chapter[] =>
  valuesOf(EDataUtil.getEData('GuideEData', 'chapterEData'));

/** In the order in which they run. */
export const keysOf = (chapter: Chapter | undefined): number[] =>
  Object.keys(chapter?.steps ?? {}).map(Number);

export const getMainEData = (): readonly Lesson[] =>
  EDataUtil.getEData('GuideEData', 'MainEData') ?? [];

export function getText(words: Words | undefined): string {
  if (words === undefined || typeof words === 'string') return words ?? '';
  return words[gameUtil.LANGUAGE === 'ch' ? 0 : 1];
}

const views: Readonly<Record<string, number>> = {
  GuideMaskView: UIID.UIGuideMask,
  GuideComposeView: UIID.UIGuideCompose,
  GuideEffectView: UIID.UIGuideGainEffect,
  GuideGainView: UIID.UIGuideGain,
  GuideTipView: UIID.UIGuideTip,
  GuideTalkView: UIID.UIGuideTalk,
  GuideComposeTipView: UIID.UIGuideComposeTip,
  GuideBossView: UIID.UIGuideBossView,
  GuideMainView: UIID.UIGuideMain,
  UIResultPVE: UIID.UIResultPVE,
  GuideDramaView: UIID.UIGuideDramaView,
  GuideLayer: UILayer.Guide,
};

/** Of a view, or of a layer, as the data name it. 0 is none. */
export const viewName2Id = (name: unknown): number =>
  typeof name === 'number' ? name : (views[String(name)] ?? 0);
