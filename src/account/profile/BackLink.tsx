import { Link } from 'react-router';
import { ArrowLeft } from '../../foundation/widgets/icons';

/** From a view of the profile to its menu. */
export const BackLink = ({ to, label }: { to: string; label: string }) => (
  <Link className="IconButton" to={to} aria-label={label} title={label}>
    <ArrowLeft size={20} aria-hidden />
  </Link>
);
