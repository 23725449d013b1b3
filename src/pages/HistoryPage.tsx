export { HistoryPage as default } from '../account/HistoryPage';
