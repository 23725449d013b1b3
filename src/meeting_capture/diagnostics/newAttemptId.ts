/** Groups what the server is told about one attempt to connect. */
export { newId as newAttemptId } from '../../foundation/ids';
