import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { DesignWizard } from './DesignWizard';

export type DesignReviewProps = {
  wizard: DesignWizard;
  language: UiLanguage;
  disabled: boolean;
};
