import { formatLongDay } from '../../foundation/format/dates';
import { projectStatusLabel } from '../../foundation/projects/projectStatuses';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { generalTexts } from './general/general.texts';
import { accessCaption, creatorLabel } from './ProjectFacts.texts';
import { useSettings } from './settingsContext';

/** Where the project stands, with what is still being edited. */
export function ProjectFacts({ withAccess = false }: { withAccess?: boolean }) {
  const { language } = useWorkspace();
  const { status, deadline_at } = useSettings().general.generalForm.values;
  const texts = generalTexts[language];
  return (
    <dl className="ProjectFacts">
      <div>
        <dt>{texts.projectStatusLabel}</dt>
        <dd>{projectStatusLabel(status, language)}</dd>
      </div>
      <div>
        <dt>{creatorLabel[language]}</dt>
        <dd>
          <OwnerName />
        </dd>
      </div>
      <div>
        <dt>{texts.deadlineLabel}</dt>
        <dd>{deadline_at ? formatLongDay(deadline_at, language) : '—'}</dd>
      </div>
      {withAccess && (
        <div>
          <dt>{accessCaption}</dt>
          <dd>
            <OwnRole />
          </dd>
        </div>
      )}
    </dl>
  );
}

function OwnerName() {
  const { project, people } = useWorkspace();
  const owner = people.find(project.owner_id);
  if (!owner && people.isResolving) return <Skeleton bars={['5rem']} />;
  return (owner?.name ?? project.owner_id.slice(-6)) || '—';
}

/** As the server calls it. */
export function OwnRole() {
  const { project, language } = useWorkspace();
  return project.current_user_role ?? workspaceTexts[language].roleMember;
}
