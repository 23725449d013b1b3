/** What the Android and iOS shells are made with: see docs/phone.md. */
export default {
  appId: 'com.dravik.velmio',
  appName: 'Velmio',
  webDir: 'dist',
};
