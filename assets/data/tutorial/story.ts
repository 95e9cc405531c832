/*
 * Describes the opening chapter as data: pictures with the naming, then a short talk, then events
 * that hand over to what follows. The waits of step 1 are listed before the view that leads to the
 * answer. Its start condition equals that of `mainView`; besides id and steps, only `gameInit`
 * differs.
 */
import { close, emit, next, open, Told, type Words, waitFor } from './acts';

const name: Words = ['向日葵笑笑', 'Sunny'];
/**
 * Both lines share one speaker name, while `id` changes with the mood, as in `sunny` and
 * `sunnyGasps`. Without a delay, the key stays with the value undefined.
 */
const says = (id: string, text: Words, delay?: number) => ({ dir: 'left', name, id, text, delay });

/** Who lives here, who is coming tonight, and what the player is called. */
export const story = {
  id: 1,
  cons: [{ name: Told.BEGIN, args: 'INIT_GAME', fun: 'onFirstEnterGame' }],
  gameInit: 1 as const,
  allIds: 1 as const,
  steps: {
    1: {
      events: [
        waitFor(Told.NAMED, 'onStepCreateSuccess'),
        waitFor(Told.NOT_NAMED, 'onReNameFail'),
        // The answer to the naming may be lost with the connection.
        waitFor(Told.RECORD, 'onReNameFail', [], { emit: true }),
        open('GuideDramaView', [
          { path: 'drama1_1' },
          { path: 'drama2', delay: 1300, offset: { opacity: 255 }, time: 0.4 },
          {
            path: 'drama3',
            delay: 1700,
            clearAll: true,
            hideLabel: true,
            offset: { opacity: 255 },
            time: 0.4,
          },
        ]),
      ],
    },
    2: {
      events: [
        open('GuideTalkView', [
          says('sunny', ['你来啦！', "You're here!"]),
          says('sunnyGasps', ['怪物来了，快帮帮我们。', 'Monsters are coming. Please help!'], 1500),
        ]),
        close('GuideDramaView'),
      ],
    },
    3: { events: [emit([Told.CHECK_WAY, true]), next] },
  },
};
