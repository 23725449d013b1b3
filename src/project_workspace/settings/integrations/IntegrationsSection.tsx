/*
 * Edits the project's chatbot setting, a switch and three texts. The user's changes gather as
 * edits in the form from useChatbotForm. Saving lays them over the setting that the project holds
 * at that moment, writes the result through changeProject and then settles the edits. For a user
 * who is neither owner nor admin the fields are disabled.
 */
import { changeProject } from '../../../foundation/stores/projectRecords';
import { TextAreaField } from '../../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../../foundation/widgets/fields/TextField';
import { type ChatbotForm, readChatbotSetting, useChatbotForm } from '../../page/chatbotForm';
import { useWorkspace } from '../../page/workspaceContext';
import { SettingsCheckbox } from '../SettingsCheckbox';
import { useSettings } from '../settingsContext';
import { SettingsForm } from '../SettingsForm';
import { integrationsSectionTexts } from './IntegrationsSection.texts';

/**
 * Outer spaces go, so " Helper " is stored as "Helper" and a text of spaces alone as an empty one.
 * Naming the four fields also keeps other properties of the merged object out of what is sent.
 */
const settingToSave = ({ enabled, title, dect, default_msg }: ChatbotForm): ChatbotForm => ({
  enabled,
  title: title.trim(),
  dect: dect.trim(),
  default_msg: default_msg.trim(),
});

/** Sets up the chat that floats over the project's page, which shows each change at once. */
export function IntegrationsSection() {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  const { save } = useSettings();
  const chatbotForm = useChatbotForm();
  const { values, edits, edit, settle } = chatbotForm;
  const texts = integrationsSectionTexts[language];
  const disabled = !isOwnerOrAdmin;

  const saveChatbotSetting = () =>
    save(
      async () => {
        // Starts from current rather than from values, so that fields the user didn't touch keep
        // what the project holds now. With { title: 'Helper' } as the only edit, enabled, dect and
        // default_msg come from stored.
        await changeProject(project.id, (current) => {
          const stored = readChatbotSetting(current.chatbot_setting);
          return { chatbot_setting: settingToSave({ ...stored, ...edits }) };
        });
        // Reached only when changeProject succeeded. A failure throws past it, and the edits stay
        // unsettled for another try.
        settle(edits);
      },
      { saved: 'integrationSaved', failed: 'Could not save integration settings.' },
    );

  return (
    <SettingsForm
      title={texts.integrationTitle}
      description={texts.integrationDescription}
      saveLabel={texts.integrationSave}
      onSave={saveChatbotSetting}
      form={chatbotForm}
    >
      <SettingsCheckbox
        title={texts.integrationChatbotTitle}
        description={texts.integrationChatbotDescription}
        disabled={disabled}
        checked={values.enabled}
        onChange={(enabled) => edit({ enabled })}
      />
      <TextField
        label={texts.integrationChatbotTitleLabel}
        placeholder={texts.chatTitle}
        disabled={disabled}
        value={values.title}
        onChange={({ target }) => edit({ title: target.value })}
      />
      <TextField
        label={texts.integrationChatbotDescLabel}
        placeholder={texts.chatDescription}
        disabled={disabled}
        value={values.dect}
        onChange={({ target }) => edit({ dect: target.value })}
      />
      <TextAreaField
        label={texts.integrationChatbotDefaultMsgLabel}
        placeholder={texts.chatGreeting}
        disabled={disabled}
        value={values.default_msg}
        onChange={({ target }) => edit({ default_msg: target.value })}
      />
    </SettingsForm>
  );
}
