import { useState, useSyncExternalStore } from 'react';
import { createPortal } from 'react-dom';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { ConfirmCard } from '../../foundation/widgets/ConfirmCard';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Maximize, Minimize, RotateCcw } from '../../foundation/widgets/icons';
import { recordingDockTexts } from './recordingDock.texts';

type DockHeaderActionsProps = {
  /** Without this element on the page there are no buttons. */
  containerId?: string;
  language: UiLanguage;
  isTranscriptFocused: boolean;
  onToggleFocus: () => void;
  onReset: () => void;
};

const neverChanges = () => () => {};

/** The dock's buttons, drawn into the header of the screen. */
export function DockHeaderActions({
  containerId,
  language,
  isTranscriptFocused,
  onToggleFocus,
  onReset,
}: DockHeaderActionsProps) {
  const texts = recordingDockTexts[language];
  // React looks once more after drawing, by when the screen's header is there too.
  const container = useSyncExternalStore(neverChanges, () =>
    containerId ? document.getElementById(containerId) : null,
  );
  const [isConfirming, setIsConfirming] = useState(false);

  function reset() {
    onReset();
    setIsConfirming(false);
  }

  return (
    <>
      {container &&
        createPortal(
          <div className="recording-header-dock-actions">
            <IconButton
              icon={isTranscriptFocused ? Minimize : Maximize}
              label={isTranscriptFocused ? texts.exitFocus : texts.focus}
              aria-pressed={isTranscriptFocused}
              onClick={onToggleFocus}
            />
            <IconButton
              icon={RotateCcw}
              label={texts.reset}
              onClick={() => setIsConfirming(true)}
            />
          </div>,
          container,
        )}
      {isConfirming && (
        <ConfirmCard
          title={texts.resetConfirmTitle}
          badge={
            <span className="FileBadge" data-hue="slate">
              <RotateCcw size={18} aria-hidden />
            </span>
          }
          variant="primary"
          cancelLabel={texts.cancel}
          confirmLabel={texts.reset}
          onCancel={() => setIsConfirming(false)}
          onConfirm={reset}
        >
          {texts.resetConfirmDescription}
        </ConfirmCard>
      )}
    </>
  );
}
