import { buildRow } from '../../unionBuildRow';

export default buildRow();
