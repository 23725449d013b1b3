export { type ReadAloudPlayer, readAloudPlayer } from './readAloud/readAloudPlayer';
