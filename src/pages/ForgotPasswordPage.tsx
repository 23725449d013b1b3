export { ForgotPasswordPage as default } from '../foundation/signin/ForgotPasswordPage';
