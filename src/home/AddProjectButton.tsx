import { Plus } from '../foundation/widgets/icons';
import { markAround } from '../foundation/widgets/markAround';

type AddProjectButtonProps = {
  label: string;
  place: 'top' | 'bottom';
  onClick: () => void;
};

const markPage = markAround(':root', 'data-add-project');

/** The round plus that floats over a list of projects. */
export function AddProjectButton({ label, place, onClick }: AddProjectButtonProps) {
  return (
    <button
      ref={place === 'bottom' ? markPage : undefined}
      type="button"
      className="AddProjectButton"
      data-place={place}
      aria-label={label}
      title={label}
      onClick={onClick}
    >
      <Plus size={24} aria-hidden />
    </button>
  );
}
