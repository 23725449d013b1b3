import type { ReactNode } from 'react';
import { formatWorkspaceDate } from '../../dates/formatWorkspaceDate';
import { usePlan } from '../../state/PlanContext';
import { PersonLine } from './PersonLine';

type PostCardProps = {
  authorId: string;
  createdAt?: string;
  /** Buttons at the end of the head. */
  actions?: ReactNode;
  children: ReactNode;
};

/** What somebody has written: the description of an issue, or a comment. */
export function PostCard({ authorId, createdAt, actions, children }: PostCardProps) {
  const { language } = usePlan();
  return (
    <article className="Panel PostCard">
      <header className="PostCard-head">
        <PersonLine userId={authorId}>
          {createdAt && (
            <time dateTime={createdAt}>{formatWorkspaceDate(createdAt, language)}</time>
          )}
        </PersonLine>
        <span className="PostCard-actions">{actions}</span>
      </header>
      <div className="PostCard-body">{children}</div>
    </article>
  );
}
