/** At most so many rows that stand together, with the one that matters among them. It comes last where it lies far down. */
export function rowsAround<Row>(rows: readonly Row[], wanted: Row | undefined, most: number): readonly Row[] {
  const place = wanted === undefined ? 0 : rows.indexOf(wanted)
  const start = place < most ? 0 : place - most + 1
  return rows.slice(start, start + most)
}
