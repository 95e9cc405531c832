import * as legacy from '@noble/hashes/legacy.js';
import { bytesToHex } from '@noble/hashes/utils.js';

/** Lowercase hexadecimal. */
export const md5 = (bytes: Uint8Array): string => bytesToHex(legacy.md5(bytes));

/** Lowercase hexadecimal. */
export const sha1 = (bytes: Uint8Array): string => bytesToHex(legacy.sha1(bytes));
