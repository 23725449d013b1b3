import type { ReactNode } from 'react';
import type { Contribution, ContributionStatus } from '../../foundation/records/contribution';
import { Ban, FileText, Image, Lightbulb } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { nameInitials } from '../members/people';
import { contributionHues } from './contributionRules';
import type { ContributionTexts } from './contributions.texts';

const markHues = { open: 'green', approved: 'green', rejected: 'red', closed: 'slate' } as const;

/** How a contribution fares, as a round sign beside its title. */
export function ContributionStatusMark({ status }: Pick<Contribution, 'status'>) {
  const IconShape = status === 'rejected' ? Ban : Lightbulb;
  return (
    <span className="IconTile ContributionStatusMark" data-hue={markHues[status]} aria-hidden>
      <IconShape size={14} />
    </span>
  );
}

type ContributionStatusPillProps = { status: ContributionStatus; texts: ContributionTexts };

export const ContributionStatusPill = ({ status, texts }: ContributionStatusPillProps) => (
  <Pill hue={contributionHues[status]}>{texts[status]}</Pill>
);

/** The name itself stands beside it. */
export const AuthorBadge = ({ name }: { name: string }) => (
  <span className="AuthorBadge UserAvatar UserAvatar-initial" aria-hidden>
    {nameInitials(name)}
  </span>
);

type AttachedFileProps = {
  file: { name: string; mime?: string | null; size: number };
  /** At the line's end. */
  children?: ReactNode;
};

/** A file with its size in megabytes, the unit of the server's limits. */
export function AttachedFile({ file: { name, mime, size }, children }: AttachedFileProps) {
  const IconShape = mime?.startsWith('image/') ? Image : FileText;
  return (
    <span className="AttachedFile">
      <IconShape size={18} aria-hidden />
      <span className="AttachedFile-lines">
        <span className="AttachedFile-name Truncate" title={name}>
          {name}
        </span>
        <span className="AttachedFile-size">{(size / 1024 ** 2).toFixed(1)} MB</span>
      </span>
      {children}
    </span>
  );
}
