/*
 * Lets the user pick the order of a list, with one option for each entry of `generationSorts`, in
 * the order they have there.
 */
import { Select } from '../../foundation/widgets/fields/Select';
import { type GenerationSort, generationSorts } from './sortGenerations';

type GenerationSortSelectProps = {
  label: string;
  /**
   * A record over all orders, so the type checker demands a text for each new one.
   */
  texts: Record<GenerationSort, string>;
  value: GenerationSort;
  onChange: (sort: GenerationSort) => void;
};

export const GenerationSortSelect = ({
  label,
  texts,
  value,
  onChange,
}: GenerationSortSelectProps) => (
  <Select
    aria-label={label}
    value={value}
    // One of the options below.
    onChange={({ currentTarget }) => onChange(currentTarget.value as GenerationSort)}
  >
    {generationSorts.map((sort) => (
      <option key={sort} value={sort}>
        {texts[sort]}
      </option>
    ))}
  </Select>
);
