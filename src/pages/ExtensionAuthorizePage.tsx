export { ExtensionAuthorizePage as default } from '../account/ExtensionAuthorizePage';
