/*
 * Wraps the shared search box so that the placeholder also serves as its label.
 */
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';

type MasterSearchBoxProps = {
  value: string;
  onChange: (text: string) => void;
  placeholder: string;
};

export const MasterSearchBox = ({ placeholder, ...box }: MasterSearchBoxProps) => (
  <SearchBox {...box} label={placeholder} />
);
