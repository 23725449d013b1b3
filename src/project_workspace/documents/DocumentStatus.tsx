/*
 * Turns a document's knowledge status into a coloured pill; the state picks the look, the language
 * the words.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { Check, CircleAlert, TriangleAlert } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { documentKnowledgeStatus } from './documentKnowledgeStatus';

/**
 * Has to cover the states that documentKnowledgeStatus returns. Loading carries a busy flag in
 * place of an icon.
 */
const looks = {
  success: { hue: 'green', icon: Check },
  warning: { hue: 'amber', icon: TriangleAlert },
  error: { hue: 'red', icon: CircleAlert },
  loading: { hue: 'blue', busy: true },
} as const;

type DocumentStatusProps = { document: ProjectDocument; language: UiLanguage };

export function DocumentStatus({ document, language }: DocumentStatusProps) {
  const { state, label, detail } = documentKnowledgeStatus(document, language);
  // The detail is in the tooltip and again as hidden text, so it does not depend on hovering.
  return (
    <Pill {...looks[state]} title={`${label} - ${detail}`}>
      <span>{label}</span>
      <span className="VisuallyHidden">{` - ${detail}`}</span>
    </Pill>
  );
}
