import type { DesignConfig, PresentationBundle } from '../../foundation/records/presentation';

export type OpenDeck = { status: 'open'; bundle: PresentationBundle; design: DesignConfig };
