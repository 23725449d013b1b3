export { createMeetingTexts } from '../creation/createMeeting.texts';
export { AudioPart, type AudioPartProps } from '../settings/AudioPart';
export { LanguagesPart } from '../settings/LanguagesPart';
export { meetingSettingsCopy } from '../settings/meetingSettings.texts';
export { RecognitionPart } from '../settings/RecognitionPart';
