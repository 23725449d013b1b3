import type { Schedule } from '../../foundation/records/plan';

type ScheduleProposalsDialogProps = { schedule: Schedule };

export const ScheduleProposalsDialog = (_props: ScheduleProposalsDialogProps) => null;
