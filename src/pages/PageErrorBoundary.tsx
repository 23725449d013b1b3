import { Component, type ReactNode } from 'react';
import { useLanguage } from '../foundation/language/LanguageProvider';
import { Button } from '../foundation/widgets/Button';
import { pageTexts } from './pageTexts';

function PageError() {
  const texts = pageTexts[useLanguage().language];
  return (
    <div className="PageMessage" role="alert">
      <p>{texts.failed}</p>
      <Button onClick={() => window.location.reload()}>{texts.reload}</Button>
    </div>
  );
}

type PageErrorBoundaryProps = {
  /** The page on screen: another one is another try. */
  path: string;
  children: ReactNode;
};

type PageErrorBoundaryState = { path: string; hasFailed: boolean };

/** Keeps a page that fails, or whose code can't be loaded, from taking the whole app with it. */
export class PageErrorBoundary extends Component<PageErrorBoundaryProps, PageErrorBoundaryState> {
  override state = { path: this.props.path, hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ path }: PageErrorBoundaryProps, state: PageErrorBoundaryState) {
    return path === state.path ? null : { path, hasFailed: false };
  }

  override render() {
    return this.state.hasFailed ? <PageError /> : this.props.children;
  }
}
