import { useState } from 'react';
import { newId } from '../../../foundation/ids';
import type { ScheduleTask, TaskChecklistItem } from '../../../foundation/records/plan';
import { Button } from '../../../foundation/widgets/Button';
import { Checkbox } from '../../../foundation/widgets/fields/Checkbox';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Trash2 } from '../../../foundation/widgets/icons';
import { isComposing } from '../../../foundation/text/isComposing';
import { usePlan } from '../../state/PlanContext';
import { taskPlanText } from '../../texts/taskPlan.texts';
import { useWrittenTexts } from './writtenTexts';

type TaskChecklistProps = {
  task: ScheduleTask;
  mayChange: boolean;
  busy: boolean;
  /** Tells whether the list was saved. */
  onChange: (checklist: TaskChecklistItem[]) => Promise<boolean>;
};

export function TaskChecklist({ task, mayChange, busy, onChange }: TaskChecklistProps) {
  const { language } = usePlan();
  const t = taskPlanText(language);
  const { item: newItem, write } = useWrittenTexts(task.id);
  /** Shown while it is on its way, so that a tick is seen at once. */
  const [sent, setSent] = useState<TaskChecklistItem[] | null>(null);
  const items = sent ?? task.checklist ?? [];
  const text = newItem?.text.trim() ?? '';

  function type(typed: string) {
    write({ item: { id: newItem?.id ?? newId(), text: typed, done: false } });
  }

  async function save(checklist: TaskChecklistItem[]) {
    setSent(checklist);
    const isSaved = await onChange(checklist);
    setSent(null);
    return isSaved;
  }

  async function add() {
    if (!newItem || !text) return;
    // After a lost answer it may stand in the list already.
    const others = items.filter(({ id }) => id !== newItem.id);
    if (await save([...others, { ...newItem, text }])) write({ item: null });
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
                disabled={!mayChange || busy}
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
                  disabled={busy}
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
            disabled={busy}
            onChange={({ target }) => type(target.value)}
            onKeyDown={(event) => {
              if (event.key === 'Enter' && !isComposing(event)) void add();
            }}
          />
          <Button disabled={busy || !text} onClick={() => void add()}>
            {t.add}
          </Button>
        </div>
      )}
    </section>
  );
}
