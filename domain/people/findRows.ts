/** The learners whose name or number holds what was typed. Accents count as they are written. */
export function findRows<Row extends { name: string; lrn: string }>(
  rows: readonly Row[],
  search: string,
): readonly Row[] {
  const query = search.trim().toLocaleLowerCase();
  if (query === '') return rows;
  const digits = query.replace(/\D/g, '');
  return rows.filter(
    ({ name, lrn }) =>
      name.toLocaleLowerCase().includes(query) || (digits !== '' && lrn.includes(digits)),
  );
}
