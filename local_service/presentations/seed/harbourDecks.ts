import type { DeckSeed } from './DeckSeed.ts';
import { oneBoard } from './oneBoard.ts';

/** The latest first. */
export const harbourDecks: DeckSeed[] = [oneBoard];
