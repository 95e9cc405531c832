import type { Data } from '../../src/dataEnum/tables';

export const ChatEData: Data<'ChatEData'> = {};
