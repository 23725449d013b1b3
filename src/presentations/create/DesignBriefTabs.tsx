import { useState } from 'react';
import { useStore } from '../../foundation/stores/Store';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { IconButton } from '../../foundation/widgets/IconButton';
import { X } from '../../foundation/widgets/icons';
import { createDesignTexts } from './CreateDesignDialog.texts';
import type { DesignReviewProps } from './DesignReviewProps';
import { currentBrief } from './DesignWizard';

/** The design types under review; one alone needs no tab. */
export function DesignBriefTabs({ wizard, language, disabled }: DesignReviewProps) {
  const texts = createDesignTexts[language];
  const briefs = useStore(wizard.state, (state) => state.briefs);
  const current = useStore(wizard.state, currentBrief);
  const [removedIndex, setRemovedIndex] = useState<number | null>(null);
  if (briefs.length < 2) return null;

  return (
    <div className="DesignBriefTabs">
      <p className="Field-label">{texts.designTabs}</p>
      <ul className="DesignBriefTabs-row" aria-label={texts.designTabs}>
        {briefs.map((brief, index) => (
          <li key={index} className="DesignBriefTabs-tab" data-current={brief === current}>
            <button
              type="button"
              className="DesignBriefTabs-name"
              aria-pressed={brief === current}
              disabled={disabled}
              onClick={() => wizard.selectBrief(index)}
            >
              {brief.name}
            </button>
            <IconButton
              size="small"
              icon={X}
              label={`${texts.deleteTab}: ${brief.name}`}
              title={texts.deleteTab}
              disabled={disabled}
              onClick={() => setRemovedIndex(index)}
            />
          </li>
        ))}
      </ul>
      {removedIndex !== null && (
        <ConfirmCard
          title={texts.deleteTabConfirm}
          subject={briefs[removedIndex]?.name}
          cancelLabel={texts.cancel}
          closeOn={{ backdrop: true }}
          confirmLabel={texts.deleteTab}
          onCancel={() => setRemovedIndex(null)}
          onConfirm={() => {
            wizard.removeDesignBrief(removedIndex);
            setRemovedIndex(null);
          }}
        />
      )}
    </div>
  );
}
