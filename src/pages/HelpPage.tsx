export { HelpPage as default } from '../account/HelpPage';
