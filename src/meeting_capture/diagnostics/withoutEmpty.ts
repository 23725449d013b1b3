/** Leaves out what is unknown; false and 0 are known. */
export const withoutEmpty = <Fields extends object>(
  fields: Fields,
): { [Name in keyof Fields]?: NonNullable<Fields[Name]> } =>
  Object.fromEntries(
    Object.entries(fields).filter(
      ([, value]) => value !== null && value !== undefined && value !== '',
    ),
  ) as { [Name in keyof Fields]?: NonNullable<Fields[Name]> };
