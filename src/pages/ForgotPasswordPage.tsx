export { ForgotPasswordPage as default } from '../signin/ForgotPasswordPage';
