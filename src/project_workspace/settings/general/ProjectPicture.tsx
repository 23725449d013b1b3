/*
 * Picks one of three looks for the project from the workspace and the state of the general
 * settings, so an image chosen in that state shows here before it is saved.
 */
import { resolveAssetUrl } from '../../../foundation/api/assetUrl';
import { FileImage } from '../../../foundation/widgets/FileImage';
import { useWorkspace } from '../../page/workspaceContext';
import { useSettings } from '../settingsContext';
import { generalTexts } from './general.texts';

/** The picture chosen just now, else the project's own, else the first letter of its name. */
export function ProjectPicture({ size }: { size?: 'small' | 'large' }) {
  const { project, language } = useWorkspace();
  const { picture } = useSettings().general;
  const look = { className: 'ProjectPicture', 'data-size': size };
  const alt = generalTexts[language].pictureAlt;
  if (picture) return <FileImage {...look} alt={alt} file={picture} />;
  if (project.avatar_url) {
    return <img {...look} alt={alt} src={resolveAssetUrl(project.avatar_url)} />;
  }
  // Array.from splits by code point, so a name that begins with an emoji isn't cut inside a
  // surrogate pair. "harbour" gives "H", and an empty name leaves the span empty.
  return (
    <span {...look} aria-hidden>
      {Array.from(project.name)[0]?.toUpperCase()}
    </span>
  );
}
