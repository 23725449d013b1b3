/** The policy, open to everybody. */
export { PrivacyDocument as PrivacyPage } from './privacy/PrivacyDocument';
