import { type ReactNode, useId } from 'react';
import { PermissionsText } from '../../foundation/projects/PermissionsText';
import { Button } from '../../foundation/widgets/Button';
import { Plus } from '../../foundation/widgets/icons';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';

type PlanCardProps = {
  title: string;
  /** Beside the title. */
  facts?: ReactNode;
  children: ReactNode;
};

/** The card around timeline and table, from which admins add tasks; others read why they can't. */
export function PlanCard({ title, facts, children }: PlanCardProps) {
  const { editor, admin, language } = usePlan();
  const titleId = useId();
  return (
    <section className="Panel PlanCard" aria-labelledby={titleId}>
      <div className="PlanCard-head">
        <div className="PlanCard-titles">
          <h2 className="PlanCard-title" id={titleId}>
            {title}
          </h2>
          {facts}
        </div>
        {admin && (
          <Button variant="primary" icon={Plus} onClick={() => editor.open()}>
            {scheduleCopy(language).addTask}
          </Button>
        )}
      </div>
      {!admin && <PermissionsText language={language} />}
      {children}
    </section>
  );
}
