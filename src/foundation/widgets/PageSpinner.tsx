import { markAround } from './markAround';
import { Spinner } from './Spinner';

const markLoading = markAround(':root', 'data-page-loading');

/** Says that a page is loading, always at the same place of the window, so that it never jumps. */
export const PageSpinner = ({ label }: { label?: string }) => (
  <div ref={markLoading} className="PageSpinner">
    <Spinner size={28} label={label} />
  </div>
);
