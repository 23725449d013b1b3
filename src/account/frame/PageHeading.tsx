/*
 * Draws the heading of an account page, using its title twice, as the document's title and as the
 * visible heading, and leaving out the line below when there is no text.
 */
import './accountPage.css';
import type { ReactNode } from 'react';

export type PageHeadingProps = {
  title: string;
  /** One line below the title. */
  text?: ReactNode;
  /** The arrow before the title. */
  back: ReactNode;
};

export const PageHeading = ({ title, text, back }: PageHeadingProps) => (
  <header className="PageHeading">
    <title>{title}</title>
    {back}
    <div className="PageHeading-lines">
      <h1 className="ScreenTitle">{title}</h1>
      {text && <div className="PageHeading-text">{text}</div>}
    </div>
  </header>
);
