import type { ReactNode } from 'react';
import { classNames } from '../../foundation/widgets/classNames';
import { PageHeading, type PageHeadingProps } from './PageHeading';

type AccountPageProps = PageHeadingProps & {
  /** At the right end of the heading, below it on phones. */
  tools?: ReactNode;
  className?: string;
  children: ReactNode;
};

/** The one column of an account page, below its title and the way back. */
export function AccountPage({ tools, className, children, ...heading }: AccountPageProps) {
  return (
    // The second name gives the page the light header of the phone's home screens.
    <div className={classNames('AccountPage', 'velmio-mobile-projects', className)}>
      <div className="AccountPage-top">
        <PageHeading {...heading} />
        {tools}
      </div>
      {children}
    </div>
  );
}
