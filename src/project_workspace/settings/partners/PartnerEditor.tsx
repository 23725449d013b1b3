import { useRef, useState } from 'react';
import type { ProjectPartner } from '../../../foundation/records/project';
import { refreshProject } from '../../../foundation/stores/projectRecords';
import { useDraft } from '../../../foundation/stores/useDraft';
import { Button } from '../../../foundation/widgets/Button';
import { DraftCard } from '../../../foundation/widgets/dialogs/DraftCard';
import { Notice } from '../../../foundation/widgets/Notice';
import { TextAreaField } from '../../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../../foundation/widgets/fields/TextField';
import { apiErrorText } from '../../../foundation/api/apiErrorText';
import { emptyPartnerDraft, type PartnerField, partnerFields } from './emptyPartnerDraft';
import { RequiredLabel } from '../../page/RequiredLabel';
import { useWorkspace } from '../../page/workspaceContext';
import { partnerChanges } from './partners';
import { partnersTexts } from './PartnersSection.texts';
import { storePartner } from './storePartner';

type PartnerEditorProps = {
  /** Without one, a new partner is added. */
  partner?: ProjectPartner;
  onClose: () => void;
  onSaved: () => void;
};

function draftOf(partner?: ProjectPartner) {
  const draft = emptyPartnerDraft();
  for (const field of partnerFields) draft[field] = partner?.[field] ?? '';
  return draft;
}

export function PartnerEditor({ partner, onClose, onSaved }: PartnerEditorProps) {
  const { project, language } = useWorkspace();
  const draftKey = `${project.id}/partner/${partner?.id ?? ''}`;
  const { fields: draft, change, isWritten } = useDraft(draftKey, draftOf(partner));
  const [isSaving, setIsSaving] = useState(false);
  const [error, setError] = useState<'nameless' | { reason: string } | null>(null);
  const nameField = useRef<HTMLInputElement>(null);
  const texts = partnersTexts[language];

  async function savePartner() {
    if (!draft.name.trim()) {
      setError('nameless');
      nameField.current?.focus();
      return;
    }
    setIsSaving(true);
    setError(null);
    try {
      await storePartner(project.id, partnerChanges(draft, partner), partner);
      refreshProject(project.id);
      onSaved();
    } catch (failure) {
      setError({ reason: apiErrorText(failure, 'Could not save partner.') });
      setIsSaving(false);
    }
  }

  const control = (field: PartnerField) => ({
    value: draft[field],
    readOnly: isSaving,
    onChange: ({ target }: { target: { value: string } }) => change({ [field]: target.value }),
  });

  return (
    <DraftCard
      isWritten={isWritten}
      className="PartnerEditor"
      title={partner ? texts.partnersEditTitle : texts.partnersAddTitle}
      subtitle={texts.partnersDescription}
      closeLabel={texts.partnersCancel}
      full="768"
      busy={isSaving}
      initialFocus={partner ? undefined : nameField}
      onClose={onClose}
      onSubmit={() => void savePartner()}
      footer={
        <>
          <Button disabled={isSaving} onClick={onClose}>
            {texts.partnersCancel}
          </Button>
          <Button type="submit" variant="primary" busy={isSaving}>
            {partner ? texts.partnersUpdate : texts.partnersSave}
          </Button>
        </>
      }
    >
      <TextField
        {...control('name')}
        ref={nameField}
        className="PartnerEditor-wide"
        label={<RequiredLabel>{texts.partnersNameLabel}</RequiredLabel>}
        required
        autoComplete="off"
        placeholder={texts.partnersNamePlaceholder}
        error={error === 'nameless' && !draft.name.trim() ? texts.partnersNameRequired : null}
      />
      <TextField
        {...control('title')}
        className="PartnerEditor-wide"
        label={texts.partnersTitleLabel}
        autoComplete="off"
        placeholder={texts.partnersTitlePlaceholder}
      />
      <TextField
        {...control('email')}
        label={texts.partnersEmailLabel}
        type="email"
        autoComplete="off"
        placeholder={texts.partnersEmailPlaceholder}
      />
      <TextField
        {...control('phone')}
        label={texts.partnersPhoneLabel}
        type="tel"
        autoComplete="off"
        placeholder={texts.partnersPhonePlaceholder}
      />
      <TextAreaField
        {...control('note')}
        className="PartnerEditor-wide"
        label={texts.partnersNoteLabel}
        placeholder={texts.partnersNotePlaceholder}
      />
      {error && error !== 'nameless' && (
        <Notice tone="error" className="PartnerEditor-wide">
          {error.reason}
        </Notice>
      )}
    </DraftCard>
  );
}
