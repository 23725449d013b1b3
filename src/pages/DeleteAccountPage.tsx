export { DeleteAccountPage as default } from '../foundation/signin/DeleteAccountPage';
