/** All controllers and models, found by their names: they exist only if somebody imports them. */
import.meta.glob(['./features/**/*{Controller,Ctrl,Model}.ts', './sdk/ChannelSDKClr.ts'], {
  eager: true,
});
