import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { ButtonLink } from '../../foundation/widgets/ButtonLink';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { FolderOpen, WifiOff } from '../../foundation/widgets/icons';
import { workspaceStateTexts } from './ProjectWorkspaceStates.texts';

/** In place of a project, or of a part of it, that can't be shown: what is wrong, and a way on. */
export function ProjectUnavailable({
  language,
  title,
  retry,
}: {
  language: UiLanguage;
  /** What is wrong, where it is not the project as a whole. */
  title?: string;
  /** Missing when there is nothing to be gained by it. */
  retry?: () => void;
}) {
  const texts = workspaceStateTexts[language];
  return (
    <div className="ProjectWorkspace-state" role="alert">
      {retry ? (
        <EmptyState
          icon={WifiOff}
          title={title ?? texts.failed}
          action={<Button onClick={retry}>{texts.retry}</Button>}
        />
      ) : (
        <EmptyState
          icon={FolderOpen}
          title={texts.missing}
          action={<ButtonLink to="/dashboard">{texts.toProjects}</ButtonLink>}
        />
      )}
    </div>
  );
}
