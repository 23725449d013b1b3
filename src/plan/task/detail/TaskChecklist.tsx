import { useRef } from 'react';
import { newId } from '../../../foundation/ids';
import type { ScheduleTask, TaskChecklistItem } from '../../../foundation/records/plan';
import { Button } from '../../../foundation/widgets/Button';
import { Checkbox } from '../../../foundation/widgets/fields/Checkbox';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Trash2 } from '../../../foundation/widgets/icons';
import { isComposing } from '../../../foundation/text/isComposing';
import { useQuickUpdate } from '../../board/useQuickUpdate';
import { usePlan } from '../../state/PlanContext';
import { taskPlanText } from '../../texts/taskPlan.texts';
import { useWrittenTexts } from './writtenTexts';

type TaskChecklistProps = {
  task: ScheduleTask;
  mayChange: boolean;
  onSaved: () => void;
};

export function TaskChecklist({ task, mayChange, onSaved }: TaskChecklistProps) {
  const { plan, language } = usePlan();
  const t = taskPlanText(language);
  const { item: newItem, read, write } = useWrittenTexts(task.id);
  const [changed, update] = useQuickUpdate(task.id);
  const items = { ...task, ...changed }.checklist ?? [];
  const text = newItem?.text.trim() ?? '';
  /** They are answered together. */
  const sent = useRef<TaskChecklistItem[]>([]);

  function type(typed: string) {
    write({ item: { id: newItem?.id ?? newId(), text: typed, done: false } });
  }

  async function save(checklist: TaskChecklistItem[]) {
    const isSaved = await update({ checklist });
    onSaved();
    return isSaved;
  }

  async function add() {
    if (!newItem || !text) return;
    const item = { ...newItem, text };
    // The next one can be typed at once.
    sent.current.push(item);
    write({ item: null, sentItems: [...read().sentItems, item] });
    // After a lost answer it may stand in the list already.
    const isSaved = await save([...items.filter(({ id }) => id !== item.id), item]);

    const { sentItems, item: next } = read();
    // Another user may have signed in since.
    const answered = sent.current.splice(0).filter((each) => sentItems.includes(each));
    if (answered.length === 0) return;
    write({ sentItems: sentItems.filter((each) => !answered.includes(each)) });
    if (isSaved) return;
    const stored = plan.schedule?.tasks.find(({ id }) => id === task.id)?.checklist ?? [];
    const [lost, ...others] = answered.filter(({ id }) => !stored.some((each) => each.id === id));
    if (!lost) return;
    // What could not be saved comes back, before what has been typed since.
    const texts = [lost, ...others, next].map((each) => each?.text ?? '');
    write({ item: { ...lost, text: texts.join(' ').trimEnd() } });
  }

  if (items.length === 0 && !mayChange) return null;
  return (
    <section className="TaskDetail-part">
      <h3 className="TaskDetail-heading">{t.checklist}</h3>
      {items.length > 0 && (
        <ul className="TaskChecklist-items">
          {items.map((item) => (
            <li key={item.id} className="TaskChecklist-item">
              <Checkbox
                className="TaskChecklist-check"
                checked={item.done}
                disabled={!mayChange}
                onChange={(done) =>
                  void save(
                    items.map((other) => (other.id === item.id ? { ...item, done } : other)),
                  )
                }
                label={<span className="TaskChecklist-text">{item.text}</span>}
              />
              {mayChange && (
                <IconButton
                  size="small"
                  icon={Trash2}
                  label={`${t.remove}: ${item.text}`}
                  onClick={() => void save(items.filter(({ id }) => id !== item.id))}
                />
              )}
            </li>
          ))}
        </ul>
      )}
      {mayChange && (
        <div className="TaskDetail-save">
          <input
            className="TextInput"
            aria-label={t.checklist}
            value={newItem?.text ?? ''}
            onChange={({ target }) => type(target.value)}
            onKeyDown={(event) => {
              if (event.key === 'Enter' && !isComposing(event)) void add();
            }}
          />
          <Button disabled={!text} onClick={() => void add()}>
            {t.add}
          </Button>
        </div>
      )}
    </section>
  );
}
