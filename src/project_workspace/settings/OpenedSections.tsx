import { Activity, memo, useState } from 'react';
import { type SettingsSection, settingsSections } from './settingsSections';

/**
 * The open section. Those opened before stay as they were left, with what was typed in them. Not
 * drawn anew with the tab around it, whose general form changes at every key.
 */
export const OpenedSections = memo(function OpenedSections({
  section,
}: {
  section: SettingsSection;
}) {
  const [opened, setOpened] = useState<readonly SettingsSection[]>([section]);
  if (!opened.includes(section)) setOpened([...opened, section]);
  return opened.map((name) => {
    const { Content } = settingsSections[name];
    return (
      <Activity key={name} mode={name === section ? 'visible' : 'hidden'}>
        <Content />
      </Activity>
    );
  });
});
