/*
 * Checks the header of an encoded FLAC frame byte by byte.
 */
import { expect, test } from 'vitest';
import { encodeFlac } from '../../tools/sounds/flac';

/**
 * The signature takes 4 bytes, the header of the STREAMINFO block 4 and its content 34.
 */
const FILE_HEAD = 42;

test('a frame includes its own sample rate: GStreamer plays nothing otherwise', () => {
  const frame = encodeFlac(new Float32Array(100), 22_050).subarray(FILE_HEAD);
  const byHertz = 13;
  expect([frame.readUint16BE(), frame.readUint8(2) & 15]).toEqual([0xfff8, byHertz]);
  // After the frame's number and its length.
  expect(frame.readUint16BE(7)).toBe(22_050);
});
