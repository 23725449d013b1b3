import type { Company } from '../../foundation/records/master';

export type CompanyFields = Pick<Company, 'name' | 'description'>;

/** What was typed, as it is sent. */
export const companyFields = (name: string, description: string): CompanyFields => ({
  name: name.trim(),
  description: description.trim() || null,
});
