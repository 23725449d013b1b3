import type { ComponentProps, ReactNode } from 'react';
import { Button } from '../../foundation/widgets/Button';
import { Panel } from '../../foundation/widgets/Panel';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { PermissionsHint } from '../page/PermissionsHint';
import { DiscardEdits } from './DiscardEdits';
import { useSettings } from './settingsContext';
import { SettingsStatusLine } from './SettingsStatusLine';

type SettingsFormProps = {
  title: string;
  description: string;
  saveLabel: string;
  onSave: () => Promise<unknown>;
  form: ComponentProps<typeof DiscardEdits>['form'];
  /** One `Field` a row; all others take the whole width. */
  children: ReactNode;
};

/** The card of a section that is saved as a whole. */
export function SettingsForm({
  title,
  description,
  saveLabel,
  onSave,
  form,
  children,
}: SettingsFormProps) {
  const { language, isOwnerOrAdmin } = useWorkspace();
  const { isSaving } = useSettings();
  return (
    <Panel title={title} subtitle={description}>
      <form
        className="SettingsForm"
        noValidate
        onSubmit={(event) => {
          event.preventDefault();
          void onSave();
        }}
      >
        <PermissionsHint />
        {children}
        <div className="SettingsForm-footer">
          <Button type="submit" variant="primary" busy={isSaving} disabled={!isOwnerOrAdmin}>
            {isSaving ? workspaceTexts[language].saving : saveLabel}
          </Button>
          <DiscardEdits form={form} />
          <SettingsStatusLine />
        </div>
      </form>
    </Panel>
  );
}
