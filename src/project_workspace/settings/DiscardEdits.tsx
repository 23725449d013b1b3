import { Button } from '../../foundation/widgets/Button';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import type { RecordForm } from '../page/useRecordForm';
import { useWorkspace } from '../page/workspaceContext';
import { useSettings } from './settingsContext';

type DiscardEditsProps = { form: Pick<RecordForm<object>, 'edits' | 'discard'> };

/** Shows that a form holds what is not saved, which may be from an earlier visit, and drops it. */
export function DiscardEdits({ form: { edits, discard } }: DiscardEditsProps) {
  const { language } = useWorkspace();
  const { isSaving } = useSettings();
  if (Object.keys(edits).length === 0) return null;
  return (
    <Button disabled={isSaving} onClick={discard}>
      {kitTexts(language).discardAction}
    </Button>
  );
}
