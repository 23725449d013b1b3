export { SummaryLanguageSelect } from '../creation/SummaryLanguageSelect';
