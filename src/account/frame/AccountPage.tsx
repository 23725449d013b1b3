import type { ReactNode } from 'react';
import '../../styles/accountPage.css';
import { classNames } from '../../foundation/widgets/classNames';

type AccountPageProps = {
  title: string;
  /** One line below the title. */
  text?: ReactNode;
  /** The arrow before the title. */
  back: ReactNode;
  /** At the right end of the heading, below it on phones. */
  tools?: ReactNode;
  className?: string;
  children: ReactNode;
};

/** The one column of an account page, below its title and the way back. */
export function AccountPage({ title, text, back, tools, className, children }: AccountPageProps) {
  return (
    // The second name gives the page the light header of the phone's home screens.
    <div className={classNames('AccountPage', 'velmio-mobile-projects', className)}>
      <div className="AccountPage-top">
        <header className="PageHeading">
          {back}
          <div className="PageHeading-lines">
            <h1 className="PageHeading-title">{title}</h1>
            {text && <div className="PageHeading-text">{text}</div>}
          </div>
        </header>
        {tools}
      </div>
      {children}
    </div>
  );
}
