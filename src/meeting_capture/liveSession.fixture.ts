export { liveSession } from './live/liveSession.fixture';
