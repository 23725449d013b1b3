export { RegisterPage as default } from '../foundation/signin/RegisterPage';
