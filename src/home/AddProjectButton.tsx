import { Plus } from '../foundation/widgets/icons';

type AddProjectButtonProps = {
  label: string;
  place: 'top' | 'bottom';
  onClick: () => void;
};

/** The round plus that floats over a list of projects. */
export function AddProjectButton({ label, place, onClick }: AddProjectButtonProps) {
  return (
    <button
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
