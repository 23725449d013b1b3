/*
 * Fills the shared empty state with a title and a body, under a magnifying glass unless told
 * otherwise.
 */
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { type Icon, Search } from '../../foundation/widgets/icons';

type MasterEmptyStateProps = { title: string; body: string; icon?: Icon };

export const MasterEmptyState = ({ title, body, icon = Search }: MasterEmptyStateProps) => (
  <EmptyState icon={icon} title={title}>
    {body}
  </EmptyState>
);
