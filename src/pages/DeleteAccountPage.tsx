export { DeleteAccountPage as default } from '../signin/DeleteAccountPage';
