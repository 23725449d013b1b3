export { isMicrophoneInUse } from './audio/audioSession';
export { type ReadAloudPlayer, readAloudPlayer } from './readAloud/readAloudPlayer';
