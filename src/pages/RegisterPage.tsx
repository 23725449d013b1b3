export { RegisterPage as default } from '../signin/RegisterPage';
