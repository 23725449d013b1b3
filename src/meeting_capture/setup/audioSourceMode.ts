/** The mode to capture with; older meetings call the mix "system_mix". */
export function normalizeAudioSourceMode(value: unknown): 'input_only' | 'input_plus_shared' {
  return value === 'input_plus_shared' || value === 'system_mix'
    ? 'input_plus_shared'
    : 'input_only';
}

/** A phone can't share the sound of another app, so there the microphone is the only choice. */
export function resolveAudioSource(isNative: boolean, value: unknown) {
  return {
    canChooseSource: !isNative,
    mode: isNative ? 'input_only' : normalizeAudioSourceMode(value),
  } as const;
}
