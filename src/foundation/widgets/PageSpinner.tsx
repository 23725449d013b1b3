import { Spinner } from './Spinner';

/** A page is on its way. It turns at one place of the window, whatever is there already. */
export const PageSpinner = ({ label }: { label?: string }) => (
  <div className="PageSpinner">
    <Spinner size={28} label={label} />
  </div>
);
