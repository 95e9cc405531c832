import '@fontsource/zcool-kuaile/400.css';

/** As code besides the styles: the build lists no licences for files that contain only styles. */
export const EASTERN = "32px 'ZCOOL KuaiLe'";
