import { markAround } from './markAround';
import { Spinner } from './Spinner';

const markLoading = markAround(':root', 'data-page-loading');

/** A page is on its way. It turns at one place of the window, whatever is there already. */
export const PageSpinner = ({ label }: { label?: string }) => (
  <div ref={markLoading} className="PageSpinner">
    <Spinner size={28} label={label} />
  </div>
);
