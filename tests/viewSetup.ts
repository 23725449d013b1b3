import { cleanup } from '@testing-library/react';
import { afterEach } from 'vitest';

// Test files share one document: what one leaves mounted would be found by the next.
afterEach(cleanup);
