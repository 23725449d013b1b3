import { useStore } from '../../foundation/stores/Store';
import { TextAreaField } from '../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { createDesignTexts } from './CreateDesignDialog.texts';
import { DesignBriefTabs } from './DesignBriefTabs';
import type { DesignReviewProps } from './DesignReviewProps';
import { DesignThemePicker } from './DesignThemePicker';
import { currentBrief } from './DesignWizard';
import { ReferenceImages } from './ReferenceImages';

/** What the server proposes to draw, to be corrected: one design type at a time. */
export function DesignReview(props: DesignReviewProps) {
  const { wizard, language, disabled } = props;
  const texts = createDesignTexts[language];
  const brief = useStore(wizard.state, currentBrief);
  return (
    <>
      <DesignBriefTabs {...props} />
      <TextField
        label={texts.nameLabel}
        value={brief?.title ?? ''}
        disabled={disabled}
        onChange={({ target }) => wizard.editBrief({ title: target.value })}
      />
      <DesignThemePicker {...props} />
      <TextAreaField
        label={texts.summaryLabel}
        rows={14}
        value={brief?.ba_summary ?? ''}
        disabled={disabled}
        onChange={({ target }) => wizard.editBrief({ ba_summary: target.value })}
      />
      <ReferenceImages {...props} />
    </>
  );
}
