import './planWidgets.css';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { toggleId } from '../../foundation/toggleId';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';

type MemberChecklistProps = {
  label: string;
  /** The ids of those who are picked. */
  value: readonly string[];
  onChange: (ids: string[]) => void;
  disabled?: boolean;
};

/** Picks members. Whoever is picked but has left the project can only be taken out. */
export function MemberChecklist({
  label,
  value,
  onChange,
  disabled = false,
}: MemberChecklistProps) {
  const { members, language } = usePlan();
  const memberIds = new Set(members.map((member) => member.user_id));
  const formerIds = value.filter((id) => !memberIds.has(id));
  return (
    <fieldset className="MemberChecklist" disabled={disabled}>
      <legend className="MemberChecklist-legend">{label}</legend>
      <div className="MemberChecklist-rows">
        {members.map(({ user_id: id, name, avatar_url: avatarUrl }) => (
          <Checkbox
            key={id}
            checked={value.includes(id)}
            onChange={() => onChange(toggleId(value, id))}
            label={
              <>
                <span className="MemberChecklist-avatar" aria-hidden>
                  <UserAvatar name={name} avatarUrl={avatarUrl} />
                </span>
                {name}
              </>
            }
          />
        ))}
        {formerIds.map((id) => (
          <Checkbox
            key={id}
            className="MemberChecklist-former"
            checked
            onChange={() => onChange(toggleId(value, id))}
            label={`${id} · ${taskPlanText(language).inactive}`}
          />
        ))}
      </div>
    </fieldset>
  );
}
