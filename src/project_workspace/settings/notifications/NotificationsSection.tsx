/*
 * Shows a switch for each kind of event in notifyKeys and saves the changed ones to the project's
 * notify_config. Changes gather as edits in a record form, and a save merges them into the current
 * config and then settles them. The personal preferences stand outside that form, so its save
 * button doesn't cover them.
 */
import { changeProject } from '../../../foundation/stores/projectRecords';
import { notifyEntries, notifyKeys, readNotifyConfig } from './notifyKeys';
import { useRecordForm } from '../../page/useRecordForm';
import { useWorkspace } from '../../page/workspaceContext';
import { SettingsCheckbox } from '../SettingsCheckbox';
import { useSettings } from '../settingsContext';
import { SettingsForm } from '../SettingsForm';
import { notificationsSectionTexts } from './NotificationsSection.texts';
import { ProjectNotificationPreferences } from './ProjectNotificationPreferences';

/** What the members are told about, and on a phone what the user alone wants to be spared. */
export function NotificationsSection() {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  // isSaving locks the switches while a save runs, so that none is flipped between sending the
  // edits and settling them.
  const { save, isSaving } = useSettings();
  const notifySwitches = useRecordForm(readNotifyConfig(project.notify_config), {
    projectId: project.id,
    name: 'notify',
  });
  const { values, edits, edit, settle } = notifySwitches;
  const texts = notificationsSectionTexts[language];

  const saveNotifyConfig = () =>
    save(
      async () => {
        // Built from the config that the project holds at the time of writing, plus the edits
        // alone. Sending values instead would also write back switches the user never touched.
        await changeProject(project.id, (current) => ({
          notify_config: notifyEntries(current.notify_config, edits),
        }));
        // Comes after the await, so edits whose save failed aren't settled.
        settle(edits);
      },
      { saved: 'notifySaved', failed: 'Could not save notification settings.' },
    );

  return (
    <>
      <ProjectNotificationPreferences projectId={project.id} />
      <SettingsForm
        title={texts.notifyTitle}
        description={texts.notifyDescription}
        saveLabel={texts.notifySave}
        onSave={saveNotifyConfig}
        form={notifySwitches}
      >
        {notifyKeys.map((key) => (
          <SettingsCheckbox
            key={key}
            {...texts.notifyOptions[key]}
            disabled={!isOwnerOrAdmin || isSaving}
            checked={values[key]}
            onChange={(isOn) => edit({ [key]: isOn })}
          />
        ))}
      </SettingsForm>
    </>
  );
}
