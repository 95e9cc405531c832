import { isValid, type RichText } from '../../../../engine';
import { Config } from '../../../Config';
import { HttpUtil } from '../../../core/HttpUtil';
import { parseJson } from '../../../core/parseJson';
import { gameUtil } from '../../../util/gameUtil';

/**
 * Shows a text from the operator's web pages on a label, which stays empty if there is none. In
 * addresses, "[Language]" stands for the player's language.
 */
export function showDocument(address: string | undefined, label: RichText): void {
  if (!address) return;
  HttpUtil.xhrGet(Config.mixUrl(address, { Language: gameUtil.LANGUAGE }), (reply) => {
    if (!reply || !isValid(label)) return;
    const page = parseJson(reply) as { content?: string } | null | undefined;
    label.text = String(page?.content ?? '');
  });
}
