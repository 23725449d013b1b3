type TranscriptionModel = { id: string; provider: string; model: string; label: string };

/** The engines that can transcribe a live meeting. */
export const transcriptionModels: readonly [TranscriptionModel, ...TranscriptionModel[]] = [
  { id: 'soniox_rt_preview', provider: 'soniox', model: 'Soniox', label: 'Real-Time Transcript' },
];

export const transcriptionModel = (engineId: string): TranscriptionModel =>
  transcriptionModels.find(({ id }) => id === engineId) ?? transcriptionModels[0];

/** Whether the engine takes languages, translation, context and tuning. */
export const isSoniox = (engineId: string): boolean =>
  transcriptionModel(engineId).provider === 'soniox';
