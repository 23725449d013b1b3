import { statusTabIcons } from '../../foundation/projects/projectPictures';
import {
  matchesStatusTab,
  projectStatuses,
  type StatusTab,
} from '../../foundation/projects/projectStatuses';
import type { Project } from '../../foundation/records/project';

const tabs: readonly StatusTab[] = ['all', ...projectStatuses];

type StatusTabsProps = {
  label: string;
  labels: Record<StatusTab, string>;
  /** Null while they are on their way: the tabs then count nothing. */
  projects: readonly Project[] | null;
  selected: StatusTab;
  onSelect: (tab: StatusTab) => void;
};

/** One button a status with the number of its projects, in a row that scrolls sideways. */
export function StatusTabs({ label, labels, projects, selected, onSelect }: StatusTabsProps) {
  return (
    <fieldset className="StatusTabs" aria-label={label}>
      {tabs.map((tab) => {
        const Icon = statusTabIcons[tab];
        return (
          <button
            key={tab}
            type="button"
            className="StatusTabs-tab"
            aria-pressed={tab === selected}
            onClick={() => onSelect(tab)}
          >
            <Icon size={16} aria-hidden />
            {labels[tab]}
            <span className="StatusTabs-count">
              {projects?.filter((project) => matchesStatusTab(project, tab)).length}
            </span>
          </button>
        );
      })}
    </fieldset>
  );
}
