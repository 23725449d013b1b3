import { defineConfig } from 'vitest/config';
import react from '@vitejs/plugin-react';

export default defineConfig({
  plugins: [react()],
  envDir: false,
  test: {
    isolate: false,
    // The first test of a file may have to load half of the app, on a machine that does much else.
    testTimeout: 30_000,
    reporters: ['default', './tests/unitSummary.ts'],
    projects: [
      {
        extends: true,
        test: {
          name: 'logic',
          include: ['src/**/*.test.ts', 'local_service/**/*.test.ts'],
          environment: 'node',
        },
      },
      {
        extends: true,
        test: {
          name: 'view',
          include: ['src/**/*.test.tsx'],
          environment: 'happy-dom',
          setupFiles: ['tests/viewSetup.ts'],
        },
      },
    ],
  },
});
