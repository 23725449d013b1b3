import { Button } from '../../../foundation/widgets/Button';
import { FileDrop } from '../../../foundation/widgets/fields/FileDrop';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Paperclip } from '../../../foundation/widgets/icons';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';
import { issueAttachmentAccept } from './attachmentRules';
import type { Attachments } from './useAttachments';

type AttachFileProps = {
  attachments: Attachments;
  /** Among the small buttons of a comment; what can be attached then stands in the tooltip. */
  iconOnly?: boolean;
};

export function AttachFile({ attachments, iconOnly = false }: AttachFileProps) {
  const texts = issueText(usePlan().language);
  const { busy: disabled, uploadIssueAttachment } = attachments;
  return (
    <FileDrop
      accept={issueAttachmentAccept}
      disabled={disabled}
      onFiles={([file]) => file && uploadIssueAttachment(file)}
    >
      {(pick) =>
        iconOnly ? (
          <IconButton
            size="small"
            icon={Paperclip}
            label={texts.attach}
            title={`${texts.attach}: ${texts.fileHint}`}
            disabled={disabled}
            onClick={pick}
          />
        ) : (
          <Button size="small" variant="ghost" icon={Paperclip} disabled={disabled} onClick={pick}>
            {texts.attach}
          </Button>
        )
      }
    </FileDrop>
  );
}
