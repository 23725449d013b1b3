import './meetingLook.css';
import { useId, useState } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { ColorInput } from '../../foundation/widgets/fields/ColorInput';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { ArrowDownToLine, ArrowUpToLine } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { Segmented } from '../../foundation/widgets/fields/Segmented';
import { Tabs } from '../../foundation/widgets/Tabs';
import { SettingsSwitch } from './SettingsSwitch';
import { TextStyleFields } from './TextStyleFields';
import { TextStylePreview } from './TextStylePreview';
import { unsetTextStyle } from './textStyles';
import { transcriptDisplayTexts } from './TranscriptDisplayDialog.texts';
import type { TranscriptOrder } from './transcriptOrder';
import type { RecordingTheme } from './useRecordingTheme';
import { useTextStyleDraft } from './useTextStyleDraft';
import type { TextKind } from './useTextStyleDraft';

type TranscriptDisplayProps = {
  language: UiLanguage;
  theme: RecordingTheme;
  onToggleTheme: () => void;
  transcriptOrder: TranscriptOrder;
  onTranscriptOrderChange: (order: TranscriptOrder) => void;
};

/** Theme and order change at once, the styles of the texts when they are saved. */
export function TranscriptDisplayDialog({
  language,
  theme,
  onToggleTheme,
  transcriptOrder,
  onTranscriptOrderChange,
  onClose,
}: TranscriptDisplayProps & { onClose: () => void }) {
  const texts = transcriptDisplayTexts[language];
  const [tab, setTab] = useState<'general' | TextKind>('general');
  const { styles, change, save, saving } = useTextStyleDraft({ onSaved: onClose });
  const isSaving = saving === 'running';
  const unset = unsetTextStyle(theme, language);
  const panelId = useId();

  const general = (
    <>
      <div className="DisplaySettings-row">
        <span>{texts.theme}</span>
        <Segmented
          label={texts.theme}
          value={theme}
          options={[
            { value: 'light', label: texts.light },
            { value: 'dark', label: texts.dark },
          ]}
          onChange={(chosen) => chosen !== theme && onToggleTheme()}
        />
      </div>
      <div className="DisplaySettings-row">
        <span>{texts.transcriptOrder}</span>
        <Segmented
          label={texts.transcriptOrder}
          value={transcriptOrder}
          options={[
            {
              value: 'newest_last',
              label: texts.newestLast,
              icon: ArrowDownToLine,
              iconOnly: true,
            },
            {
              value: 'newest_first',
              label: texts.newestFirst,
              icon: ArrowUpToLine,
              iconOnly: true,
            },
          ]}
          onChange={onTranscriptOrderChange}
        />
      </div>
    </>
  );

  const textStyle = (kind: TextKind) => (
    <>
      <SettingsSwitch
        label={texts.display}
        checked={styles[kind].display}
        onChange={(display) => change(kind, { display })}
      />
      {kind === 'translation' && (
        <SettingsSwitch
          label={texts.background}
          checked={styles[kind].background}
          onChange={(background) => change(kind, { background })}
        >
          {styles[kind].background && (
            <ColorInput
              aria-label={texts.backgroundColor}
              title={texts.backgroundColor}
              value={styles[kind].background_color || unset.background_color}
              onChange={(background_color) => change(kind, { background_color })}
            />
          )}
        </SettingsSwitch>
      )}
      <TextStyleFields
        key={kind}
        texts={texts}
        style={styles[kind]}
        unset={unset}
        onChange={(fields) => change(kind, fields)}
      />
    </>
  );

  return (
    <DialogCard
      className="DisplaySettings"
      full="768"
      title={texts.title}
      subtitle={texts.subtitle}
      closeLabel={texts.cancel}
      onClose={onClose}
      onSubmit={() => void save()}
      footer={
        <>
          {tab !== 'general' && <TextStylePreview texts={texts} kind={tab} style={styles[tab]} />}
          {saving === 'failed' && <Notice tone="error">{texts.error}</Notice>}
          <Button onClick={onClose}>{texts.cancel}</Button>
          <Button variant="primary" type="submit" busy={isSaving}>
            {isSaving ? texts.saving : texts.save}
          </Button>
        </>
      }
    >
      <Tabs
        label={texts.title}
        panelId={panelId}
        value={tab}
        tabs={[
          { value: 'general', label: texts.general },
          { value: 'transcript', label: texts.transcript },
          { value: 'translation', label: texts.translation },
        ]}
        onChange={setTab}
      />
      <div className="DisplaySettings-panel" id={panelId} role="tabpanel">
        {tab === 'general' ? general : textStyle(tab)}
      </div>
    </DialogCard>
  );
}
