import { isValid, log, type RichText } from '../../../engine';
import { Config } from '../../Config';
import { HttpUtil } from '../../core/HttpUtil';

/** Puts a text of the operator's web pages on a label, which stays empty if there is none. */
export function showDocument(address: string | undefined, label: RichText): void {
  if (!address) return;
  HttpUtil.xhrGet(Config.mixUrl(address), (reply) => {
    if (!reply || !isValid(label)) return;
    label.text = contentOf(reply);
  });
}

function contentOf(reply: string): string {
  try {
    return String(JSON.parse(reply)?.content ?? '');
  } catch (error) {
    log.error('The notice is no JSON', error);
    return '';
  }
}
