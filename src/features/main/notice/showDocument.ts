import { isValid, type RichText } from '../../../../engine';
import { Config } from '../../../Config';
import { HttpUtil } from '../../../core/HttpUtil';
import { parseJson } from '../../../core/parseJson';
import { gameUtil } from '../../../util/gameUtil';

/**
 * Puts a text of the operator's web pages on a label, which stays empty if there is none. Addresses may ask
 * for the player's language: "[Language]".
 */
export function showDocument(address: string | undefined, label: RichText): void {
  if (!address) return;
  HttpUtil.xhrGet(Config.mixUrl(address, { Language: gameUtil.LANGUAGE }), (reply) => {
    if (!reply || !isValid(label)) return;
    const page = parseJson(reply) as { content?: string } | null | undefined;
    label.text = String(page?.content ?? '');
  });
}
