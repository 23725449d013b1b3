import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { LanguageProvider } from '../../foundation/ui_language/LanguageProvider';
import { SpeakerFilter } from './TranscriptFilters';

it('names the chosen speaker, also when nobody is called so any more', () => {
  const speakers = [{ speaker: 'Speaker 2', name: 'Bob', count: 1 }];
  render(<SpeakerFilter speakers={speakers} value="Speaker 1" onChange={() => {}} />, {
    wrapper: LanguageProvider,
  });
  expect(screen.getByDisplayValue('Speaker 1')).toBeTruthy();
});
