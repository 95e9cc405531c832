/** The kinds of head adornments with their pictures, simplest first. Heads show plants. */
export const adornments = [
  { type: 1, first: 50101, icons: ['face0', '1006', '1012', '1018', '1024', '1030'] },
  { type: 2, first: 50201, icons: ['frame1', 'frame2', 'frame3'] },
  { type: 3, first: 50301, icons: ['bubble1', 'bubble2', 'bubble3'] },
] as const;
