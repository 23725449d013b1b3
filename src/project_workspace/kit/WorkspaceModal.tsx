import '../../styles/workspaceKit.css';
import type { ReactNode } from 'react';
import { DialogCard } from '../../foundation/widgets/DialogCard';
import { kitTexts } from './kit.texts';

type WorkspaceModalProps = {
  title: string;
  children: ReactNode;
  /** Called by Escape, by a press on the backdrop and by the cross; never while busy. */
  onClose: () => void;
  busy?: boolean;
  language?: string;
};

/** A wide dialog over the project's own sheets and dialogs. */
export function WorkspaceModal({ title, children, onClose, busy, language }: WorkspaceModalProps) {
  return (
    <DialogCard
      className="WorkspaceModal"
      level="workspace"
      title={title}
      closeLabel={kitTexts(language).close}
      closeOn={{ escape: true, backdrop: true }}
      onClose={onClose}
      busy={busy}
      data-schedule-modal=""
    >
      {children}
    </DialogCard>
  );
}
