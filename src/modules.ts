/**
 * Loads the controllers, models and rules of all features by file name: without an import, they
 * wouldn't exist.
 */
import.meta.glob(
  ['./features/**/*{Controller,Ctrl,Clr,Model,Rules}.ts', './platform/sdk/ChannelSDKClr.ts'],
  {
    eager: true,
  },
);
