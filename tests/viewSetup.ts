import { cleanup } from '@testing-library/react';
import { afterAll, afterEach } from 'vitest';
import { clearStoredSession } from '../src/foundation/api/storedSession.ts';
import { forgetFormerUser } from '../src/foundation/session/userScopedState.ts';

// Test files share one document and all modules: what one leaves there would be found by the next.
afterEach(cleanup);
afterAll(() => {
  clearStoredSession();
  forgetFormerUser();
});
