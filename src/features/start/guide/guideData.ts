import type { DataFiles, Row } from '../../../dataEnum/tables';
import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

export type Chapter = Row<'GuideEData', 'chapterEData'>;
export type Rule = Row<'GuideEData', 'NormalEData'>;
export type Lesson = DataFiles['GuideEData']['MainEData'][number];
export type Collection<T> = readonly T[] | Readonly<Record<string, T>>;

/** Chinese and English. The tutorial's texts are kept where they are used. */
export type Words = string | readonly [chinese: string, english: string];

/** The values of a list or a keyed map, in the order of the keys. */
export const valuesOf = <T>(all: Collection<T> | undefined): T[] => Object.values(all ?? {});

export const getchapterEData = (id: number): Chapter | undefined =>
  EDataUtil.getEData('GuideEData', 'chapterEData', id);

export const getChpaterStepEData = (id: number) => getchapterEData(id)?.steps;

/** A step of a side path. */
export const getSubStepEData = (id: number) =>
  EDataUtil.getEData('GuideEData', 'subGuideEData', id)?.steps;

/** A rule of the battle assistant, or all rules by id. */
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

/** The id of a view or a layer by its name in the data; 0 if unknown. */
export const viewName2Id = (name: unknown): number =>
  typeof name === 'number' ? name : (views[String(name)] ?? 0);
