export { LoginPage as default } from '../signin/LoginPage';
