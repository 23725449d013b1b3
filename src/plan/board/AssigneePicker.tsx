import { useRef, useState } from 'react';
import type { ScheduleTask } from '../../foundation/records/plan';
import { ChevronDown } from '../../foundation/widgets/icons';
import { markAround } from '../../foundation/widgets/markAround';
import { MemberChecklist } from '../widgets/MemberChecklist';
import { taskAssignees } from '../rules/taskRules';
import { PlanError } from '../tab/PlanError';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { DropPanel } from './DropPanel';
import { taskPeople } from './taskPeople';
import { useIsBusy } from './useIsBusy';
import { useQuickUpdate } from './useQuickUpdate';

const markPage = markAround(':root', 'data-picker-error');

/** Who does the task. The list exists only while it is open: a plan has hundreds of rows. */
export function AssigneePicker({ task }: { task: ScheduleTask }) {
  const { members, memberName, language } = usePlan();
  const isBusy = useIsBusy();
  const [changed, update] = useQuickUpdate(task.id);
  const [isOpen, setOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const { assignee } = scheduleCopy(language);
  const shown = { ...task, ...changed };
  const people = taskPeople(shown, memberName, language);

  /** In the members' order. Whoever has left the project can't be assigned any more. */
  const present = (ids: readonly string[]) =>
    members.map((member) => member.user_id).filter((id) => ids.includes(id));

  return (
    <>
      <button
        ref={button}
        type="button"
        className="TextInput AssigneePicker"
        aria-label={`${assignee}: ${task.title}, ${people}`}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        disabled={isBusy && !isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        <span className="Truncate">{people}</span>
        <ChevronDown size={16} aria-hidden />
      </button>
      {isOpen && (
        <DropPanel label={assignee} opener={button} onClose={() => setOpen(false)}>
          <MemberChecklist
            label={assignee}
            value={present(taskAssignees(shown))}
            onChange={(ids) => void update({ assignee_user_ids: present(ids) })}
          />
          <PlanError ref={markPage} />
        </DropPanel>
      )}
    </>
  );
}
