export { LoginPage as default } from '../foundation/signin/LoginPage';
