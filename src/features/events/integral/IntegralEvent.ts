import { event } from '../../../../engine';

export const IntegralEvent = {
  /** The season's road has arrived. */
  INTEGRALVIEW_UPDATA: event('INTEGRALVIEW_UPDATA'),
};
