import { Activity, useState } from 'react';
import { ChevronLeft } from '../../foundation/widgets/icons';
import { useWorkspace } from '../page/workspaceContext';
import { SettingsNav } from './SettingsNav';
import { SettingsOverview } from './SettingsOverview';
import { type SettingsSection, settingsSections } from './settingsSections';
import { sectionLabels } from './settingsSections.texts';

/**
 * The settings of a project, a section at a time. A wide window shows the list of sections beside
 * the open one; a phone shows an overview in place of the first section, and the others by themselves.
 */
export function ProjectSettingsTab() {
  const [section, setSection] = useState<SettingsSection>('general');
  const [opened, setOpened] = useState<readonly SettingsSection[]>([section]);
  if (!opened.includes(section)) setOpened([...opened, section]);

  /** On a phone, where it is a new page. */
  function openSettingsSection(next: SettingsSection) {
    setSection(next);
    requestAnimationFrame(() => window.scrollTo({ top: 0, behavior: 'smooth' }));
  }

  return (
    <div className="SettingsTab" data-section={section}>
      <SettingsNav section={section} onSelect={setSection} />
      <SettingsOverview openSection={openSettingsSection} />
      <div className="SettingsTab-main">
        <SectionHeader section={section} onBack={() => openSettingsSection('general')} />
        {opened.map((name) => {
          const { Content } = settingsSections[name];
          return (
            // What was typed in a section stays there while another one is open.
            <Activity key={name} mode={name === section ? 'visible' : 'hidden'}>
              <Content />
            </Activity>
          );
        })}
      </div>
    </div>
  );
}

type SectionHeaderProps = { section: SettingsSection; onBack: () => void };

function SectionHeader({ section, onBack }: SectionHeaderProps) {
  const labels = sectionLabels[useWorkspace().language];
  return (
    <header className="SettingsTab-sectionHeader">
      <button type="button" className="SettingsTab-back" onClick={onBack}>
        <ChevronLeft size={20} aria-hidden />
        {labels.general}
      </button>
      <h1 className="SettingsTab-sectionTitle">{labels[section]}</h1>
    </header>
  );
}
