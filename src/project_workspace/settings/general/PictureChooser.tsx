/*
 * Choosing a file only puts it into the shared state of the general settings. From there
 * ProjectPicture shows it at once and this component takes its name for the button, while the
 * upload waits for saveGeneralSettings.
 */
import { Button } from '../../../foundation/widgets/Button';
import { FileDrop } from '../../../foundation/widgets/fields/FileDrop';
import { Upload } from '../../../foundation/widgets/icons';
import { useWorkspace } from '../../page/workspaceContext';
import { useSettings } from '../settingsContext';
import { generalTexts } from './general.texts';
import { ProjectPicture } from './ProjectPicture';

type PictureChooserProps = { disabled: boolean; size?: 'large' };

/** The project's picture with a button for another one, which is sent with the next save. */
export function PictureChooser({ disabled, size }: PictureChooserProps) {
  const texts = generalTexts[useWorkspace().language];
  // unsavedPicture turns null once the upload is done, so the button goes from "logo.png" back to
  // the choose text although the picture itself stays. An empty file list has no first file and
  // changes nothing.
  const { unsavedPicture, pickProjectAvatar } = useSettings().general;
  return (
    <div className="PictureChooser" data-size={size}>
      <ProjectPicture size={size} />
      <div className="PictureChooser-lines">
        <FileDrop
          accept="image/*"
          disabled={disabled}
          onFiles={([file]) => file && pickProjectAvatar(file)}
        >
          {(pick) => (
            <Button icon={Upload} disabled={disabled} onClick={pick}>
              <span className="Truncate">{unsavedPicture?.name ?? texts.documentsChooseFile}</span>
            </Button>
          )}
        </FileDrop>
        <p className="Field-hint PictureChooser-hint">{texts.settingsAvatarHint}</p>
      </div>
    </div>
  );
}
