import type { ReactNode } from 'react';
import type { Project } from '../foundation/records/project';
import { GrowingList } from '../foundation/widgets/lists/GrowingList';

type ProjectCardsProps = {
  className: string;
  projects: readonly Project[];
  /** Changes with what the user chose to see; the list then starts anew. */
  view: unknown;
  /** How many cards stand in the lists above this one. */
  above?: number;
  /** Draws one card. Key it by its position: while the user types, cards then only change their text. */
  children: (project: Project, position: number) => ReactNode;
};

export function ProjectCards({ className, projects, children, ...list }: ProjectCardsProps) {
  return (
    <div className={className}>
      <GrowingList rows={projects} nameOf={({ name }) => name} {...list}>
        {(drawn) => <ul className="ProjectCards">{drawn.map(children)}</ul>}
      </GrowingList>
    </div>
  );
}
