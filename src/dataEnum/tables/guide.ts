import { any, flag, list, map, num, optional, record, rows, str } from './field';

/** The action of a step: `action` is its name, the other fields are arguments. */
interface GuideAction {
  action: string;
  val?: unknown;
  args?: unknown;
}

/** A list or keyed map, run in the order of its keys. */
type Collection<T> = T[] | Record<string, T>;

const actions = any<Collection<GuideAction>>();

export const GuideEData = {
  /** Tutorial chapters. */
  chapterEData: rows(
    {
      id: num,
      cons: any<Collection<{ name: string; args: unknown; fun: string }>>(),
      steps: map(
        record({
          pre_events: optional(actions),
          events: actions,
          delay: optional(num),
          /** Milliseconds after which the step ends by itself; 0 = never. */
          autoFinish: optional(num),
        }),
        [1, 99],
      ),
      /** Keeps the main screen closed until finished. */
      gameInit: optional(flag),
      /** 1: finished as soon as ANY step is reported, otherwise when all are. */
      allIds: optional(flag),
      byMainDung: optional(flag),
      breakResult: optional(flag),
      preLoads: optional(any<{ urls?: string[]; dir?: string }>()),
    },
    [1, 327],
  ),
  /** The tutorial dungeons in the order they are played. */
  MainEData: list(
    record({
      id: str,
      mainId: optional(num),
      dung: optional(record({ id: num, type: num })),
      bg: str,
    }),
  ),
  /** Rules of the battle assistant; lower ids take priority. */
  NormalEData: rows({
    events: list(record({ name: str, fun: str })),
    args: any<Record<string, unknown>>(),
    steps: any<GuideAction>(),
  }),
  subGuideEData: rows({ steps: map(record({ events: actions })) }),
};
