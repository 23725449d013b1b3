import { Link } from 'react-router';
import { ArrowLeft } from '../../foundation/widgets/icons';

type PageHeadingProps = { title: string; subtitle?: string; backHref: string; backLabel: string };

/** A page's title with the way back before it and a line about it below. */
export function PageHeading({ title, subtitle, backHref, backLabel }: PageHeadingProps) {
  return (
    <header className="PageHeading">
      <Link className="IconButton" to={backHref} aria-label={backLabel} title={backLabel}>
        <ArrowLeft size={20} aria-hidden />
      </Link>
      <div className="PageHeading-lines">
        <h1 className="PageHeading-title">{title}</h1>
        {subtitle && <p className="PageHeading-text">{subtitle}</p>}
      </div>
    </header>
  );
}
