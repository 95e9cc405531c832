import {
  SC10000,
  SC10001,
  SC10002,
  SC10003,
  SC10004,
  SC10005,
  SC10006,
  SC10007,
  SC10008,
  SC10009,
} from '../../../src/proto/ProtoMessages';
import type { Feature } from '../../Feature';

/** Echoes one field type per request, so that a new client can check whether both ends agree. */
export const wireTest: Feature = {
  requests: {
    10000: (_, { test }) => SC10000.of({ test }),
    10001: (_, { test }) => SC10001.of({ test }),
    // The answer's byte is unsigned.
    10002: (_, { test }) => SC10002.of({ test }),
    10003: (_, { test }) => SC10003.of({ test }),
    10004: (_, { test }) => SC10004.of({ test }),
    10005: (_, { test }) => SC10005.of({ test }),
    10006: (_, { test }) => SC10006.of({ test }),
    10007: (_, { test }) => SC10007.of({ test }),
    10008: (_, { args }) => SC10008.of({ args }),
    10009: () => new SC10009(),
  },
};
