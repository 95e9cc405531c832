/** What the features bring, found by its names: it exists only if somebody imports it. */
import.meta.glob(
  ['./features/**/*{Controller,Ctrl,Clr,Model,Rules}.ts', './platform/sdk/ChannelSDKClr.ts'],
  {
    eager: true,
  },
);
