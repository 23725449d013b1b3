/*
 * Shows the projects whose parent is the open project and lets the user add another. One parameter
 * object with the parent's id goes to both the list and the creation hook. The list's state passes
 * through ListState, which is given the skeleton, the failure with its retry, the empty state and
 * the cards to choose from. The dialog is mounted only while the creation hook says it is open,
 * and what it hands back goes through the same hook with the parent's id added.
 */
import { useServerList } from '../../foundation/lists/useServerList';
import { normalizeProjectCategory } from '../../foundation/projects/projectCategories';
import { useProjectCreation } from '../../foundation/projects/useProjectCreation';
import type { Project } from '../../foundation/records/project';
import { Button } from '../../foundation/widgets/Button';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { Folder, Plus } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { Panel } from '../../foundation/widgets/Panel';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { workspaceStateTexts } from '../page/ProjectWorkspaceStates.texts';
import { useWorkspace } from '../page/workspaceContext';
import { SubprojectCard, SubprojectCardSkeleton } from './SubprojectCard';
import { SubprojectCreateDialog } from './SubprojectCreateDialog';
import { subprojectTexts } from './subprojects.texts';

/** The projects within this one. */
export function ProjectSubprojectsTab() {
  const { project, language } = useWorkspace();
  const texts = subprojectTexts[language];
  // The read and the creation share this object. Changing the filter for one of them alone would
  // let them speak of different lists.
  const params = { parent_project_id: project.id };
  const list = useServerList<Project>('/api/v1/projects', { params });
  // Held by the tab and not by the dialog, so that a creation still running is known when the
  // dialog is closed and opened again.
  const creation = useProjectCreation('/api/v1/projects', params);

  // The title carries a number only once items are held: three subprojects add (3), an empty list
  // adds (0), and before the first answer the bare title stands.
  return (
    <Panel
      className="ProjectSubprojectsTab"
      title={list.items ? `${texts.title} (${list.items.length})` : texts.title}
      subtitle={texts.description}
      action={
        <Button variant="primary" icon={Plus} onClick={creation.open}>
          {texts.add}
        </Button>
      }
    >
      <ListState
        items={list.items}
        isLoading={list.isLoading}
        error={list.error && apiErrorText(list.error, texts.loadError)}
        retry={{
          label: workspaceStateTexts[language].retry,
          onClick: () => void list.reload(),
        }}
        skeleton={<SubprojectCardSkeleton />}
        empty={
          <EmptyState
            icon={Folder}
            title={texts.emptyTitle}
            action={
              <Button icon={Plus} onClick={creation.open}>
                {texts.add}
              </Button>
            }
          >
            {texts.emptyDescription}
          </EmptyState>
        }
      >
        {(subprojects) => (
          <ul className="ProjectSubprojectsTab-cards">
            {subprojects.map((subproject) => (
              <SubprojectCard key={subproject.id} subproject={subproject} />
            ))}
          </ul>
        )}
      </ListState>
      {creation.isOpen && (
        <SubprojectCreateDialog
          language={language}
          category={normalizeProjectCategory(project.workspace_category)}
          isCreating={creation.isCreating}
          onCreate={(subproject) =>
            creation.create({ ...subproject, parent_project_id: project.id })
          }
          onClose={creation.close}
        />
      )}
    </Panel>
  );
}
