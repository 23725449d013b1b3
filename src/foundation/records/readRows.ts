/**
 * The rows of a list as a server has sent it. Some send nothing for an empty one, and a row with nothing
 * in it would take its whole page along.
 */
export const readRows = <Row>(rows: readonly Row[] | null | undefined): Row[] =>
  Array.isArray(rows) ? rows.filter((row) => row !== null) : [];
