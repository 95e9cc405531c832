import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import { CS11101 } from '../../../proto/ProtoMessages';
import { RankType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';

class Controller extends BaseController {
  initListener(): void {}

  /** Asks for the season's co-op ranking. */
  send11101(): void {
    const type = RankType.RANK_COORDINATION;
    const page_size = EDataUtil.getRankEData(type)?.page_size ?? 0;
    protoLib.send(CS11101.of({ type, page_size, page_num: 1 }));
  }
}

export const RankController = new Controller();
