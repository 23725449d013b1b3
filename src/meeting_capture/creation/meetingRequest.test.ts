import { expect, it } from 'vitest';
import { MeetingDraft } from './MeetingDraft';
import { meetingRequest, meetingSetup } from './meetingRequest';

const project = { id: 'p', name: 'Harbour' };
const clientMetadata = { type: 'web' };

function requestOf(fields: Parameters<MeetingDraft['patch']>[0]) {
  const draft = new MeetingDraft();
  draft.patch({ name: ' ', ...fields });
  const setup = meetingSetup(draft.getSnapshot(), false);
  return meetingRequest(draft.getSnapshot(), { setup, project, clientMetadata });
}

it('asks for a meeting without documents in JSON', () => {
  const { path, body } = requestOf({ audioSourceMode: 'input_plus_shared' });
  expect(path).toBe('/api/v1/recordings');
  expect(Object.entries(JSON.parse(JSON.stringify(body)) as object)).toEqual([
    ['project_id', 'p'],
    ['client_metadata', clientMetadata],
    ['name', 'Harbour meeting'],
    ['model_name', 'Soniox'],
    ['live_provider', 'soniox'],
    ['stt_context', null],
    ['audio_source_mode', 'input_plus_shared'],
    ['speech_languages', ['en', 'ja', 'vi']],
    ['enable_translation', false],
    ['translation_mode', 'one_way'],
    ['translation_language', 'en'],
    ['translation_language_a', 'vi'],
    ['translation_language_b', 'ja'],
    ['summary_language', 'ui'],
    ['soniox_max_endpoint_delay_ms', null],
    ['soniox_endpoint_sensitivity', null],
    ['soniox_endpoint_latency_adjustment_level', null],
  ]);
});

it('sends documents in a form, with the one that was typed but never added', () => {
  const plan = new File(['x'], 'plan.pdf');
  const { path, body } = requestOf({
    contextNote: 'Crane',
    audioInputDeviceId: 'desk',
    audioDevices: [{ deviceId: 'desk', label: 'Desk' }],
    speechLanguages: ['en', 'vi'],
    sonioxEndpointTuning: {
      maxEndpointDelayMs: null,
      endpointSensitivity: -0.3,
      endpointLatencyAdjustmentLevel: 0,
    },
    documentFiles: [plan, plan],
    textDocuments: [{ id: '1', name: 'Agenda', content: 'one' }],
    textDocumentName: ' Guests ',
    textDocumentContent: ' two ',
    selectedProjectDocumentIds: ['d2', 'd1'],
  });
  expect(path).toBe('/api/v1/recordings/with-documents');
  const parts = [...(body as FormData)].map(([name, value]) => [
    name,
    value instanceof File ? value.name : value,
  ]);
  expect(parts).toEqual([
    ['project_id', 'p'],
    ['name', 'Harbour meeting'],
    ['client_metadata', '{"type":"web"}'],
    ['model_name', 'Soniox'],
    ['live_provider', 'soniox'],
    ['stt_context', '{"text":"Crane"}'],
    ['audio_source_mode', 'input_only'],
    ['audio_input_device_id', 'desk'],
    ['audio_input_device_label', 'Desk'],
    ['speech_languages', 'en'],
    ['speech_languages', 'vi'],
    ['enable_translation', 'false'],
    ['translation_mode', 'one_way'],
    ['translation_language', 'en'],
    ['translation_language_a', 'vi'],
    ['translation_language_b', 'ja'],
    ['summary_language', 'ui'],
    ['soniox_endpoint_sensitivity', '-0.3'],
    ['soniox_endpoint_latency_adjustment_level', '0'],
    [
      'meeting_text_documents',
      '[{"name":"Agenda","content":"one"},{"name":"Guests","content":"two"}]',
    ],
    ['source_project_document_ids', 'd2'],
    ['source_project_document_ids', 'd1'],
    ['document_files', 'plan.pdf'],
    ['document_files', 'plan.pdf'],
  ]);
});
