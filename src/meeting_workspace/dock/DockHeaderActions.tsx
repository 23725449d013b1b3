/*
 * Puts two buttons, one for the transcript's focus and one for the reset, into an element that
 * lies outside the dock, by means of a portal. Whether the transcript is focused comes from the
 * parent, and both actions go back to it; the only state held here is whether the reset is being
 * confirmed. The confirmation card is drawn beside the portal and does not depend on the
 * container.
 */
import { useState } from 'react';
import { createPortal } from 'react-dom';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Maximize, Minimize, RotateCcw } from '../../foundation/widgets/icons';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import { recordingDockTexts } from './recordingDock.texts';

type DockHeaderActionsProps = {
  /**
   * While this is null no container is looked up, and no buttons are drawn.
   */
  dock: HTMLElement | null;
  /** The id of the header's element that takes the buttons; without it there are none. */
  containerId?: string;
  language: UiLanguage;
  isTranscriptFocused: boolean;
  onToggleFocus: () => void;
  onReset: () => void;
};

/** The dock's buttons, drawn into the header of the screen. */
export function DockHeaderActions({
  dock,
  containerId,
  language,
  isTranscriptFocused,
  onToggleFocus,
  onReset,
}: DockHeaderActionsProps) {
  const texts = recordingDockTexts[language];
  // Looks in the dock's own screen: another meeting on the page has such an element, too.
  const ownScreen = dock && (dock.closest('.DesktopMeeting') ?? document);
  // Looked up on each render, so a container that appears later gets its buttons with the next
  // render. The id is escaped because one like "a:b" would otherwise be read as a selector with a
  // pseudo-class.
  const container = containerId && ownScreen?.querySelector(`#${CSS.escape(containerId)}`);
  const [isConfirming, setIsConfirming] = useState(false);

  // Runs only on confirmation. The card closes after `onReset` has returned, so it stays open if
  // that throws.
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
          cancelLabel={kitTexts(language).cancel}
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
