/*
 * Derives the classes of records nested in messages from the owning class and the field's name, so
 * that other code can import them.
 */
import {
  CS10008,
  CS10100,
  CS10208,
  CS10213,
  CS10240,
  CS10243,
  CS10245,
  CS11007,
  CS11008,
  SC12006,
} from './messages';
import { recordOf } from './records';

/** The records that the client takes from the pool and fills itself. */
export const CS10008Args = recordOf(CS10008, 'args');
export const CS10100Args = recordOf(CS10100, 'args');
export const CS10208Mons = recordOf(CS10208, 'mons');
export const CS10213Type_mons = recordOf(CS10213, 'type_mons');
/**
 * Nested one level deeper: the owner is the record class from the line above, which must therefore
 * be initialized first.
 */
export const CS10213Type_monsMons = recordOf(CS10213Type_mons, 'mons');
export const CS10240Ext = recordOf(CS10240, 'ext');
export const CS10243Arr = recordOf(CS10243, 'arr');
export const CS10243ArrExt = recordOf(CS10243Arr, 'ext');
export const CS10245Ext = recordOf(CS10245, 'ext');
export const CS11007Ids = recordOf(CS11007, 'ids');
export const CS11008Ids = recordOf(CS11008, 'ids');
export const SC12006Msgs = recordOf(SC12006, 'msgs');
