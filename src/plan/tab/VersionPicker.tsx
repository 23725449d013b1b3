import { useStore } from '../../foundation/stores/Store';
import { Select } from '../../foundation/widgets/fields/Select';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';

/** Chooses which version of the plan is on screen. */
export function VersionPicker() {
  const { plan, language } = usePlan();
  const texts = scheduleCopy(language);
  const { schedules, selectedScheduleId } = useStore(plan.versions);
  if (schedules.length === 0) return null;
  return (
    <Select
      className="VersionPicker"
      aria-label={texts.version}
      title={texts.version}
      value={selectedScheduleId}
      onChange={({ target }) => void plan.loadSchedule(target.value)}
    >
      {schedules.map(({ id, version, title, is_active: isActive }) => (
        <option key={id} value={id}>
          {`v${version} · ${title}${isActive ? ` · ${texts.active}` : ''}`}
        </option>
      ))}
    </Select>
  );
}
