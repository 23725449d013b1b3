import { FileDrop } from '../../foundation/widgets/fields/FileDrop';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Upload, X } from '../../foundation/widgets/icons';
import { documentAcceptList } from '../../foundation/sources/documentFiles';
import { useWorkspace } from '../page/workspaceContext';
import { AttachedFile } from './ContributionMarks';
import { contributionsCopy } from './contributions.texts';

type ContributionFilesProps = {
  /** One may stand here twice. */
  files: readonly File[];
  disabled: boolean;
  onAdd: (files: File[]) => void;
  onRemove: (index: number) => void;
};

/** The files to send with a new contribution. */
export function ContributionFiles({ files, disabled, onAdd, onRemove }: ContributionFilesProps) {
  const texts = contributionsCopy(useWorkspace().language);
  return (
    <div className="ContributionFiles">
      <p className="Field-label">
        {texts.attachments}
        <span className="ContributionDialog-optional"> ({texts.optional})</span>
      </p>
      <FileDrop area multiple accept={documentAcceptList} disabled={disabled} onFiles={onAdd}>
        {(pick) => (
          <button
            type="button"
            className="ContributionFiles-pick"
            disabled={disabled}
            onClick={pick}
          >
            <span className="IconTile" data-size="large" data-hue="slate">
              <Upload size={20} aria-hidden />
            </span>
            <span>
              <span className="ContributionFiles-hint">{texts.uploadHint}</span>
              <span className="ContributionFiles-caption">{texts.uploadCaption}</span>
            </span>
          </button>
        )}
      </FileDrop>
      {files.length > 0 && (
        <ul className="ContributionFiles-list">
          {files.map((file, index) => (
            <li key={index}>
              <AttachedFile file={{ name: file.name, mime: file.type, size: file.size }}>
                <IconButton
                  size="small"
                  icon={X}
                  label={texts.removeFile(file.name)}
                  disabled={disabled}
                  onClick={() => onRemove(index)}
                />
              </AttachedFile>
            </li>
          ))}
        </ul>
      )}
    </div>
  );
}
