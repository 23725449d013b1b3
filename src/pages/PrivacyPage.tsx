export { PrivacyPage as default } from '../account/PrivacyPage';
